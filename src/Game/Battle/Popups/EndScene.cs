using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>
/// The moment in which a battle is decided. After a victory the towers that fought best cheer around the cup; after a defeat
/// the enemies dance around the broken castle.
/// </summary>
public sealed class EndScene : Component
{
    const float Middle = 540, EmblemY = 780, RibbonY = 1100, RibbonWidth = 900, RibbonScale = 1.7f, TitleSize = 116;
    const float GroundY = 1010, LeftX = 178, RightX = 902, FigureScale = 2.15f;

    public void PlayVictory()
    {
        QuarnTools.PlaySound("battle_win");
        var rays = Object.AddPicture("ui/rays", Middle, EmblemY, 1900);
        Grow(rays.Object, 0.6f, 0, 0.4f);
        var confetti = Object.CreateChild("Confetti", active: false);
        confetti.Add<Rect>().Place(Middle, EmblemY, 0, 0);
        confetti.Add<Confetti>();
        Delay.Real(this, 0.45f, () => confetti.SetActive(true));
        AddFigures(Heroes());
        Grow(Object.AddIcon("Trophy", Middle, EmblemY - 10, 540).Object, 0, 0.1f, 0.5f);
        AddTitle("PopupEndGame_Win", Tint.Gold);
    }

    public void PlayDefeat()
    {
        QuarnTools.PlaySound("battle_lose");
        AddFigures(Enemies());
        Object.AddPicture("ui/rays", Middle, EmblemY, 1500, parts: "glow");
        var castle = Object.AddIcon("BaseHPChallenge", Middle, EmblemY, 520).Object;
        castle.Add<Tremble>();
        AddTitle("PopupEndGame_Lose", Tint.Red);
    }

    void AddTitle(string key, string colour)
    {
        var ribbon = Object.AddRibbon(Localization.Get(key), Middle, RibbonY, RibbonWidth, colour, RibbonScale, TitleSize).Ground.Object;
        Grow(ribbon, 0, 0.35f, 0.35f);
    }

    /// <summary>One on each side; a kind that was alone stands on both.</summary>
    void AddFigures(IReadOnlyList<string> pictures)
    {
        for (var i = 0; i < 2 && pictures.Count > 0; i++)
        {
            var picture = pictures[i % pictures.Count];
            var made = Pieces.Begin(Object, picture, (i == 0 ? LeftX : RightX) - 50, GroundY - 50, 100, 100);
            var figure = made.Add<FigureImage>();
            (figure.Scale, figure.Flipped) = (FigureScale, i == 1);
            figure.SetPicture(picture);
            made.Add<Hops>(h => h.Wait = 0.7f + i * 0.31f);
            made.Ready();
            Grow(made, 0, 0.45f + i * 0.12f, 0.35f);
        }
    }

    static void Grow(SceneObject thing, float from, float wait, float seconds)
    {
        thing.LocalScale = new Vector3(from);
        Tween.To(thing, from, 1, seconds, s => thing.LocalScale = new Vector3(s)).Ease(Ease.OutBack).After(wait).InRealTime();
    }

    /// <summary>The highest towers on the board, each kind once; the deck cheers for an empty one.</summary>
    static string[] Heroes()
    {
        var battle = BattleController.Instance;
        var fighters = (battle?.GetMainListTowerController()?._lisTowerController ?? []).OrderByDescending(static t => t._level).Select(static t => t._infor);
        return [.. fighters.Concat(battle?.BattleRecord?.allTowerInfors?.listTowers ?? []).Select(static t => ConfigManager.GetTowerSkeleton(t.codeName)).OfType<string>().Distinct()];
    }

    /// <summary>Those of the wave that was too much.</summary>
    static string[] Enemies()
    {
        var waves = BattleController.Instance?._waveController;
        return [.. (waves?.FindWaveInfor(waves.stageNum)?.Groups ?? []).Select(static g => ConfigManager.GetBotSkeleton(g.codeName)).OfType<string>().Distinct()];
    }
}
