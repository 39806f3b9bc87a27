namespace WindingKeep.Battle;

/// <summary>
/// An animated hand that shows how to place something on the board: a rock, when the player taps a free cell or does nothing for
/// a while; a tower, when the player tries to begin without any.
/// </summary>
sealed class CarryHint : Component
{
    const double Patience = 4;
    const float Seconds = 1.2f, HandX = 84, HandY = 92;

    BattleDrag drag = null!;
    RockPile pile = null!;
    DragImg carried = null!;
    double quietSince;

    static BattleController Battle => BattleController.Instance!;

    public static CarryHint Create(SceneObject parent, BattleDrag drag, RockPile pile)
    {
        var hint = parent.AddFilled("CarryHint").Add<CarryHint>();
        (hint.drag, hint.pile, hint.carried) = (drag, pile, DragImg.Create(hint.Object));
        hint.carried.Object.AddHand(HandX, HandY).Taps = false;
        return hint;
    }

    protected override void OnEnable() => quietSince = World.Time.RealTime;

    protected override void OnUpdate()
    {
        if (World.Input.Held || drag.IsDragging) Stop();
        if (!pile.Object.Active || World.Time.RealTime - quietSince < Patience) return;
        quietSince = World.Time.RealTime;
        if (Battle.Mode is { CanClearRocks: false } && Battle.CanArrangeHand() && PopupManager.instance is { activePopups.Count: 0 }) Show(pile);
    }

    public void Show(HandPlace from)
    {
        if (OnTheWay() is { } cell) Show(from, cell);
    }

    /// <summary>
    /// Returns a free cell on the second half of the enemies' path, where something placed
    /// changes the path. Null if there is none.
    /// </summary>
    static BlockController? OnTheWay()
    {
        var board = Battle.GetBattlefieldCtl()!;
        var way = board.GuideArrows(BLOCKTYPE.GATE1);
        return way.Skip(way.Count / 2).Select(arrow => board.GetBlockControllerFromPos(arrow.at.x, arrow.at.y)).FirstOrDefault(static cell => cell?.CanPut() == true);
    }

    public void Show(HandPlace from, BlockController cell)
    {
        Stop();
        var (start, end) = (from.Object.Rect!.MiddleOnCanvas, World.Camera.WorldToCanvasPosition(cell.Position));
        if (from.Slot.Tower is { } tower) carried.ShowImgTower(tower._towereInfor, tower._towerlevel);
        else carried.ShowImgStone();
        carried.MoveTo(start);
        carried.Object.SetActive(true);
        Tween.Share(this, Seconds, share => carried.MoveTo(Vector2.Lerp(start, end, share))).Ease(Ease.InOutQuad).InRealTime().OnDone(() => carried.Object.SetActive(false));
    }

    void Stop()
    {
        quietSince = World.Time.RealTime;
        if (!carried.Object.Active) return;
        Tween.StopAll(this);
        carried.Object.SetActive(false);
    }
}
