/*
 * Stages the smashing of one egg: it shows the egg and the price, asks the client for the blow,
 * and plays the animation once a prize is known. Build lays out the scene and Init fills it for
 * one egg. OnBtnClickDapTrung hides the button and hands this popup to the client; from there
 * OfferHammer can bring the button back, or AnimDapTrung can start the swing. The swing ends in
 * Break, which sets isHit and thereby ends the Tremble routine. The callback that shows the prize
 * waits in showPrize until the popup closes.
 */
namespace WindingKeep.Events;

/// <summary>Asks whether to smash an egg, then plays the blow of the hammer and shows the prize.</summary>
public sealed class PopupConfirmDapTrung : Popup<PopupConfirmDapTrung>
{
    const float StageWidth = 744, StageHeight = 540, Middle = 372, Ground = 434, EggWidth = 420, PrizeWidth = 116;
    /// <summary>
    /// Raised, Drawn and Struck are angles in degrees: the hammer rests at 72, draws back to 38 and
    /// strikes through to 128. StruckDown is the distance its y falls during the strike.
    /// </summary>
    const float HammerX = 572, HammerY = 150, HammerSize = 260, Raised = 72, Drawn = 38, Struck = 128, StruckDown = 66;
    /// <summary>
    /// ShownSeconds counts from the start of the swing, not from the hit. The hammer lands after
    /// 0.2 + 0.1 = 0.3 seconds and the cap flies for 0.65, so it ends at 0.95, just before the
    /// popup closes at 1. Longer steps would be cut off.
    /// </summary>
    const float BackSeconds = 0.2f, StrikeSeconds = 0.1f, ShownSeconds = 1, Jolt = 8, JoltSeconds = 0.25f, CapSeconds = 0.65f, PrizeSeconds = 0.45f;

    static readonly SKColor above = new(0xFF2FBFA8), below = new(0xFF0F6A78);

    PopupPanel panel = null!;
    SceneObject stage = null!, hammer = null!;
    EggNest egg = null!;
    KitButton btnDapTrung = null!;
    /// <summary>
    /// Null until a blow is played, so closing the popup without smashing calls nothing.
    /// </summary>
    Action? showPrize;
    /// <summary>
    /// The resting position. The strike computes each position from it, so offsets don't add up
    /// from frame to frame.
    /// </summary>
    Vector3 hammerPlace;
    bool isHit;

