using System.Numerics;
using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

/// <summary>One of three large cards of which the player takes one. All of it is the button; the one below the pointer rises in gold.</summary>
public sealed class ChoiceCard : Component
{
    const float Rise = 22, Seconds = 0.12f;

    Image ground = null!, icon = null!;
    Label text = null!;
    SceneObject face = null!;

    public Button Button { get; private set; } = null!;
    /// <summary>Where more can be put; it rises with the card.</summary>
    public SceneObject Face => face;
    public bool IsChosen { get; private set; }

    public void Show(string picture, string words)
    {
        icon.SetPicture(picture);
        text.Text = words;
    }

    /// <summary>Keeps the card raised, for choices that are confirmed later.</summary>
    public void Choose(bool chosen)
    {
        IsChosen = chosen;
        Paint(Button.State);
    }

    void Paint(PressState state)
    {
        var raised = IsChosen || state is PressState.Hover or PressState.Pressed;
        ground.Colour = raised ? Tint.Legendary : Tint.Epic;
        var from = face.LocalPosition.Y;
        Tween.StopAll(this);
        Tween.To(this, from, raised ? Rise : 0, Seconds, y => face.LocalPosition = new Vector3(0, y, 0)).Ease(Ease.OutQuad).InRealTime();
    }

    internal void Build(Action chosen)
    {
        var (width, height) = (Object.Rect!.Width, Object.Rect.Height);
        face = Object.AddFilled("Face");
        ground = face.AddFilledFrame("slot", Tint.Epic, 1.3f);
        icon = face.AddImage("", width / 2 - 130, 60, 260, 260);
        text = face.AddText("", 34, 340, width - 68, height - 380, Letters.Bright(40), wraps: true);
        Button = Object.Add<Button>();
        Button.StateChanged += Paint;
        Button.OnClick(chosen);
    }
}

public static class Choices
{
    const float Width = 328, Height = 560, Top = 680, Step = 344;

    /// <summary>Ground, rays and a ribbon, and so many cards. The answer is the number of the card that was pressed.</summary>
    public static ChoiceCard[] AddChoices(this PopupBase popup, string title, int count, Action<int> chosen, float height = Height)
    {
        popup.AddGround(closes: false);
        popup.Object.AddPicture("ui/rays", 540, 960, 1900).Opacity = 0.8f;
        popup.Object.AddRibbon(title, 540, 500, 860, Tint.Purple, 1.4f, 72);
        var cards = new ChoiceCard[count];
        for (var i = 0; i < count; i++)
        {
            var number = i;
            var made = Pieces.Begin(popup.Object, "Choice", (Canvas.Width - (count - 1) * Step - Width) / 2 + i * Step, Top, Width, height);
            cards[i] = made.Add<ChoiceCard>();
            cards[i].Build(() => chosen(number));
            made.Ready();
        }
        return cards;
    }
}
