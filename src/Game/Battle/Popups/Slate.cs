namespace WindingKeep.Battle;

/// <summary>Describes what a boosted or cursed cell does to its tower.</summary>
readonly record struct Slate(TypeStats Kind, float Percent)
{
    public static List<Slate> Of(BlockController cell)
    {
        var found = new List<Slate>();
        foreach (var kind in BlockController.SlateKinds)
            if (cell.buffBlockAuraStats.GetValueOrDefault(kind) is > 0 and var percent) found.Add(new Slate(kind, percent));
        return found;
    }

    public bool IsCurse => Kind is TypeStats.ReduceATK or TypeStats.ReduceATKSPEED;

    public string Name => Localization.Get(Kind + "_Slate_Name");

    public string Effect
    {
        get
        {
            var stat = Kind switch
            {
                TypeStats.ReduceATK => TypeStats.ATK,
                TypeStats.ReduceATKSPEED => TypeStats.SPEED,
                _ => Kind,
            };
            var percent = Localization.Format(IsCurse ? "StatPercent_Losing_Label" : "StatPercent_Adding_Label", Percent.ToString("0.##", Localization.Numbers));
            return $"{percent} {Localization.Get(stat.ToString())}";
        }
    }

    /// <summary>Shows the stone slate as it looks on the board, with its name and its effect.</summary>
    public void Show(SceneObject parent, float left, float top, float width, bool night = false)
    {
        const float Picture = 92, TextLeft = 104;
        parent.AddImage("tiles/marks", left + 8, top + 4, Picture, Picture, parts: Kind.ToString());
        parent.AddText(Name, left + TextLeft, top + 7, width - TextLeft - 12, 46, night ? Letters.Bright(40, TextAlign.Start) : Letters.Soft(32));
        var colour = (night, IsCurse) switch
        {
            (true, true) => Ink.Missing,
            (true, false) => Ink.Good,
            (false, true) => Ink.Loss,
            _ => Ink.Gain,
        };
        parent.AddText(Effect, left + TextLeft, top + 47, width - TextLeft - 12, 48, Letters.Dark(36) with { Colour = colour });
    }
}
