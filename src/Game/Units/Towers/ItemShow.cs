namespace WindingKeep.Units;

/// <summary>A place at a tower that shows one of its items.</summary>
public sealed class ItemShow : Component
{
    const float EmptyOpacity = 0.9f;

    Sprite sprite = null!;
    bool isRoomShown;

    public CompleteItemInfor? _infor { get; private set; }

    protected override void OnWake() => sprite = Get<Sprite>()!;

    public void SetStats(CompleteItemInfor? item)
    {
        _infor = item;
        Paint();
    }

    /// <summary>Shows that there is room here, while the player carries an item over the board.</summary>
    public void ShowSlot(bool isShow)
    {
        isRoomShown = isShow;
        Paint();
    }

    void Paint()
    {
        if (_infor is not null) sprite.SetPicture("icons/" + _infor._infor.sprite_small);
        else if (isRoomShown) sprite.SetPicture("icons/ItemLevel1");
        sprite.Opacity = _infor is not null ? 1 : isRoomShown ? EmptyOpacity : 0;
    }
}
