using WindingKeep.Configuration;
using WindingKeep.Engine;
using WindingKeep.Interface;

namespace WindingKeep.Workbench.Checks;

/// <summary>Every text that the tables name stands in every language.</summary>
sealed class TextRule : ContentRule
{
    public override bool MayBeMissing => true;

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        string[] wanted =
        [
            .. tables.Towers!.towerConfigInfos.SelectMany(t => (string[])[t.towerName, t.description]),
            .. tables.Attributes!.attributeInfos.Where(a => a.isShow).Select(a => a.attributeName),
            .. tables.Bots!.botConfigs.SelectMany(b => (string[])[b.codeName + "_NAME", b.codeName + "_DES"]),
            .. tables.Items!.items.Select(i => i.itemName),
            .. tables.Events!.events.SelectMany(e => (string[])[e.codeName, e.description]),
            .. tables.Chapters._allChapterInfors.Select(c => c!.codeName),
            .. tables.Talents!.talents.Select(t => t.talentName),
            .. tables.Shop!.chestInfos.Select(c => c.name), .. tables.Shop.goldInfos.Select(g => g.name),
            .. tables.Quests!.nhiemVu.Select(q => q.localize),
            .. tables.Trophy!.listRankName.Where(n => n.Length > 0),
        ];
        foreach (var language in tables.SupportLangues)
        {
            var keys = Keys(resources, "Localization").Concat(Keys(resources, "Localizations/Localization_" + language)).ToHashSet();
            foreach (var key in wanted.Distinct())
                if (!keys.Contains(key)) yield return $"{language}: no text {key}";
        }
    }

    static IEnumerable<string> Keys(Resources resources, string path)
    {
        if (resources.Find<TextAsset>(path) is not { } file) yield break;
        var reader = new CsvReader(file.Bytes);
        while (reader.ReadRow() is { } row)
            if (row.Count > 1 && row[1].Length > 0) yield return row[0];
    }
}
