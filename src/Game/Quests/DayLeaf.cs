/*
 * Draws one day's leaf from a picture, a name, a padlock and a red dot. Build creates these parts
 * and has to run before IsChosen or Show, which only restyle them. Being chosen and being open are
 * set independently.
 */
using WindingKeep.Engine;

namespace WindingKeep.Menu;

/// <summary>A leaf of the calendar. The chosen one stands higher, those of days to come are locked.</summary>
sealed class DayLeaf : Component
{
    const float LockedOpacity = 0.5f;

    Image leaf = null!;
    Label name = null!;
    SceneObject padlock = null!, notice = null!;

    /// <summary>
    /// Both cases set everything, so the value can change in either direction. Choosing lifts
    /// picture and name by 8, from 8 to 0 and from 60 to 52.
    /// </summary>
    public bool IsChosen
    {
        set
        {
            leaf.SetPicture("ui/day", only: value ? "on" : "leaf");
            leaf.Object.PutAt(2, value ? 0 : 8, 126, 134);
            name.Object.PutAt(6, value ? 52 : 60, 118, 70);
            name.Style = value ? Letters.Bright(36) : Letters.Strong(33, TextAlign.Centre);
        }
    }

    internal void Build(int day, Action pressed)
    {
        leaf = Object.AddImage("ui/day", 2, 8, 126, 134, parts: "leaf");
        name = Object.AddText(Localization.Format("DayPagination", day), 6, 60, 118, 70, Letters.Strong(33, TextAlign.Centre));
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
