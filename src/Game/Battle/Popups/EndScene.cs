namespace WindingKeep.Battle;

/// <summary>
/// The scene at the end of a battle. After a victory the highest towers cheer around the cup; after a defeat
/// the enemies dance around the ruined castle.
/// </summary>
public sealed class EndScene : Component
{
    const float Middle = 540, EmblemY = 780, EmblemSize = 540, RibbonY = 1100, RibbonWidth = 900, RibbonScale = 1.7f, TitleSize = 104;
    const float GroundY = 1010, Aside = 362, FigureScale = 2.15f, Margin = 8;

    // Seconds until the last chord of the victory music, and until the last low note of the defeat music.
    const float Chord = 0.98f, LastNote = 1.06f, FallSeconds = 0.2f;

    public void PlayVictory(bool isTraining)
    {
        QuarnTools.PlaySound("battle_win");
        Grow(Object.AddPicture("ui/rays", Middle, EmblemY, 1900).Object, 0.6f, 0, 0.4f);
        AddFigures(Heroes(), 0.42f);
        var cup = Object.AddPicture("ui/cup", Middle, EmblemY - 10, EmblemSize).Object;
        Grow(cup, 0, 0.1f, 0.5f);
        if (isTraining) Say(Localization.Get("PopupEndGame_Tutorial"));
        DropTitle("PopupEndGame_Win", Tint.Gold, Chord, () =>
        {
            var confetti = Object.AddBox("Confetti", Middle, EmblemY - 200, 0, 0);
            confetti.SiblingIndex = cup.SiblingIndex;
            confetti.Add<Confetti>();
            Tween.PunchScale(cup, new Vector3(0.08f), 0.5f).InRealTime();
        });
    }

    public void PlayDefeat(string title = "PopupEndGame_Lose")
    {
        QuarnTools.PlaySound("battle_lose");
        Object.AddPicture("ui/rays", Middle, EmblemY, 1500, parts: "glow");
        AddFigures(Enemies(), 0.26f);
        var castle = Object.AddPicture("ui/ruin", Middle, EmblemY - 10, EmblemSize).Object;
        castle.Add<Tremble>();
        DropTitle(title, Tint.Red, LastNote, () => castle.Add<Tremble>());
    }

    /// <summary>Writes a line below the ribbon.</summary>
    public void Say(string text) => Object.AddText(text, 120, 1215, 840, 150, Letters.Bright(44), wraps: true);

    /// <summary>Drops the ribbon onto the picture, so that it lands with the music after <paramref name="landing"/> seconds.</summary>
    void DropTitle(string key, string colour, float landing, Action landed)
    {
        var ribbon = Object.AddRibbon(Localization.Get(key), Middle, RibbonY, RibbonWidth, colour, RibbonScale, TitleSize).Ground.Object;
        ribbon.SetActive(false);
        Delay.Real(this, landing - FallSeconds, () =>
        {
            ribbon.SetActive(true);
            ribbon.LocalScale = new Vector3(2);
            Tween.ScaleTo(ribbon, 1, FallSeconds).Ease(Ease.InQuad).InRealTime().OnDone(landed);
        });
    }

    /// <summary>Adds a figure on each side. When there is only one kind, it stands on both.</summary>
    void AddFigures(IReadOnlyList<string> pictures, float wait)
    {
        for (var i = 0; i < 2 && pictures.Count > 0; i++)
        {
            var picture = pictures[i % pictures.Count];
            // Both face the middle. Large figures stand closer to it, so that nothing is cut off.
            var reach = Margin - World.Resources.Pictures.Get(picture).Box.Left * FigureScale;
            var aside = MathF.Min(Aside, Middle - reach);
            var made = Pieces.Begin(Object, picture, Middle + (i == 0 ? -aside : aside) - 50, GroundY - 50, 100, 100);
            var figure = made.Add<FigureImage>();
            (figure.Scale, figure.Flipped) = (FigureScale, i == 1);
            figure.SetPicture(picture);
            made.Add<Hops>(h => h.Wait = Chord + i * 0.31f);
            made.Ready();
            Grow(made, 0, wait * (i + 1), 0.3f);
        }
    }

    static void Grow(SceneObject thing, float from, float wait, float seconds)
    {
        thing.LocalScale = new Vector3(from);
        Tween.To(thing, from, 1, seconds, s => thing.LocalScale = new Vector3(s)).Ease(Ease.OutBack).After(wait).InRealTime();
    }

    /// <summary>
    /// Returns the pictures of towers that cheer, each kind once: first the highest on the board, then the deck for an empty
    /// board, then the collection for a duel that ended without the player.
    /// </summary>
    static string[] Heroes()
    {
        var battle = BattleController.Instance;
        var fighters = (battle?.GetMainListTowerController()?._lisTowerController ?? []).OrderByDescending(static t => t._level).Select(static t => t._infor);
        var names = fighters.Concat(battle?.BattleRecord?.allTowerInfors?.listTowers ?? []).Select(static t => t.codeName)
            .Concat((UserInfo.Current.listTower ?? []).Select(static t => t.codeName));
        return [.. names.Select(static name => ConfigManager.GetTowerSkeleton(name)).OfType<string>().Distinct()];
    }

    /// <summary>Returns the pictures of the enemies in the lost wave. When the wave is gone already, that of the ordinary enemy.</summary>
    static string[] Enemies()
    {
        var waves = BattleController.Instance?._waveController;
        var names = (waves?.FindWaveInfor(waves.stageNum)?.Groups ?? []).Select(static g => g.codeName).DefaultIfEmpty("NormalBot");
        return [.. names.Select(static name => ConfigManager.GetBotSkeleton(name)).OfType<string>().Distinct()];
    }
}
