namespace WindingKeep.Menu;

/// <summary>The tower has grown too big for its card.</summary>
public sealed class PopupCardLevelUp : Popup<PopupCardLevelUp>, IPointerClick
{
    const float CardSeconds = 0.35f, SwellAfter = 0.2f, SwellSeconds = 0.5f, Small = 0.83f, Size = 4.1f, PlateAfter = 0.55f, ShareHeight = -650;

    SceneObject card = null!, plate = null!;
    Image ground = null!;
    FigureImage tower = null!;
    Label cardName = null!, cardLevel = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        this.AddGround(forPrizes: true);
        Object.AddLight(830);
        Object.AddBox("Confetti", 540, 700, 0, 0).Add<Confetti>();
        Object.AddRibbon(Localization.Get("PopupCardLevelUp_Title"), 540, 330, 820, Tint.Gold, 1.4f, 80);
        card = Object.AddBox("Card", 290, 500, 500, 650);
        ground = card.AddFilledFrame("slot", Tint.Common, 1.6f);
        tower = card.AddBox("Tower", 250, 516, 0, 0).Add<FigureImage>(f => f.Scale = Size);
        cardName = card.AddText("", 50, 524, 400, 72, Letters.Bright(54));
        plate = card.AddBox("Plate", 80, 598, 420, 108);
        cardLevel = plate.AddPlate("", 0, 0, 340, 108, Tint.Common);
        cardLevel.Style = Letters.Bright(62);
        plate.AddPicture("icons/BonusUp", 320, -38, 330);
        Object.AddButton(Localization.Get("Btn_Continue"), 330, 1320, 420, 152, Tint.Green, () => OnCloseBtnClick(true)).Object.Name = "Continue";
    }

    public static PopupCardLevelUp Creat(TowerConfigInfo tower, TowerData towerSaveData)
    {
        var popup = Open();
        popup.Init(tower, towerSaveData);
        return popup;
    }

    void Init(TowerConfigInfo design, TowerData data)
    {
        (ground.Colour, cardLevel.Object.Parent!.Get<Image>()!.Colour) = (design.cardQuality, design.cardQuality);
        tower.SetPicture(ConfigManager.GetTowerPicture(data.codeName, data.skinName));
        cardName.Text = Localization.Get(design.towerName);
        cardLevel.Text = Localization.Format("BattlePlayerLevel", data.towerCardLevel);
        QuarnTools.PlaySound("upgrade_power");
        TrackingEvent.LogUpgradeCard(data.towerCardLevel);
        Arrive();
        ClanShare.Offer(ShareHeight, ClanShare.OfLevel(design, data.towerCardLevel));
    }

    /// <summary>Who has seen it goes on by any press.</summary>
    void IPointerClick.OnPointerClick(PointerEvent pointer) => OnCloseBtnClick(true);

    void Arrive()
    {
        plate.SetActive(false);
        tower.Object.LocalScale = new(Small);
        Tween.To(this, 0.6f, 1, CardSeconds, size => card.LocalScale = new(size)).Ease(Ease.OutBack).InRealTime();
        Tween.To(this, Small, 1, SwellSeconds, size => tower.Object.LocalScale = new(size)).Ease(Ease.OutBack).After(SwellAfter).InRealTime();
        Delay.Real(this, PlateAfter, () =>
        {
            plate.SetActive(true);
            Tween.To(this, 1.4f, 1, CardSeconds, size => plate.LocalScale = new(size)).Ease(Ease.OutBack).InRealTime();
        });
    }
}
