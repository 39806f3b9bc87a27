using System.Globalization;

namespace WindingKeep.Battle;

/// <summary>What a climb has given to all towers so far, on the paper of the pause.</summary>
static class PauseBoosts
{
    const float HeaderHeight = 76, RowHeight = 84, RowStep = 96, Width = 364, Across = 380, IconSize = 64;

    static readonly (TypeStats Stat, BuffType Buff, string Icon)[] rows =
    [
        (TypeStats.ATK, BuffType.ATK, "ATK"),
        (TypeStats.SPEED, BuffType.SPEED, "ATKSPD"),
        (TypeStats.RANGE, BuffType.RANGE, "RANGE"),
        (TypeStats.CRITRATE, BuffType.CRITRATE, "CritRATE"),
        (TypeStats.CRITDMG, BuffType.CRITDMG, "CritDMG"),
    ];

    public static float Height => HeaderHeight + (rows.Length + 1) / 2 * RowStep;

    public static void AddBoosts(this SceneObject content, float top, IReadOnlyDictionary<TypeStats, float> buffs)
    {
        content.AddText(Localization.Get("PopupPause_Boosts"), 0, top, 744, HeaderHeight, Letters.Strong(42, TextAlign.Centre));
        for (var i = 0; i < rows.Length; i++)
        {
            var row = content.AddRow(i % 2 * Across, top + HeaderHeight + i / 2 * RowStep, Width, RowHeight, corners: 0.7f);
            row.AddIcon(rows[i].Icon, 50, RowHeight / 2 - 2, IconSize);
            row.AddText(Localization.Format($"BuffPassive_{rows[i].Buff}", Write(buffs.GetValueOrDefault(rows[i].Stat))), 92, 0, Width - 108, RowHeight - 4, Letters.Dark(34));
        }
    }

    static string Write(float value) => value.ToString("+0.##;-0.##;+0", CultureInfo.InvariantCulture);
}
