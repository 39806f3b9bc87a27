namespace WindingKeep.Places;

/// <summary>
/// One of the places of the menu. It fills its page, upon the scenery, and reads the account anew after each answer of the server.
/// The lowest <see cref="Below"/> are covered by the tab bar, the uppermost <see cref="Above"/> by the bar with the money.
/// </summary>
public abstract class MenuPlace : NetworkDataSync
{
    public const float Above = 128, Below = 180;

    /// <summary>The player is on the way here: what is shown should be true by now.</summary>
    public virtual void OnPanelSelected() { }

    /// <summary>The player has gone elsewhere.</summary>
    public virtual void OnPanelLeft() { }

    /// <summary>What one comes here for most of the time.</summary>
    public virtual KitButton? MainButton => null;

    /// <summary>The back key closes what is open here before it leads home. False when nothing was.</summary>
    public virtual bool PutAway() => false;
}

/// <summary>How a place stands in the menu. One that opens with progress names the feature that it belongs to.</summary>
public sealed record PlaceInMenu(string Icon, string Name, string Scenery, Func<SceneObject, MenuPlace> Make, EventModeType? Opens = null);

public static class ClosedPlaces
{
    /// <summary>The large lock in the middle of a place that is still closed.</summary>
    public static SceneObject AddClosed(this SceneObject place, string why)
    {
        var note = place.AddBox("Closed", 140, 740, 800, 340);
        note.AddFilledFrame("plate", Tint.Night, 1.6f);
        note.AddIcon("Lock", 400, 130, 180);
        note.AddText(why, 50, 226, 700, 96, Letters.Bright(42), wraps: true);
        return note;
    }
}
