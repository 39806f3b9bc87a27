namespace WindingKeep.Units;

/// <summary>A place for an item at its tower.</summary>
public sealed class ItemShow : Component
{
    const float EmptyOpacity = 0.6f;

    Sprite sprite = null!;

    public CompleteItemInfor? _infor { get; private set; }

    protected override void OnWake() => sprite = Get<Sprite>()!;

    public void SetStats(CompleteItemInfor? item)
    {
        _infor = item;
        if (item is not null) sprite.SetPicture("icons/" + item._infor.sprite_small);
        sprite.Opacity = item is null ? 0 : 1;
    }

    /// <summary>Shows that there is room here, while an item is carried over the board.</summary>
    public void ShowSlot(bool isShow)
    {
        if (_infor is not null) return;
        sprite.SetPicture("icons/ItemLevel1");
        sprite.Opacity = isShow ? EmptyOpacity : 0;
    }
}
