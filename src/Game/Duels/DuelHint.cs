namespace WindingKeep.Duels;

/// <summary>
/// Hints of the squire for players who are new to duels, each shown once. He stands in front of the opponent's board, where
/// nothing has to be pressed.
/// </summary>
sealed class DuelHint : Component
{
    public const string Build = "DuelHint_Build", SendBoss = "DuelHint_SendBoss", BossCame = "DuelHint_BossCame";

    const float Seconds = 7, Left = 40, Top = 424, Width = 1000, Height = 208;

    static string KeyOf(string name) => PlayePrefKey.Of(name, UserInfo.Current);

    public static bool IsNew(string name) => !World.Current.Settings.Has(KeyOf(name));

    /// <summary>Shows a hint in place of the previous one. The squire points at tip, if it is given.</summary>
    public static void ShowOnce(SceneObject place, string name, string text, float? tip = null)
    {
        if (!IsNew(name)) return;
        place.World.Settings.Set(KeyOf(name), 1);
        place.DestroyChildren();
        var squire = place.AddSquire(text, Left, Top, Width, Height, tip);
        var hint = squire.Object.Add<DuelHint>();
        squire.Text.Object.Parent!.Add<Button>().OnClick(hint.Object.Destroy);
        Delay.Real(hint, Seconds, hint.Object.Destroy);
    }
}
