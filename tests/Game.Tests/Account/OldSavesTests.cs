/*
 * Checks that saves and waiting requests kept in the settings can be read back, and that a request
 * can then be given the current token and account id. The texts are chosen to catch careless
 * replacing and logging.
 */
namespace WindingKeep.Tests;

/// <summary>Data that games saved before there was a server.</summary>
public sealed class OldSavesTests
{
    [Fact]
    public void An_old_save_can_be_read_without_telling_anybody_its_secret_or_touching_the_account()
    {
        // The name contains text that looks like a token, the token contains an escaped quote, and
        // GIDs begins like GID. Only the real token and GID may change, and the rest must stay as
        // it is, spaces included.
        const string Request = """{"name":"\"token\":\"of a friend\"","token":"se\"cret","GID": 3,"GIDs":[4]}""";
        using var world = GameWorlds.Make().Entered();
        var said = new List<string>();
        world.Log.Written += (_, text) => said.Add(text);
        UserInfo.Current = new UserInfo { GID = 12 };
        Assert.Equal((null, 0), (SaveManager.LoadUserData(), SaveManager.LoadRequestQueue().Count));

        world.Settings.Set(PlayePrefKey.userInforDataKey, SaveData.Write(new UserInfo { GID = 7 }));
        world.Settings.Set(PlayePrefKey.requestDataKey, RequestSaveData.Write([new() { functionName = "RequestStart", requestData = Request }]));
        // Reading the save returns account 7 but leaves 12 as the current one.
        Assert.Equal((7, 12), (SaveManager.LoadUserData()!.GID, UserInfo.Current.GID));
        Assert.True(SaveManager.LoadRequestQueue().TryDequeue(out var kept));
        Assert.Equal(Request, kept!.requestData);
        // The new token holds $1, which a replacement pattern would take for a group, and a quote,
        // which has to be escaped in the result.
        Assert.Equal("""{"name":"\"token\":\"of a friend\"","token":"$1\"new","GID": 12,"GIDs":[4]}""", RequestQueue.UpdateTokenInRequestData(kept.requestData, "$1\"new"));
        Assert.DoesNotContain(said, static text => text.Contains("cret", StringComparison.Ordinal));

        // A save that is cut off counts as no save and does not throw.
        world.Settings.Set(PlayePrefKey.userInforDataKey, "{");
        Assert.Null(SaveManager.LoadUserData());
    }
}
