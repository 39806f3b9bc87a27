namespace WindingKeep.Battle;

/// <summary>A hand shows how a rock gets from the pile onto the field: to whoever taps there, and to whoever hasn't laid any for a while.</summary>
sealed class RockHint : Component
{
    const double Patience = 4;
    const float Seconds = 1.2f, HandX = 84, HandY = 92;

    BattleDrag drag = null!;
    RockPile pile = null!;
    DragImg rock = null!;
    double quietSince;

    static BattleController Battle => BattleController.Instance!;

    public static RockHint Create(SceneObject parent, BattleDrag drag, RockPile pile)
    {
        var hint = parent.AddFilled("RockHint").Add<RockHint>();
        (hint.drag, hint.pile, hint.rock) = (drag, pile, DragImg.Create(hint.Object));
        hint.rock.Object.AddHand(HandX, HandY).Taps = false;
        return hint;
    }

    protected override void OnEnable() => quietSince = World.Time.RealTime;

    protected override void OnUpdate()
    {
        if (World.Input.Held || drag.IsDragging) Stop();
        if (World.Time.RealTime - quietSince < Patience) return;
        quietSince = World.Time.RealTime;
        if (Battle.Mode is { CanClearRocks: false } && Battle.CanArrangeHand() && PopupManager.instance is { activePopups.Count: 0 } && OnTheWay() is { } cell) Show(cell);
    }

    /// <summary>Where a rock changes something.</summary>
    static BlockController? OnTheWay()
    {
        var board = Battle.GetBattlefieldCtl()!;
        var way = board.GuideArrows(BLOCKTYPE.GATE1);
        return way.Skip(way.Count / 2).Select(arrow => board.GetBlockControllerFromPos(arrow.at.x, arrow.at.y)).FirstOrDefault(static cell => cell?.CanPut() == true);
    }

    public void Show(BlockController cell)
    {
        Stop();
        var (corner, size) = pile.Object.Rect!.OnCanvas;
        var (from, to) = (corner + size / 2, World.Camera.WorldToCanvasPosition(cell.Position));
        rock.ShowImgStone();
        rock.MoveTo(from);
        rock.Object.SetActive(true);
        Tween.Share(this, Seconds, share => rock.MoveTo(Vector2.Lerp(from, to, share))).Ease(Ease.InOutQuad).InRealTime().OnDone(() => rock.Object.SetActive(false));
    }

    void Stop()
    {
        quietSince = World.Time.RealTime;
        if (!rock.Object.Active) return;
        Tween.StopAll(this);
        rock.Object.SetActive(false);
    }
}
