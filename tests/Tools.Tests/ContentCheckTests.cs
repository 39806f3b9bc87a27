/*
 * Checks the content check itself: it must find nothing wrong in the content of the game, and must
 * name the file and entry of each damage done on purpose. A damage is an edit of one parsed table,
 * which is written back under its own name before ContentCheck.Find looks at the whole content
 * again. Tables that can't be read at all are tested apart, because they end the check.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using WindingKeep.Workbench.Checks;

namespace WindingKeep.Tests;

public class ContentCheckTests
{
    /// <summary>
    /// Blocks (2, 7) and (1, 6), the cells beside the gate at (1, 7), so that no way to the base is
    /// left.
    /// </summary>
    const string RocksAroundTheGate = """{ "type": 5, "pos": [{ "x": 2, "y": 7 }, { "x": 1, "y": 6 }] }""";

    /// <summary>
    /// The parser throws on comments and trailing commas by default, and the tables may hold both.
    /// </summary>
    static readonly JsonDocumentOptions withComments = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    [Fact]
    public void The_content_of_the_game_is_whole()
    {
        var wrong = ContentCheck.Find(GameContent.Shared);
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Theory]
    [MemberData(nameof(Damages))]
    public void Each_kind_of_damage_is_named_with_its_file_and_entry(string file, Action<JsonNode> damage, string problem)
    {
        // Loads a copy of its own, because a damaged table in the shared content would spoil the
        // other tests.
        var content = GameContent.Load(ContentFolder.Path);
        var table = JsonNode.Parse(content.Find<TextAsset>(file)!.Bytes, documentOptions: withComments)!;
        damage(table);
        content.Add(file, new TextAsset(file, Encoding.UTF8.GetBytes(table.ToJsonString())));
        Assert.Contains(problem, ContentCheck.Find(content));
    }

    /// <summary>
    /// Each row holds a table, its damage and a part of the expected message. Waves are counted
    /// from one in messages but from zero here, so Wave(t, 4) is reported as wave 5, while
    /// chapterBoards[1] is chapter 1.
    /// </summary>
    public static TheoryData<string, Action<JsonNode>, string> Damages => new()
    {
        { "Configs/TowerConfig", t => Remove(Named(t["towerConfigInfos"]!, "Slow")["towerAttributes"]!, "attributeType", 5), "TowerConfig Slow: Slow is missing" },
        { "Configs/TowerConfig", t => Named(t["towerConfigInfos"]!, "Slow")["towerName"] = "Nameless", "TowerConfig Slow: no text Nameless in Vietnamese" },
        { "Configs/BotConfigs", t => Remove(Named(t["botConfigs"]!, "Necromancer")["attributes"]!, "attributesType", 10), "BotConfigs Necromancer: maxBotsSpawn is missing" },
        { "Configs/BattleGround", t => t["chapterBoards"]![1]!["boardInfors"]!.AsArray().Insert(0, JsonNode.Parse(RocksAroundTheGate)),
            "BattleGround chapter 1: the gate at (1, 7) has no way to the base" },
        { "Configs/BattleGround", t => t["camInfors"]!.AsArray().Clear(), "BattleGround chapter 0: no camera for its size (10, 7)" },
        { "Configs/Chapters/Chapter_2_Config", t => Wave(t, 4)["stageNum"] = 9, "Chapters/Chapter_2_Config: wave 5 has the number 9" },
        { "Configs/Chapters/Chapter_2_Config", t => Wave(t, 4)["botGateInfors"]![0]!["codeName"] = "Nobody", "Chapters/Chapter_2_Config wave 5: no enemy Nobody" },
        { "Configs/Chapters/Chapter_2_Config", t => Wave(t, 4)["botGateInfors"]![0]!["type"] = 2, "Chapters/Chapter_2_Config wave 5: the board has no GATE3" },
        { "Configs/otherConfig", t => t["DeckDefault"]![0] = "Catapult", "otherConfig DeckDefault: no tower Catapult" },
        { "Configs/LeoThapConfig", t => t["mapRandom"]![0]!["listBossRandom"]![0] = "Dragon", "LeoThapConfig map 0: no enemy Dragon" },
        { "Configs/LeoThapConfig", t => t["lockJoinTime"] = 72, "LeoThapConfig: nobody could ever join a climb" },
        { "Configs/LoginRewardConfig", t => t["rewards"]![0]!["Card_Catapult"] = 1, "LoginRewardConfig: unknown reward Card_Catapult" },
        { "Configs/ItemConfig", t => t["items"]![0]!["sprite"] = "nothing", "ItemConfig item_atk 1: no picture icons/nothing" },
        { "Sounds/towers", t => t.AsObject().Remove("Magic_shoot"), "TowerConfig Magic: no sound Magic_shoot" },
        { "Sounds/enemies", t => t.AsObject().Remove("Mabu_skill"), "BotConfigs Mabu: no sound Mabu_skill" },
    };

    [Theory]
    [InlineData("", "The table ItemConfig is missing")]
    [InlineData("{ \"items\": 5 }", "The table ItemConfig cannot be read")]
    [InlineData("null", "The table ItemConfig cannot be read")]
    public void A_table_that_cannot_be_read_ends_the_check_with_its_name(string text, string problem)
    {
        var content = GameContent.Load(ContentFolder.Path);
        content.Add("Configs/ItemConfig", new TextAsset("ItemConfig", Encoding.UTF8.GetBytes(text)));
        // One problem and no more: the check must stop at the table instead of adding errors that
        // only follow from its absence.
        Assert.StartsWith(problem, Assert.Single(ContentCheck.Find(content)));
    }

    static JsonNode Named(JsonNode list, string codeName) => list.AsArray().Single(entry => (string?)entry!["codeName"] == codeName)!;

    static JsonNode Wave(JsonNode chapter, int index) => chapter["allWaveInfor"]!["waveInfors"]![index]!;

    /// <summary>
    /// Exactly one entry must go. If the table changes and the damage no longer hits anything, the
    /// test fails here and not with a puzzling missing message.
    /// </summary>
    static void Remove(JsonNode list, string key, int value) => Assert.Equal(1, list.AsArray().RemoveAll(entry => (int)entry![key]! == value));
}
