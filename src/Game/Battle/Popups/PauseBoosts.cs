namespace WindingKeep.Battle;

/// <summary>Lists in the pause popup the boosts that a climb has given to all towers so far.</summary>
static class PauseBoosts
{
    const float HeaderHeight = 76, RowHeight = 96, RowStep = 104, Width = 744, NotYet = 0.4f;

    static readonly (TypeStats Stat, string Name, string Icon)[] rows =
    [
        (TypeStats.ATK, "Att_BasicDamage_Percent", "ATK"),
        (TypeStats.SPEED, "Att_AttackSpeed_Percent", "ATKSPD"),
        (TypeStats.RANGE, "Att_Range_Percent", "RANGE"),
        (TypeStats.CRITRATE, "Att_CritRate", "CritRATE"),
        (TypeStats.CRITDMG, "Att_CritDamage", "CritDMG"),
    ];

    public static float Height => HeaderHeight + rows.Length * RowStep;

    public static void AddBoosts(this SceneObject content, float top, IReadOnlyDictionary<TypeStats, float> buffs)
    {
        content.AddText(Localization.Get("PopupPause_Boosts"), 0, top, Width, HeaderHeight, Letters.Strong(42, TextAlign.Centre));
        for (var i = 0; i < rows.Length; i++)
        {
            var boost = buffs.GetValueOrDefault(rows[i].Stat);
            var row = content.AddRow(0, top + HeaderHeight + i * RowStep, Width, RowHeight, corners: 0.75f);
            row.AddIcon(rows[i].Icon, 62, RowHeight / 2 - 3, 74);
            row.AddText(Localization.Get(rows[i].Name), 120, 0, 400, RowHeight - 6, Letters.Dark(38));
            row.AddText(boost == 0 ? "–" : Write(boost), Width - 224, 0, 200, RowHeight - 6, Letters.Strong(42, TextAlign.End));
            if (boost == 0) row.Add<OpacityGroup>().Opacity = NotYet;
        }
    }

    static string Write(float value) => value.ToString("\u200E+0.##'%';\u200E-0.##'%'", Localization.Numbers);
}
