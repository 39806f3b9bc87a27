namespace WindingKeep.Duels;

/// <summary>Shows the waves of a duel and how far it has come. A press on the head of a boss describes him.</summary>
sealed class DuelRoad : Component
{
    public const float HeadSize = 100;
    const float Left = 190, Right = 892, Middle = 84;
    const int FirstBoss = DuelRecord.FirstBossWave;

    static readonly SKColor reached = new(0xFF8FE63A), ahead = new(0xFF7D8FE0);
    static int waves => (BattleController.Instance?.Mode?.Record?.allWaveInfor?.waveInfors.Count ?? 7) - 1;

    string[] bosses = [];

    /// <summary>Returns a wave's place on the canvas, counted from its upper left corner.</summary>
    public static Vector2 PlaceOf(int wave) => new(Left + (wave - 1) * (Right - Left) / Math.Max(1, waves), Middle);

    /// <summary>Returns the width of so many cards side by side, and the distance from one to the next.</summary>
    public static (float Width, float Step) Columns(int count) => count < 4 ? (328, 344) : (242, 258);

    public static DuelRoad Create(SceneObject parent) => parent.AddFilled("Road").Add<DuelRoad>();

    public void SetBossInfoInSlider(PvPBossConfig[]? chosen) => bosses = Array.ConvertAll(chosen ?? [], static b => b.name);

    /// <summary>Draws everything anew, which happens only once a wave.</summary>
    public void UpdateWaveSlider(int wave)
    {
        Object.DestroyChildren();
        Object.AddShade(Left - 42, Middle - 32, Right - Left + 84, 64, Ink.Outline.WithAlpha(170), 32);
        Object.AddBar(Left - 14, Middle - 14, Right - Left + 28, 28, (wave - 1) / (float)Math.Max(1, waves), Tint.Green);
        for (var i = 1; i <= waves + 1; i++)
        {
            var (x, colour) = (PlaceOf(i).X, i <= wave ? reached : ahead);
            if (i >= FirstBoss && i - FirstBoss < bosses.Length) AddBoss(bosses[i - FirstBoss], x, colour);
            else
            {
                Object.AddShade(x - 21, Middle - 21, 42, 42, Ink.Outline, 21);
                Object.AddShade(x - 15, Middle - 15, 30, 30, colour, 15);
            }
        }
    }

    void AddBoss(string boss, float x, SKColor ring)
    {
        var head = Object.AddHead(ConfigManager.GetBotSkeleton(boss) ?? "", x, Middle, HeadSize, ring);
        head.CatchesPointer = true;
        head.Object.Parent!.Name = "Info" + boss;
        head.Object.Parent!.Add<Button>().OnClick(() => PopupShowBossInWave.Create([boss]));
    }
}
