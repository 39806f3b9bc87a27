using System.Text.RegularExpressions;

namespace WindingKeep.Battle;

/// <summary>Lets the player choose one of several boosts for the rest of a climb. The popup can't be closed without choosing.</summary>
public sealed partial class PopupBuffPassive : OfferPopup<PopupBuffPassive, BuffOffer>
{
    const float LeaveAfter = 0.45f, FadeSeconds = 0.2f;

    ChoiceCard[] cards = [];

    public static readonly Template Template = Define(static popup => popup.isModal = true);

    protected override void LoadPopup()
    {
        cards = this.AddChoices(Localization.Get("PopupBuffPassive_Title"), Offer.Choices.Count, GetBuffPassive);
        for (var i = 0; i < cards.Length; i++)
        {
            var boost = Offer.Choices[i];
            cards[i].Object.Name = $"Boost{i}";
            cards[i].Show(ConfigManager.GetBuffPassive(boost.Type.ToString()) ?? "",
                Emphasize(Localization.Format($"BuffPassive_{boost.Type}", Write(boost.Param1), Write(boost.Param2))));
        }
        Array.ConvertAll(cards, static c => c.Object).ComeIn();
        if (cards.Length == 0) OnCloseBtnClick(false);
    }

    static string Write(float value) => value.ToString("+0.##;-0.##;+0", Localization.Numbers);

    /// <summary>Highlights the gains in a text. When the text ends with a percentage, the gain gets a line of its own.</summary>
    static string Emphasize(string words)
    {
        var shining = Gains().Replace(words, "<#FFD84A>$0</color>");
        return words.Contains('\n') || !words.EndsWith('%') ? shining : shining.Replace(" <", "\n<", StringComparison.Ordinal);
    }

    [GeneratedRegex(@"\u200E?[+-][\d.]+%?")]
    private static partial Regex Gains();

    /// <summary>Applies the chosen boost at once. The chosen card stays visible for a moment.</summary>
    void GetBuffPassive(int number)
    {
        if (Offer.IsClosed) return;
        Offer.Choose(Offer.Choices[number]);
        QuarnTools.PlaySound("upgrade_power");
        for (var i = 0; i < cards.Length; i++)
        {
            if (i == number) cards[i].Choose(true);
            else cards[i].Object.Add<OpacityGroup>().FadeTo(0, FadeSeconds);
        }
        Tween.PunchScale(cards[number].Face, new System.Numerics.Vector3(0.08f), LeaveAfter, 3).InRealTime();
        Delay.Real(this, LeaveAfter, () => OnCloseBtnClick(false));
    }
}
