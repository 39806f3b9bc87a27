namespace WindingKeep.Duels;

/// <summary>
/// Introduces both players before a duel. They come from their sides and lightning strikes between them; when the boards are
/// ready the picture breaks in two.
/// </summary>
public sealed class PopupLoadingPVP : Popup<PopupLoadingPVP>
{
    const float ArriveSeconds = 0.4f, StaysAfterEnd = 2, BreakSeconds = 0.4f, FlashSeconds = 0.35f, Size = 4.4f;
    const string Picture = "screens/duel";

    Side user1 = null!, user2 = null!;
    SceneObject middle = null!;
    Shade flash = null!;

    /// <summary>A half of the picture with all that belongs to its player.</summary>
    sealed record Side(SceneObject Half, SceneObject Player, FigureImage Tower, Image Flag, Label Name, Label Rank);

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        popup.user2 = AddSide(popup.Object, "above", 770, 716, true, 440, 64);
        popup.user1 = AddSide(popup.Object, "below", 310, 1640, false, 40, 1746);
        popup.middle = popup.Object.AddBox("Middle", 325, 745, 430, 430);
        popup.middle.AddSpinner(215, 215, 430);
        popup.middle.AddIcon("PVP", 215, 215, 270);
        popup.flash = popup.Object.AddShade(0, 0, Canvas.Width, Canvas.Height, Ink.White);
        popup.flash.Opacity = 0;
    });

    static Side AddSide(SceneObject popup, string part, float x, float ground, bool isOpponent, float left, float top)
    {
        var half = popup.AddFilled(part);
        half.Layer = ObjectLayer.Hover;
        half.AddImage(Picture, 0, 0, Canvas.Width, Canvas.Height, parts: part).CatchesPointer = true;
        var player = half.AddFilled("Player");
        // The flags keep their sides in every script, so the names are aligned to them.
        var align = isOpponent != Label.Reading.In(popup.World).RightToLeft ? TextAlign.End : TextAlign.Start;
        var textLeft = isOpponent ? left - 100 : left + 200;
        return new Side(half, player,
            player.AddFigure("", x, ground, Size, isOpponent, level: 7),
            player.AddFlag(0, isOpponent ? left + 510 : left + 90, top + 70, 170),
            player.AddText("", textLeft, top - 6, 500, 90, Letters.Bright(62, align) with { IsPlain = true }),
            player.AddText("", textLeft, top + 72, 500, 70, Letters.Bright(46, align) with { Colour = Ink.Gold }));
    }

    public static PopupLoadingPVP Creat(PvPBattleUInfor pvpUser) => Open(popup => popup.Init(pvpUser));

    public void Init(PvPBattleUInfor pvpUser)
    {
        SimplePool.ClearPool();
        var own = pvpUser.allTowerInfors?.listTowers.FirstOrDefault()?.codeName ?? "";
        Show(user1, pvpUser.myTeam, own);
        // The opponent's team isn't known yet. Any tower will do, as long as it differs from the player's own.
        var all = ConfigManager.towerConfig.towerConfigInfos.Where(t => t.codeName != own && ConfigManager.GetTowerSkeleton(t.codeName) is not null).ToList();
        Show(user2, pvpUser.enemyTeam, all[(int)((pvpUser.enemyTeam?.GID ?? 0) % all.Count)].codeName);
    }

    static void Show(Side side, PvPTrophy? player, string tower)
    {
        var trophies = player?.Trophy ?? 0;
        side.Tower.SetPicture(ConfigManager.GetTowerSkeleton(tower) ?? "");
        side.Flag.SetPicture(ConfigManager.GetFlagSprite(player?.Avatar ?? 0));
        side.Name.Text = player?.Name ?? "";
        var rank = ConfigManager.trophyConfig.GetRankNameFromTrophy(trophies);
        side.Rank.Text = $"{Localization.Get(rank.Length > 0 ? rank : "UnRanked")} {Prices.Write("Trophy", " " + trophies.ToString())}";
    }

    protected override void OnStart()
    {
        Arrive(user1.Player, -Canvas.Width);
        Arrive(user2.Player, Canvas.Width);
        middle.LocalScale = default;
        Tween.ScaleTo(middle, 1, ArriveSeconds).Ease(Ease.OutBack).After(ArriveSeconds).InRealTime();
        Delay.Real(this, ArriveSeconds, this, static popup => popup.StartLoad());
    }

    static void Arrive(SceneObject player, float from)
    {
        var rest = player.LocalPosition;
        player.LocalPosition = rest + new Vector3(from, 0, 0);
        Tween.LocalMoveTo(player, rest, ArriveSeconds).Ease(Ease.OutBack).InRealTime();
    }

    public void StartLoad()
    {
        QuarnTools.PlaySound("start_pvp");
        Tween.To(flash, 0.9f, 0, FlashSeconds, o => flash.Opacity = o).InRealTime();
        StartRoutine(Load());
    }

    IEnumerator<Wait> Load()
    {
        var load = World.LoadScene(GameScenes.Battle);
        while (!load.Done) yield return Wait.Frame;
        StartLoadData();
    }

    /// <summary>Starts the duel, whose record came before the popup. Does nothing when the opponent has left meanwhile.</summary>
    public void StartLoadData()
    {
        if (BattlePvpClient.Instance is { haveBattle: true }) BattleController.Instance?.Begin(BattleMode.PvP, isSaved: true);
        EndLoad();
    }

    /// <summary>Closes the popup after a while, so that the player has time to see who the opponent is.</summary>
    public void EndLoad()
    {
        QuarnTools.PlaySound("start_pvp_2");
        Delay.Real(this, StaysAfterEnd - BreakSeconds, this, static popup => popup.Break());
        Delay.Real(this, StaysAfterEnd, this, static popup => popup.OnCloseBtnClick(false));
    }

    void Break()
    {
        Tween.ScaleTo(middle, 0, BreakSeconds / 2).Ease(Ease.InQuad).InRealTime();
        Slide(user2.Half, Canvas.Height * 0.66f);
        Slide(user1.Half, -Canvas.Height * 0.66f);
    }

    static void Slide(SceneObject half, float way) => Tween.LocalMoveTo(half, half.LocalPosition + new Vector3(0, way, 0), BreakSeconds).Ease(Ease.InQuad).InRealTime();
}
