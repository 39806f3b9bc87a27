namespace WindingKeep.Battle;

public sealed class Hat
{
    public ItemType? Item { get; internal set; }
    /// <summary>True when the player can see what is under the hat.</summary>
    public bool IsOpen { get; internal set; }
    /// <summary>True when the player got what was under the hat.</summary>
    public bool IsTaken { get; internal set; }
}

/// <summary>Items under hats that are shuffled. The player opens one hat, and can open a second for watching a video.</summary>
public sealed class HatsOffer : BattleOffer
{
    public const int Count = 4;

    readonly Hat[] hats = [.. Enumerable.Range(0, Count).Select(static _ => new Hat())];

    public HatsOffer(EventInforInBattle planned) : base(planned)
    {
        for (var i = 0; i < Math.Min(Count, PlannedItems.Count); i++) hats[i].Item = PlannedItems[i];
    }

    public IReadOnlyList<Hat> Hats => hats;
    public bool IsShuffled { get; private set; }
    public int Opened { get; private set; }

    public override EventInforInBattle? Rest => Opened == 0 ? Planned : null;

    public bool CanOpen => IsShuffled && Opened == 0 && !IsClosed;
    public bool CanOpenExtra => HasExtras && Opened == 1 && !IsClosed;

    public void Shuffle()
    {
        if (IsShuffled || IsClosed) return;
        for (var i = 0; i < Count - 1; i++)
        {
            var other = Battle.World.Random.Range(i, Count);
            (hats[i].Item, hats[other].Item) = (hats[other].Item, hats[i].Item);
        }
        IsShuffled = true;
    }

    public bool Open(Hat hat) => CanOpen && Lift(hat);

    /// <summary>Opens the second hat. Called after the player has watched the video.</summary>
    public bool OpenExtra(Hat hat) => CanOpenExtra && Lift(hat);

    bool Lift(Hat hat)
    {
        if (hat.IsOpen) return false;
        hat.IsOpen = hat.IsTaken = true;
        Opened++;
        if (hat.Item is { } item) Give(item);
        if (CanOpenExtra) return true;
        foreach (var other in hats) other.IsOpen = true;
        return true;
    }

    /// <summary>With a certain mastery the player gets the items under all hats, including another copy of those already taken.</summary>
    protected override void OnClose()
    {
        if (!Battle.battleEvent.CheckHasEventAttribute(AttributeType.Mas_AllHats)) return;
        foreach (var hat in hats)
        {
            if (hat.Item is { } item) Give(item);
            hat.IsTaken = true;
        }
    }
}
