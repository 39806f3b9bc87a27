namespace WindingKeep.Menu;

/// <summary>The way to the duels: two towers look at each other, and the words stand between them.</summary>
public sealed class DuelCard : ModeCard
{
    internal static DuelCard Create(SceneObject places) => Create<DuelCard>(places, "PVP", ConfigManager.GetChapterUnLockEventMode(EventModeType.PVP));

    protected override void Build()
    {
        Ways.AddText(Localization.Get("PopupRankTrophy_Title"), 308, 40, 400, 110, Letters.Bright(84));
        Ways.AddButton(Localization.Get("Btn_Play"), 363, 190, 290, ButtonHeight, clicked: static () => PopupRankTrophy.Creat(), size: 54).Object.Name = "PlayDuels";
    }
}
