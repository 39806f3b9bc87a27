namespace WindingKeep.Places;

/// <summary>
/// One of the places of the menu. It fills its page in front of the scenery, and reads the account anew after each answer of the
/// server. The tab bar covers its lowest <see cref="Below"/> units, the bar with the money its uppermost <see cref="Above"/>.
/// </summary>
public abstract class MenuPlace : NetworkDataSync
{
    public const float Above = 128, Below = 180;

    /// <summary>Called when the player is on the way here, to update what may have changed.</summary>
    public virtual void OnPanelSelected() { }

    /// <summary>Called when the player has gone to another place.</summary>
    public virtual void OnPanelLeft() { }

    /// <summary>The button that the player uses most in this place. Null if there is none.</summary>
    public virtual KitButton? MainButton => null;

    /// <summary>Closes what is open here, for the back key. Returns false when nothing was, so that the key leads home.</summary>
    public virtual bool PutAway() => false;
}

/// <summary>How a place appears in the menu. Opens is the feature that unlocks it, null for a place that is always open.</summary>
public sealed record PlaceInMenu(string Icon, string Name, string Scenery, Func<SceneObject, MenuPlace> Make, EventModeType? Opens = null);

public static class ClosedPlaces
{
    /// <summary>Adds a large lock with the reason to the middle of a place that is still closed.</summary>
    public static SceneObject AddClosed(this SceneObject place, string why)
    {
        var note = place.AddBox("Closed", 140, 740, 800, 340);
        note.AddFilledFrame("plate", Tint.Night, 1.6f);
        note.AddIcon("Lock", 400, 130, 180);
        note.AddText(why, 50, 226, 700, 96, Letters.Bright(42), wraps: true);
        return note;
    }
}
