/*
 * Checks the profile popup and the choice of name, along with the flag proposed from the system's
 * locale. The popups are created directly and given hand-made board entries, and the tests then
 * read the texts that appear on them. Finger.Read yields separate texts, so an expected text has
 * to match a whole entry and not a part of one.
 */
namespace WindingKeep.Tests;

public sealed class ProfileTests : MenuFixture
{
    /// <summary>
    /// RegionOf takes the region out of the locale in either case of letters, and GetSpriteIdx
    /// turns it into an index of Flags.All. A locale without a region, or with an unknown one, ends
    /// at the flag "Keep".
    /// </summary>
    [Theory]
    [InlineData("de_DE.UTF-8", "DE")]
    [InlineData("en-us", "US")]
    [InlineData("vi", "Keep")]
    [InlineData("C.UTF-8", "Keep")]
    [InlineData("xx_XX", "Keep")]
    public void The_first_flag_is_that_of_the_players_home(string system, string flag) => Assert.Equal(flag, Flags.All[Flags.GetSpriteIdx(SystemLanguage.RegionOf(system))]);

    /// <summary>Only the leader decides, and not about themselves.</summary>
    [Theory]
    [InlineData(1, 2, "Send ‹b>Kestrel away?")]
    [InlineData(3, 2, "Only a leader can send others away")]
    [InlineData(1, 1, "Only a leader can send others away")]
    public void A_leader_is_asked_before_a_member_goes(long owner, long member, string answer)
    {
        // The player is member 1, so the rows are a leader with another member, a member who
        // doesn't lead, and a leader looking at themselves.
        GameClient.Instance!.UInfo.GID = 1;
        // The name carries markup on purpose. The expected question has another opening bracket,
        // so the name can't act as a tag.
        var popup = PopupProfile.Create(member, new ClanData { OwnerGID = owner }, new LeaderBoardTrophyData { GID = member, Name = "<b>Kestrel" });
        Assert.Equal(member != owner, Finger.Find("Kick") is not null);
        // Called directly, because the button is missing when the member is the owner.
        popup.OnPressKick();
        Assert.Contains(answer, Finger.Read(PopupManager.instance!.activePopups[^1].Object));
    }

    /// <summary>Name and flag may be known from only one of the boards.</summary>
    [Theory]
    [InlineData("Rosalind", "Kestrel", "Rosalind", 30)]
    [InlineData("", "Kestrel", "Kestrel", 30)]
    [InlineData(null, "Kestrel", "Kestrel", 0)]
    [InlineData("Rosalind", null, "Rosalind", 30)]
    public void A_profile_is_put_together_from_both_boards(string? onTrophies, string? onHits, string name, int trophies)
    {
        var popup = PopupProfile.Create(2);
        // A null entry means that the board doesn't know the player. The name on the trophy board
        // wins unless it is null or empty, while the trophies come from that board alone.
        popup.ShowUserProFile(onTrophies is null ? null : new LeaderBoardTrophyData { Name = onTrophies, Trophy = 30, highestTrophy = 90 },
            onHits is null ? null : new LeaderBoardCritData { Name = onHits, critDMG = 150.4f }, null, null);
        var words = Finger.Read(popup.Object);
        Assert.Contains(name, words);
        Assert.Contains(trophies.ToString(), words);
        Assert.Equal(onTrophies is not null, words.Contains(Localization.Format("PopupProfile_Best", 90)));
        // 150.4 is shown without decimals, and "0%" can't be mistaken for the end of "150%".
        Assert.Contains(onHits is null ? "0%" : "150%", words);
        Assert.DoesNotContain(Localization.Get("PopupProfile_NoData"), words);
    }

    /// <summary>No board has the critical rate of other players. The profile must hide it rather than show 0 %.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void A_profile_tells_nothing_that_is_not_known(long player, bool isKnown)
    {
        // The talent gives the account a rate above zero, without which the row of the other
        // player would prove little.
        var account = GameClient.Instance!.UInfo;
        (account.GID, account.talentData) = (1, new TalentData { talentInfos = [new TalentInfo { codeName = "CritRATE", currentLv = 3 }] });
        var popup = PopupProfile.Create(player);
        popup.ShowUserProFile(new LeaderBoardTrophyData { Name = "Rosalind" }, null, null, null);
        Assert.True(account.GetCritRate() > 0);
        Assert.Equal(isKnown, Finger.Read(popup.Object).Contains($"{account.GetCritRate():0.##}%"));
        Assert.Equal(isKnown, Finger.Read(popup.Object).Contains(Localization.Get("PopupProfile_CritRate")));
    }

    /// <summary>A refused name is shaken, and the second press can come while it still moves.</summary>
    [Fact]
    public void A_name_that_is_refused_twice_stays_in_its_place()
    {
        var popup = PopupChooseYourName.Create();
        // The popup must have come to rest, or the place noted below would be one from its way in.
        Run(0.6);
        var field = popup.Object.GetInChildren<InputField>()!;
        var place = field.Object.Position;
        field.Text = "Mira Hill";
        popup.OnBtnLoginClick();
        // Stops in the middle of the shake. If the second press took the displaced position for
        // the resting one, the field would end up beside its place.
        Run(0.1);
        Assert.NotEqual(place, field.Object.Position);
        popup.OnBtnLoginClick();
        Run(1);
        Assert.Equal(place, field.Object.Position);
    }
}
