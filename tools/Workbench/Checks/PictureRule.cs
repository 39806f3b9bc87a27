using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Checks;

sealed class PictureRule : ContentRule
{
    public override bool MayBeMissing => true;

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        string[] wanted =
        [
            .. tables.Towers!.towerConfigInfos.SelectMany(t => (string[])["towers/" + t.codeName, "shots/" + t.codeName]),
            .. tables.Skins!.Keys.Select(s => "towers/" + s),
            .. tables.Bots!.botConfigs.Select(b => "enemies/" + b.codeName),
            .. tables.Items!.items.Select(i => "icons/" + i.sprite), .. tables.Items.items.Select(i => "icons/" + i.statsSprite),
            .. tables.Attributes!.attributeInfos.Where(a => a.isShow).Select(a => "icons/" + a.attributeIcon),
            .. tables.Chapters._allChapterInfors.Select(c => "chapters/" + c!.sprite),
            .. tables.Events!.events.Select(e => "icons/" + e.codeName),
            .. tables.Shop!.chestInfos.SelectMany(c => (string[])["icons/" + c.icon, "icons/" + c.iconOpened]), .. tables.Shop.goldInfos.Select(g => "icons/" + g.icon),
        ];
        return wanted.Distinct().Where(name => !resources.Pictures.Has(name)).Select(name => $"no picture {name}");
    }
}
