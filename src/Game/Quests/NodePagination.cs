namespace WindingKeep.Quests;

/// <summary>A leaf of the calendar for one day. The chosen one stands higher; future days are locked.</summary>
sealed class NodePagination : Component
{
    const float LockedOpacity = 0.5f, NameLeft = 12, NameTop = 52, NameWidth = 106, NameHeight = 84, NameLine = 1.05f;

    /// <summary>The style of a leaf that isn't chosen. In some languages the word for "day" is long, so it stands above the number.</summary>
    static TextStyle Resting => Letters.Strong(33, TextAlign.Centre) with { LineHeight = NameLine };

    Image leaf = null!;
    Label name = null!;
    SceneObject padlock = null!, notice = null!;

    public bool IsChosen
    {
        set
        {
            leaf.SetPicture("ui/day", only: value ? "on" : "leaf");
            leaf.Object.PutAt(2, value ? 0 : 8, 126, 134);
            name.Object.PutAt(NameLeft, value ? NameTop - 8 : NameTop, NameWidth, NameHeight);
            name.Style = value ? Letters.Bright(34) with { LineHeight = NameLine } : Resting;
        }
    }

    internal void Build(int day, Action pressed)
    {
        leaf = Object.AddImage("ui/day", 2, 8, 126, 134, parts: "leaf");
        name = Object.AddText(Localization.Format("DayPagination", day), NameLeft, NameTop, NameWidth, NameHeight, Resting, wraps: true);
        padlock = Object.AddIcon("Lock", 108, 26, 54).Object;
        notice = Object.AddDot(112, 28, 48).Object;
        Object.Add<Button>().OnClick(pressed);
    }

    public void Show(bool isOpen, bool hasNotice)
    {
        name.Opacity = isOpen ? 1 : LockedOpacity;
        padlock.SetActive(!isOpen);
        notice.SetActive(hasNotice);
    }
}
