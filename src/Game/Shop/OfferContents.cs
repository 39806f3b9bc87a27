namespace WindingKeep.Shop;

/// <summary>What is in a package, thing after thing.</summary>
public static class OfferContents
{
    /// <summary>What only the server understands has no picture and is left out. Negative gold is so many times what the player's chapter pays.</summary>
    public static List<Prize> Of(GeneralReward contents) =>
    [
        .. from thing in contents
           let picture = RewardPictures.PictureOf(thing.Key)
           where picture.Length > 0 && thing.Value != 0
           select new Prize(picture, ConfigManager.RoundNumberToInt(thing.Key == RewardChung.GOLD ? UserInfo.Current.GetTotalGoldRewardByBaseVal(thing.Value) : thing.Value),
               RewardPictures.ColourOf(thing.Key)),
    ];
}
