/*
 * Checks the records of clans and the side modes of a new player: who can still take a gift, how
 * trophies add up and what survives the way through JSON.
 */
namespace WindingKeep.Tests;

public class RecordsSocialTests
{
    [Fact]
    public void Gifts_of_the_clan_run_out_and_remember_who_took_one()
    {
        var message = new ClanChatData { RewardData = new ChatRewardData(new() { ["Gem"] = 5 }) };
        Assert.True(message.CheckHaveReward());
        Assert.False(message.RewardData.IsClaimed(7));
        (message.RewardData.Claimed, message.RewardData.ListGIDClaimed) = (50, [7]);
        Assert.True(message.RewardData.IsClaimed(7) && !message.CheckHaveReward());
        // A record without a list of claimers must answer too. An attempt without a reward, as
        // below, is nothing to take.
        Assert.False(new ChatRewardData().IsClaimed(7));
        Assert.False(new ClanChatData { RewardData = new ChatRewardData { Attempt = 1 } }.CheckHaveReward());
    }

    [Fact]
    public void A_clan_travels_with_its_members_and_the_account_part_that_changed()
    {
        var clan = new ClanData { ClanID = 1L << 40, recruitType = RecruitType.PrivateJoin, requestGID = [9] };
        clan.SetTrophy("7", 40);
        clan.SetTrophy("8", 2);
        // Replaces the 40 set before, so the sum is 50 + 2 = 52.
        clan.SetTrophy("7", 50);
        // ClanID is 2^40, which shows that ids of more than 32 bits survive the way.
        var answer = Json.Copy(new JoinClanRespone { clanData = clan, UInfo = new UserInfo { userClanData = new UserClanData { clanID = clan.ClanID } } });
        Assert.Equal((1L << 40, RecruitType.PrivateJoin, 52), (answer.clanData!.ClanID, answer.clanData.recruitType, answer.clanData.TrophyCount()));
        Assert.Equal((1L << 40, null), (answer.UInfo!.userClanData!.clanID, answer.UInfo.gamer));
        Assert.StartsWith("""{"GID":7,"token":"",""", Json.Write(new KickRequest { GID = 7, userGid = 8 }));
    }

    [Fact]
    public void A_new_player_has_every_try_of_the_side_modes()
    {
        using var world = GameWorlds.Make().Entered();
        var modes = UserInfo.SetDefaultModePhuData();
        Assert.Contains("RockBuilder", modes.Select(mode => mode.modePhuName));
        // numPlay counts the tries used, so 0 leaves all of them.
        Assert.All(modes, mode => Assert.Equal((0, false, false), (mode.numPlay, mode.canUnlock, mode.payPlay)));
    }
}
