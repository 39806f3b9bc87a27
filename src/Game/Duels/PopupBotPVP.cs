namespace WindingKeep.Duels;

/// <summary>Introduces the bosses of a duel. The popup closes by itself, and then the duel begins.</summary>
public sealed class PopupBotPVP : Popup<PopupBotPVP>
{
    const float Seconds = 2, Leaving = 0.3f, Apart = 0.15f, FallSeconds = 0.3f, CardTop = 660, CardHeight = 480;
    const int FirstWave = DuelRecord.FirstBossWave;

    readonly List<SceneObject> cards = [];
    OpacityGroup title = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.AddGround(closes: false);
        popup.Object.AddLight(900).Opacity = 0.8f;
        popup.title = popup.Object.AddRibbon(Localization.Get("PopupBotPVP_Title"), 540, 480, 900, Tint.Red, 1.4f, 72).Ground.Object.Add<OpacityGroup>();
    });

    public static PopupBotPVP Create(string[] boss) => Open(popup => popup.Init(boss));

    void Init(string[] boss)
    {
        var (width, step) = DuelRoad.Columns(boss.Length);
        var left = (Canvas.Width - (boss.Length - 1) * step - width) / 2;
        for (var i = 0; i < boss.Length; i++)
        {
            var card = Object.AddBotCard(left + i * step, CardTop, width, CardHeight, colour: Tint.Red);
            card.ShowNewBot(boss[i]);
            card.Object.AddPlate(Localization.Format("WaveLeoThap", i + FirstWave), (width - 240) / 2, CardHeight - 40, 240, 84);
            cards.Add(card.Object);
            Fall(card.Object, i * Apart);
        }
        Delay.Real(this, Seconds - Leaving, this, static popup => popup.GoToRoad());
        Delay.Real(this, Seconds, this, static popup => popup.OnCloseBtnClick(false));
    }

    static void Fall(SceneObject card, float wait)
    {
        var rest = card.LocalPosition;
        card.LocalPosition = rest + new Vector3(0, Canvas.Height, 0);
        Tween.LocalMoveTo(card, rest, FallSeconds).Ease(Ease.OutBack).After(wait).InRealTime();
    }

    /// <summary>Shrinks each card into the head of its boss above the waves, and fades the title.</summary>
    void GoToRoad()
    {
        title.FadeTo(0, Leaving / 3);
        for (var i = 0; i < cards.Count; i++)
        {
            var head = DuelRoad.PlaceOf(i + FirstWave);
            Tween.MoveTo(cards[i], new Vector3(head.X, Canvas.FromTop(head.Y), 0), Leaving).Ease(Ease.InQuad).InRealTime();
            Tween.ScaleTo(cards[i], DuelRoad.HeadSize / CardHeight, Leaving).Ease(Ease.InQuad).InRealTime();
        }
    }

    public override void OnCloseBtnClick(bool playSound) => base.OnCloseBtnClick(false);
}
