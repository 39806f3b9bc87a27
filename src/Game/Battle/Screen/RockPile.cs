namespace WindingKeep.Battle;

/// <summary>The hand in the rock mode: a pile that gets smaller with every rock placed, and larger when rocks come back.</summary>
public sealed class RockPile : HandPlace
{
    const float Width = 652, Height = 300, RockWidth = 190, HopStep = 0.03f, HopSeconds = 0.25f;

    /// <summary>The positions of the rocks, from the lowest row to the top. Further rocks are only counted.</summary>
    static readonly Vector2[] places = [new(126, 200), new(256, 200), new(386, 200), new(516, 200), new(191, 144),
        new(321, 144), new(451, 144), new(256, 88), new(386, 88), new(321, 34)];

    readonly Image[] rocks = new Image[places.Length];
    Label count = null!;
    int shown;

    internal static RockPile Create(SceneObject parent, float left, float top)
    {
        var made = Pieces.Begin(parent, "Pile", left, top, Width, Height);
        made.AddFilledFrame("slot", Tint.Night, 1.1f).CatchesPointer = true;
        made.Add<ReadingOrder>();
        var pile = made.Add<RockPile>();
        for (var i = places.Length - 1; i >= 0; i--) pile.rocks[i] = made.AddPicture(StandingView.AnyRock, places[i].X, places[i].Y, RockWidth);
        pile.count = made.AddText("", 430, 22, 186, 90, Letters.Bright(72, TextAlign.End));
        made.Ready();
        return pile;
    }

    public override void Show(HandSlot slot)
    {
        Slot = slot;
        Show(slot.Stones?.num ?? 0);
    }

    public override void ShowTaken() => Show(shown - 1);

    void Show(int left)
    {
        for (var i = 0; i < rocks.Length; i++)
        {
            rocks[i].SetPicture(StandingView.RockPicture);
            rocks[i].Object.SetActive(i < left);
            if (i >= shown && i < left) HopBack(rocks[i].Object, (i - shown) * HopStep);
        }
        shown = left;
        count.Text = "x" + left.ToString();
    }

    static void HopBack(SceneObject rock, float wait)
    {
        Tween.StopAll(rock);
        rock.LocalScale = Vector3.Zero;
        Tween.ScaleTo(rock, 1, HopSeconds).Ease(Ease.OutBack).After(wait).InRealTime();
    }
}
