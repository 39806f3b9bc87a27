/*
 * Makes one flag of the choice in PopupChooseAvatar and reports a press on it. Create hangs the
 * flag once, when the popup's template is made, and SetUp gives it its number, picture and mark
 * each time the popup opens. A press hands that number back to the popup, which passes it on and
 * closes.
 */
namespace WindingKeep.Profile;

/// <summary>A flag on a washing line. It sways when the pointer passes over it.</summary>
public sealed class FlagItem : Component, IPointerEnter
{
    const float Width = 158, Step = 184, FirstX = 104, HangsAt = 30, Height = 144, SwayDegrees = 6, SwaySeconds = 0.9f, Sways = 2;

    /// <summary>How much lower each flag hangs, because the line sags.</summary>
    static readonly float[] lower = [0, 13, 17, 13, 0];

    PopupChooseAvatar popup = null!;
    Image icon = null!;
    SceneObject highlight = null!;

    public int ID { get; private set; }

    internal static FlagItem Create(SceneObject line, int place, PopupChooseAvatar popup)
    {
        var cell = line.AddBox("Flag", 0, 0, Width, Height);
        var rect = cell.Rect!;
        rect.Pivot = new Vector2(0.5f, 1);
        // The place must be 0 to 4, since it indexes the table of the sag. Place 2 gives a left
        // edge of 104 + 2 * 184 - 79 = 393 and a top of 30 + 17 = 47.
        rect.Place(FirstX + place * Step - Width / 2, HangsAt + lower[place], Width, Height);
        if (ReadingOrder.IsMirrored(line)) rect.Mirror();
        var item = cell.Add<FlagItem>(made => made.popup = popup);
        cell.AddShade(33, 0, 7, 24, Ink.Outline, 3);
        cell.AddShade(118, 0, 7, 24, Ink.Outline, 3);
        item.icon = cell.AddFlag(0, Width / 2, 70, Width);
        item.highlight = cell.AddFrame("select", -14, -2, 186, 142, corners: 0.62f).Object;
        cell.Add<Button>().OnClick(item.OnPress);
        return item;
    }

    public void SetUp(int id, string sprite, bool isSelected)
    {
        ID = id;
        Object.Name = "Flag" + Flags.All[id];
        icon.SetPicture(sprite);
        highlight.SetActive(isSelected);
    }

    public void OnPress() => popup.PressOnFlag(ID);

    /// <summary>
    /// The sine makes two full swings while the factor 1 - t shrinks them, so the flag ends
    /// upright. At t = 1/8 it leans 6 * 0.875 = 5.25 degrees.
    /// </summary>
    public void OnPointerEnter(PointerEvent pointer) => Tween.Share(this, SwaySeconds, t =>
        Object.LocalRotation = new Vector3(0, 0, SwayDegrees * (1 - t) * MathF.Sin(t * Sways * 2 * MathF.PI))).Ease(Ease.Linear).InRealTime();
}
