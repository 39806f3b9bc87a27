using System.Numerics;

namespace WindingKeep.Menu;

/// <summary>What comes and goes hangs on a cord across the sky. More than one cord is let down when the player asks for it.</summary>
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

    public bool IsOpen { get; private set; }

    protected override void OnWake()
    {
        arrow = Object.AddIconButton("Arrow", 970, 178, 88, 96, Tint.Blue, () => Open(!IsOpen), 46);
        arrow.Object.Name = "MoreButtons";
        showDownAlert = arrow.Object.AddAlert(84, 6, 50);
    }

    public void ShowDown() => Open(true);
    public void CloseUp() => Open(false);

    void Open(bool isOpen)
    {
        if (IsOpen == isOpen) return;
        IsOpen = isOpen;
        Lay();
        if (isOpen) foreach (var cord in cords.Skip(1)) cord.LetDown();
        Opened?.Invoke(isOpen);
    }

    /// <summary>What is new swings in; what is gone leaves no gap.</summary>
    public void Show(IReadOnlyList<HomeButton> shown)
    {
        buttons = shown;
        foreach (var (id, thing) in things.ToArray())
            if (!buttons.Any(button => button.Id == id))
            {
                thing.Object.Destroy();
                things.Remove(id);
            }
        var fresh = buttons.Select(static button => button.Id).Where(id => !things.ContainsKey(id)).ToHashSet();
        foreach (var button in buttons) Fill(button);
        if (buttons.Count <= KitCord.Room) CloseUp();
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
        thing.Alert.ShowAlert(button.HasAlert && !button.IsLocked);
        if (button.Figure.Length > 0) thing.Accompany(button.Figure);
    }

    /// <summary>Five to a cord. The arrow's dot speaks for what is hidden.</summary>
    void Lay()
    {
        var rows = buttons.Chunk(KitCord.Room).ToArray();
        while (cords.Count < rows.Length) cords.Add(Object.AddCord(FirstTop + cords.Count * Step));
        for (var i = 0; i < cords.Count; i++)
        {
            cords[i].Hang(i < rows.Length ? [.. rows[i].Select(button => things[button.Id])] : []);
            cords[i].Object.SetActive(i < rows.Length && (i == 0 || IsOpen));
        }
        arrow.Object.SetActive(rows.Length > 1);
        arrow.Object.SetAsLastSibling();
        arrow.Icon!.Object.LocalRotation = new Vector3(0, 0, IsOpen ? 90 : -90);
        showDownAlert.ShowAlert(!IsOpen && buttons.Skip(KitCord.Room).Any(static button => button.HasAlert && !button.IsLocked));
    }
}
