using System.Numerics;
using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

/// <summary>One thing that was won: its picture, how many, and the colour of its quality.</summary>
public readonly record struct Prize(string Picture, string Count, string Colour = Tint.Epic, bool IsNew = false);

/// <summary>Rays, a ribbon, and the prizes that fall into their places one after another; then the button.</summary>
public sealed class PrizePage : Component
{
    const float FirstTop = 620, LoneRowTop = 750, ButtonTop = 1340, RaysSeconds = 0.4f, RaysScale = 0.6f, PrizeStep = 0.3f, LongestShow = 1.8f;

    readonly List<SceneObject> tiles = [];

    public KitButton Button { get; internal set; } = null!;
    public Label Title { get; internal set; } = null!;
    internal SceneObject Rays = null!;

    public void Show(IReadOnlyList<Prize> prizes)
    {
        foreach (var tile in tiles) tile.Destroy();
        tiles.Clear();
        var (columns, size, across, down) = prizes.Count < 7 ? (3, 240f, 282f, 290f) : (4, 200f, 244f, 244f);
        var rows = (prizes.Count + columns - 1) / columns;
        var top = rows == 1 ? LoneRowTop : FirstTop;
        for (var i = 0; i < prizes.Count; i++)
        {
            var inRow = Math.Min(columns, prizes.Count - i / columns * columns);
            var left = (Canvas.Width - (inRow - 1) * across - size) / 2 + i % columns * across;
            tiles.Add(Object.AddTile(prizes[i].Picture, prizes[i].Count, left, top + i / columns * down, size, prizes[i].Colour, prizes[i].IsNew).Object);
        }
        Button.Object.Rect!.Place(330, MathF.Max(ButtonTop, FirstTop + rows * down + 60), 420, 160);
        StopAllRoutines();
        StartRoutine(Reveal());
    }

    IEnumerator<Wait> Reveal()
    {
        Rays.LocalScale = new Vector3(RaysScale);
        Tween.ScaleTo(Rays, 1, RaysSeconds).Ease(Ease.OutBack).InRealTime();
        foreach (var tile in tiles) tile.SetActive(false);
        Button.Object.SetActive(false);
        var pause = MathF.Min(PrizeStep, LongestShow / Math.Max(1, tiles.Count));
        foreach (var tile in tiles)
        {
            yield return Wait.Real(pause);
            tile.SetActive(true);
            tile.DropIn();
            QuarnTools.PlaySound("reward_screen");
        }
        yield return Wait.Real(pause);
        Button.Object.SetActive(true);
    }
}

public static class PrizePages
{
    /// <summary>Fills a popup with a page of prizes; <see cref="PrizePage.Show"/> says which.</summary>
    public static PrizePage AddPrizePage(this PopupBase popup, string title, string button, Action clicked, string ribbon = Tint.Gold)
    {
        popup.AddGround(closes: false, forPrizes: true);
        var made = popup.Object.AddFilled("Prizes");
        var page = made.Add<PrizePage>();
        page.Rays = made.AddPicture("ui/rays", 540, 880, 1700).Object;
        page.Title = made.AddRibbon(title, 540, 470, 720, ribbon, 1.4f, 76).Text;
        page.Button = made.AddButton(button, 330, 1340, 420, 160, clicked: clicked);
        return page;
    }
}
