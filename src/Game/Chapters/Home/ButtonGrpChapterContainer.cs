namespace WindingKeep.Chapters;

/// <summary>
/// Shows the buttons of events on a cord at the top of the home screen. An arrow lets down a second cord with more of them. If there
/// are still more, the next press replaces the second cord, so that the chapter is never covered.
/// </summary>
public sealed class ButtonGrpChapterContainer : Component
{
    const float FirstTop = 114, Step = 190;

    readonly Dictionary<string, HangingThing> things = [];
    readonly List<KitCord> cords = [];
    IReadOnlyList<HomeButton> buttons = [];
    KitButton arrow = null!;
    ButtonAlert showDownAlert = null!;

    /// <summary>Raised with true when a second cord is shown, and with false when it is hidden.</summary>
    public event Action<bool>? Opened;

    /// <summary>Raised when the countdown of a button has ended.</summary>
    public event Action? Outdated;

    /// <summary>The index of the cord that is shown below the first one; 0 when there is none.</summary>
    int lower;

    public bool IsOpen => lower > 0;

    int Last => Math.Max(0, (buttons.Count - 1) / KitCord.Room);

    protected override void OnWake()
    {
        arrow = Object.AddIconButton("Arrow", 970, 178, 88, 96, Tint.Blue, () => LetDown(lower < Last ? lower + 1 : 0), 46);
        arrow.Object.Name = "MoreButtons";
        showDownAlert = arrow.Object.AddAlert(84, 6, 50);
    }

    public void ShowDown() => LetDown(Math.Min(1, Last));
    public void CloseUp() => LetDown(0);

    void LetDown(int cord)
    {
        if (lower == cord) return;
        var wasOpen = IsOpen;
        lower = cord;
        Lay();
        if (IsOpen) cords[lower].LetDown();
        if (IsOpen != wasOpen) Opened?.Invoke(IsOpen);
    }

    /// <summary>Shows these buttons. New ones swing in, and the others close the gaps of removed ones.</summary>
    public void Show(IReadOnlyList<HomeButton> shown)
    {
        buttons = shown;
        var gone = things.Keys.Where(id => !buttons.Any(button => button.Id == id)).ToList();
        foreach (var id in gone)
        {
            things[id].Object.Destroy();
            things.Remove(id);
        }
        if (gone.Count > 0)
            foreach (var thing in things.Values) thing.Swing();
        var fresh = buttons.Select(static button => button.Id).Where(id => !things.ContainsKey(id)).ToHashSet();
        foreach (var button in buttons) Fill(button);
        if (lower > Last) CloseUp();
        Lay();
        var after = 0f;
        foreach (var id in fresh.Where(id => things[id].Object.ActiveInHierarchy)) things[id].ComeIn(after += 0.08f);
    }

    void Fill(HomeButton button)
    {
        if (!things.TryGetValue(button.Id, out var thing)) things[button.Id] = thing = Object.AddHangingThing(button.Icon, "", button.Press);
        thing.Object.Name = button.Id;
        thing.Button.OnClick(button.Press);
        thing.Say(button.Caption, button.Ends, () => Outdated?.Invoke());
        thing.IsLocked = button.IsLocked;
        thing.Alert.ShowAlert(button.HasAlert && !button.IsLocked, button.IsQuiet);
        if (button.Figure.Length > 0) thing.Accompany(button.Figure);
    }

    /// <summary>Distributes the buttons over the cords. The arrow shows a red dot when a hidden button has one.</summary>
    void Lay()
    {
        var rows = buttons.Chunk(KitCord.Room).ToArray();
        while (cords.Count < rows.Length) cords.Add(Object.AddCord(FirstTop + (cords.Count > 0 ? Step : 0)));
        for (var i = 0; i < cords.Count; i++)
        {
            cords[i].Hang(i < rows.Length ? [.. rows[i].Select(button => things[button.Id])] : []);
            cords[i].Object.SetActive(i < rows.Length && (i == 0 || i == lower));
        }
        arrow.Object.SetActive(Last > 0);
        arrow.Object.SetAsLastSibling();
        arrow.Icon!.Object.LocalRotation = new Vector3(0, 0, lower == Last ? 90 : -90);
        var calling = buttons.Skip((lower + 1) * KitCord.Room).Where(static button => button.HasAlert && !button.IsLocked).ToList();
        showDownAlert.ShowAlert(calling.Count > 0, calling.TrueForAll(static button => button.IsQuiet));
    }
}
