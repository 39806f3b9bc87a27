namespace WindingKeep.Chapters;

/// <summary>
/// What comes and goes hangs on a cord across the sky. A second one is let down when the player asks for it. Should two not suffice, the
/// next takes its place, so that nothing ever hangs before the chapter.
/// </summary>
public sealed class ButtonGrpChapterContainer : Component
{
    const float FirstTop = 114, Step = 190;

    readonly Dictionary<string, HangingThing> things = [];
    readonly List<KitCord> cords = [];
    IReadOnlyList<HomeButton> buttons = [];
    KitButton arrow = null!;
    ButtonAlert showDownAlert = null!;

    /// <summary>The island makes room for more than one cord.</summary>
    public event Action<bool>? Opened;

    /// <summary>Somebody's time has run out.</summary>
    public event Action? Outdated;

    /// <summary>The cord that was let down, 0 for none.</summary>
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

    /// <summary>What is new swings in; what is gone leaves no gap.</summary>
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

    /// <summary>Five to a cord. The arrow's dot speaks for what is hidden.</summary>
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
