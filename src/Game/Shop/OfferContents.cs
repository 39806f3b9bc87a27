namespace WindingKeep.Shop;

/// <summary>Lists the contents of a package.</summary>
public static class OfferContents
{
    /// <summary>
    /// The contents as tiles. Codes without a picture are left out, as only the server understands them. Negative gold is a multiple
    /// of what the player's chapter pays.
    /// </summary>
    public static List<Prize> Of(GeneralReward contents) =>
    [
        .. from thing in contents
           let picture = RewardPictures.PictureOf(thing.Key)
           where picture.Length > 0 && thing.Value != 0
           select new Prize(picture, ConfigManager.RoundNumberToInt(thing.Key == RewardChung.GOLD ? UserInfo.Current.GetTotalGoldRewardByBaseVal(thing.Value) : thing.Value),
               RewardPictures.ColourOf(thing.Key)),
    ];
}
