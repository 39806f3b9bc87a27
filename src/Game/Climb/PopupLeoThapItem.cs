/*
 * Draws one row of a ranking for both the running climb and its final result. Create lays out
 * empty labels and SetStats fills them, so a row can be refilled as often as the ranking changes.
 * The static helpers for wave and damage also serve the podium, which keeps both displays alike.
 */
namespace WindingKeep.Climb;

/// <summary>A place in the group's ranking and the player who holds it.</summary>
public sealed class PopupLeoThapItem : Component
{
    public const float Height = 92, Step = 100;
    /// <summary>
    /// The last places of their zones: 1 to 3 rise, 4 to 7 stay, and those from 8 on fall.
    /// </summary>
    internal const int Rising = 3, Staying = 7;
    const int HighestWave = 17;
    const float ResultWidth = 360;

    PlaceMark place = null!;
    Label textName = null!, textWave = null!, textDamage = null!;

    public int rank { get; private set; }

    internal static PopupLeoThapItem Create(SceneObject parent, float left, float top, float width)
    {
        var row = parent.AddRow(left, top, width, Height, corners: 0.8f);
        var item = row.Add<PopupLeoThapItem>();
        item.place = row.AddPlace(0, 62, Height / 2 - 4, 72);
        item.textName = row.AddText("", 120, -2, width - 500, Height - 4, Letters.Strong() with { IsPlain = true });
        item.textWave = row.AddText("", width - ResultWidth - 30, 4, ResultWidth, 44, Letters.Strong(36, TextAlign.End));
        item.textDamage = row.AddText("", width - ResultWidth - 30, 42, ResultWidth, 42, Letters.Soft(32, TextAlign.End));
        return item;
    }

    /// <summary>Shows a place. The player is null when nobody holds it yet.</summary>
    public void SetStats(UserLeoThapData? user, int index)
    {
        // PopupLeoThap reads the rank to delay the row's entrance.
        rank = index;
        Object.Name = "Climber" + index.ToString();
        place.Show(index);
        // The player's own colour goes before the gold of the first place, so they find themselves
        // even when leading.
        Object.Paint(IsPlayer(user) ? Tint.Blue : index == 1 ? Tint.Gold : Tint.Plain);
        (textName.Text, textWave.Text, textDamage.Text) = user is null ? ("---", "", "") : (user.displayName, WaveOf(user), DamageOf(user));
    }

    internal static bool IsPlayer(UserLeoThapData? user) => user is not null && user.GID == UserInfo.Current.GID;

    /// <summary>
    /// Shows the wave reached, which is one more than those cleared: 0 cleared gives 1, and 16 as
    /// well as 17 give 17.
    /// </summary>
    internal static string WaveOf(UserLeoThapData user) => Localization.Format("WaveLeoThap", Math.Clamp(user.numWaveCleard + 1, 0, HighestWave));

    internal static string DamageOf(UserLeoThapData user) => Localization.Format("DmgLeoThap", ConfigManager.RoundDMGNumberToInt(user.dmgInFinalWave));
}
