using System.Text.RegularExpressions;

namespace WindingKeep.Battle;

/// <summary>Boosts for the rest of a climb, of which the player takes one. There is no other way on.</summary>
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

    /// <summary>What one gets shines, and has a line to itself where a card promises one share.</summary>
    static string Emphasize(string words)
    {
        var shining = Gains().Replace(words, "<#FFD84A>$0</color>");
        return words.Contains('\n') || !words.EndsWith('%') ? shining : shining.Replace(" <", "\n<", StringComparison.Ordinal);
    }

    [GeneratedRegex(@"\u200E?[+-][\d.]+%?")]
    private static partial Regex Gains();

    /// <summary>It counts at once; the card that was taken is seen for a moment longer.</summary>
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
