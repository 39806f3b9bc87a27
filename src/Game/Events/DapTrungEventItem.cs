/*
 * Draws one place on the shelves in one of two states: without a prize it is a whole egg that can
 * be pressed, with a prize it is a broken shell. Create builds the parts once, and SetInfo may
 * then be called again with newer data to switch between the states. A press only opens the
 * confirmation popup; the egg changes when SetInfo next brings a prize.
 */
namespace WindingKeep.Events;

/// <summary>An egg on the shelves of the egg house that the player can smash. Once smashed it shows its prize.</summary>
public sealed class DapTrungEventItem : Component
{
    public const float Width = 206, Above = 166;
    const float Lift = 6, RiseSeconds = 0.5f;

    EggNest nest = null!;
    Button button = null!;
    Label count = null!;
    bool hasShown;

    public DapTrungConfig? data { get; private set; }
    public int idx { get; private set; }
    public string EventID { get; private set; } = "";

    /// <summary>Creates the egg. x is its middle, ground the upper edge of the shelf it stands on.</summary>
    internal static DapTrungEventItem Create(SceneObject board, float x, float ground)
    {
        var made = board.AddBox("Egg", x - Width / 2, ground - Above, Width, Above + 30);
        return made.Add<DapTrungEventItem>(item =>
        {
            item.nest = EggNest.Create(made, Width / 2, Above, Width);
            item.count = made.AddText("", 0, Above - 48, Width, 56, Letters.Bright(40));
            item.button = made.Add<Button>();
            item.button.OnClick(item.OnBtnDapTrung);
            // The resting place is read once, so each release returns exactly there and repeated
            // presses can't shift the nest.
            var place = item.nest.Object.LocalPosition;
            item.button.StateChanged += state => item.nest.Object.LocalPosition = place + new System.Numerics.Vector3(0, state == PressState.Pressed ? Lift : 0, 0);
        });
    }

    public void SetInfo(DapTrungConfig? prize, int place, string eventID)
    {
        // Must be worked out before the next line overwrites data and hasShown. The prize jumps
        // out only when an egg already shown whole gains one; an egg that is smashed at its first
        // SetInfo appears without the animation.
        var isNew = hasShown && data is null && prize is not null;
        (data, idx, EventID, hasShown) = (prize, place, eventID, true);
        Object.Name = $"Egg{place}";
        button.Enabled = prize is null;
        var (code, amount) = prize?.Reward.FirstOrDefault() ?? default;
        count.Text = prize is null ? "" : ItemChung.PromiseOf(code ?? "", amount);
        if (prize is null) nest.ShowEgg(place);
        else nest.ShowPrize(place, RewardPictures.PictureOf(code ?? ""));
        if (isNew) nest.Rise(0, RiseSeconds);
    }

    public void Wobble() => nest.Wobble();

    void OnBtnDapTrung()
    {
        if (data is null) PopupConfirmDapTrung.Creat(idx, EventID);
    }
}