    public int Idx { get; private set; }
    public string EventId { get; private set; } = "";

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(Localization.Get("PopupConfirmDapTrung_Title"), 560, ribbon: Tint.Purple);
        stage = panel.Content.AddStage(0, 0, StageWidth, StageHeight, above, below, 0.55f);
        // The hammer comes from the right, also in languages written from right to left.
        stage.Add<ReadingOrder>().Follows = false;
        stage.AddFrame("shelf", 40, 446, 664, 60);
        egg = EggNest.Create(stage, Middle, Ground, EggWidth, PrizeWidth);
        hammer = stage.AddIcon("Hammer", HammerX, HammerY, HammerSize).Object;
        hammer.LocalRotation = new Vector3(0, 0, Raised);
        hammerPlace = hammer.LocalPosition;
        btnDapTrung = panel.AddMainButton(Localization.Get("PopupConfirmDapTrung_Smash"), OnBtnClickDapTrung, Tint.Yellow, " ");
        btnDapTrung.Object.Name = "Smash";
        btnDapTrung.Refused = SayWhyNot;
    }

    /// <summary>
    /// Read afresh on each use, so price and permission follow the egg house's current record. When
    /// that popup isn't open, an empty record takes its place.
    /// </summary>
    static GamerDapTrungEventData House => PopupDapTrungEvents.Instance?.data ?? new();

    public static PopupConfirmDapTrung Creat(int idx, string eventID) => Open(popup => popup.Init(idx, eventID));

    void Init(int idx, string eventID)
    {
        (Idx, EventId) = (idx, eventID);
        egg.ShowEgg(idx);
        btnDapTrung.SubLabel!.Text = Prices.Write(House.VPName, House.GetCostDapTrung().ToString());
        OfferHammer();
        StartRoutine(Tremble());
    }

    /// <summary>Offers the hammer, when the popup opens and again when the request has failed.</summary>
    internal void OfferHammer()
    {
        // Undoes both steps of the click, which disabled the button and hid it. Whether it can be
        // pressed is worked out again from the account.
        btnDapTrung.Object.SetActive(true);
        btnDapTrung.Interactable = House.CanDapTrung(UserInfo.Current);
    }

    /// <summary>
    /// Checks the eggs first: a player with neither eggs nor hammers is told about the eggs. Any
    /// other refusal is reported as missing material.
    /// </summary>
    static void SayWhyNot()
    {
        if (House.SoLuotDapTrung() == 0) PopupDapTrungEvents.SayEggsLeft(House);
        else PopupMessage.Refuse("NotEnoughMaterial");
    }

    /// <summary>Wobbles the egg from time to time, faster once the hammer has been paid for.</summary>
    IEnumerator<Wait> Tremble()
    {
        while (!isHit)
        {
            // The button's visibility doubles as the sign that a request is under way: 1.1 seconds
            // between wobbles while it shows, 0.25 once it is hidden.
            yield return Wait.Real(btnDapTrung.Object.Active ? 1.1f : 0.25f);
            // Checked again because the blow may have landed during the wait.
            if (!isHit) egg.Wobble(btnDapTrung.Object.Active ? 6 : 10, 0.4f);
        }
    }

    void OnBtnClickDapTrung()
    {
        // The button is switched off before the request goes out, so a second tap can't send
        // another one while the answer is pending.
        btnDapTrung.Interactable = false;
        btnDapTrung.Object.SetActive(false);
        GameClient.Instance!.RequestDapTrungGameEvent(EventId, Idx, this);
    }

    /// <summary>Plays the blow of the hammer. A second later the popup closes and calls "then", which shows the prize.</summary>
    public void AnimDapTrung(GeneralReward prize, Action then)
    {
        showPrize = then;
        btnDapTrung.Object.SetActive(false);
        // The first item in the prize's contents chooses the picture. Without contents the code is
        // empty.
        var code = PreviewRewardInChest.ContentsOf(prize).FirstOrDefault().Key ?? "";
        QuarnTools.PlaySound("egg_swing");
        // Lasts 0.3 seconds, exactly until the hammer lands.
        egg.Wobble(12, BackSeconds + StrikeSeconds);
        Tween.To(hammer, Raised, Drawn, BackSeconds, Turn).Ease(Ease.OutQuad).InRealTime().OnDone(() =>
            Tween.Share(hammer, StrikeSeconds, t =>
            {
                // Runs from 38 to 128 degrees as t goes from 0 to 1; t = 0.5 gives 83.
                Turn(Drawn + (Struck - Drawn) * t);
                hammer.LocalPosition = hammerPlace - new Vector3(6 * t, StruckDown * t, 0);
            }).Ease(Ease.InQuad).InRealTime().OnDone(() => Break(RewardPictures.PictureOf(code))));
        Delay.Real(this, ShownSeconds, () => OnCloseBtnClick(true));
    }

    void Turn(float degrees) => hammer.LocalRotation = new Vector3(0, 0, degrees);

    void Break(string prize)
    {
        isHit = true;
        QuarnTools.PlaySound("egg_smash");
        var place = panel.Object.LocalPosition;
        // A damped shake with two full swings: the offset is 8 at t = 0, 4 at t = 0.5 and 0 at t =
        // 1. The panel is then put back exactly where it stood.
        Tween.Share(panel, JoltSeconds, t => panel.Object.LocalPosition = place - new Vector3(0, Jolt * (1 - t) * MathF.Cos(t * 4 * MathF.PI), 0))
            .Ease(Ease.Linear).InRealTime().OnDone(() => panel.Object.LocalPosition = place);
        stage.GetInChildren<PictureWindow>()!.FadeTo(1, CapSeconds);
        egg.ShowPrize(Idx, prize);
        egg.Rise(80, PrizeSeconds);
        egg.ThrowCap(CapSeconds);
        var flash = stage.AddPicture("effects/merge", Middle, 250, 420);
        flash.Object.LocalScale = new Vector3(0.5f);
        Tween.ScaleTo(flash.Object, 1.4f, PrizeSeconds).Ease(Ease.OutQuad).InRealTime();
        flash.FadeTo(0, PrizeSeconds);
        // The flash was added after the hammer, so the hammer has to move to the end to be drawn
        // over it.
        hammer.SetAsLastSibling();
        hammer.Get<Image>()!.FadeTo(0, PrizeSeconds);
    }

    /// <summary>Shows the prize when the popup closes, also when the player closes it early.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        base.OnCloseBtnClick(playSound);
        // Emptied before the call, so if the delayed close follows an early one by the player, the
        // prize isn't shown twice.
        var next = showPrize;
        showPrize = null;
        next?.Invoke();
    }
}
