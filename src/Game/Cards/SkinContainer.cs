/*
 * Shows a tower's visible skins one below the other, or an empty mirror with figures of other
 * skins when it has none. Build must run once before LoadSkin, which rebuilds the items on each
 * call. LoadSkin also compares the new state with shown and owned from earlier calls, and so finds
 * out by itself whether a skin was just gained, put on or taken off and plays the matching effect.
 */
namespace WindingKeep.Cards;

/// <summary>The page with a tower's skins: the tower looks into a mirror and sees itself in each of them.</summary>
public sealed class SkinContainer : Component
{
    const float PageHeight = 1230, OthersTop = 940, OthersGround = 1220, OthersScale = 1.2f;

    readonly List<SkinItem> items = [];
    readonly HashSet<string> owned = [];
    TarvikScrollRect scroll = null!;
    SceneObject none = null!;
    SkinItem emptyMirror = null!;
    (string Tower, string Skin) shown;

    internal void Build(float height)
    {
        scroll = Object.AddScroll(0, 0, 920, height);
        none = Object.AddBox("None", 0, 0, 920, height);
        emptyMirror = none.AddBox("Mirror", 0, 0, 920, PageHeight).Add<SkinItem>();
        none.AddText(Localization.Get("SkinContainer_None"), 20, OthersTop, 880, 80, Letters.Dark(42, TextAlign.Centre));
        var others = ConfigManager.heroSkinConfigs.Values.Where(static skin => !skin.Hide).ToArray();
        // Each figure stands in the middle of an equal share of the width: four of them stand at
        // 115, 345, 575 and 805.
        for (var i = 0; i < others.Length; i++)
            none.AddFigure(ConfigManager.GetTowerPicture(others[i].Hero, others[i].Name), (i + 0.5f) * 920 / others.Length, OthersGround, OthersScale);
        none.SetActive(false);
    }

    public void LoadSkin(TowerData card)
    {
        foreach (var item in items) item.Object.Destroy();
        items.Clear();
        var skins = ConfigManager.heroSkinConfigs.Where(skin => skin.Value.Hero == card.codeName && !skin.Value.Hide).ToArray();
        none.SetActive(skins.Length == 0);
        if (skins.Length == 0) emptyMirror.ShowEmpty(card);
        foreach (var (_, skin) in skins)
        {
            var item = scroll.content!.Object.AddBox(skin.Name, 0, items.Count * PageHeight, 920, PageHeight).Add<SkinItem>();
            item.LoadSkin(card, skin, UserInfo.Current.ListSkins?.Find(s => s.Name == skin.Name));
            items.Add(item);
        }
        scroll.content!.Place(0, 0, 920, skins.Length * PageHeight);
        scroll.Enabled = skins.Length > 1;
        var (worn, before) = (card.skinName ?? "", shown);
        shown = (card.codeName, worn);
        var isSameTower = before.Tower == card.codeName;
        // Add must run before isSameTower is tested: it records the skins when a tower is first
        // shown, without celebrating them. Later it returns true just for a new one.
        foreach (var item in items)
            if (item.IsOwned && owned.Add(item.Object.Name) && isSameTower) item.Welcome();
        if (!isSameTower || before.Skin == worn) return;
        // When the skin was taken off, worn is empty, so the item of the former skin celebrates,
        // without the sound.
        items.Find(item => item.Object.Name == (worn.Length > 0 ? worn : before.Skin))?.Celebrate();
        if (worn.Length > 0) QuarnTools.PlaySound("upgrade_power");
    }
}
