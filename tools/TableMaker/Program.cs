using WindingKeep.TableMaker;

// Writes the tables whose many rows follow a few rules. otherConfig.json and AssetBundlesCfg.json are written by hand.
var folder = args.Length > 0 ? args[0] : "content/Configs";
if (!Directory.Exists(folder))
{
    Console.Error.WriteLine($"Run me from the project's folder, or name the folder of the tables: {folder} is not there.");
    return 1;
}
(string Name, object Table)[] tables =
[
    ("TowerConfig", Towers.Table), ("AttributeConfig", AttributeTexts.Table), ("TalentConfig", Growth.Talents), ("HeroSkins", Growth.Skins),
    ("UserConfig", Growth.Levels), ("BotConfigs", Enemies.Table), ("ItemConfig", Items.Table), ("BattleGround", Boards.Table),
    ("TutorialConfig", Chapters.Tutorial), ("EventConfig", BattleEvents.Offers), ("BattleEventConfig", BattleEvents.Slots),
    ("ModPhu", SideModes.Table), ("LeoThapConfig", Climb.Table), ("PvPConfig", Duels.Table), ("ShopConfig", Shop.Table), ("cashShop", Shop.Offers),
    ("ChapterGrowthFund", Shop.GrowthFund), ("AfkRewardConfig", Shop.Idle), ("ItemTier", Shop.Tiers), ("NhiemVuConfig", Quests.Table),
    ("LoginAchievementConfig", Quests.FirstDays), ("LoginRewardConfig", Quests.Logins), ("RequireUnlockEventMode", Openings.Features),
    ("RequireUnlockModPhu", Openings.SideModes), ("TrophyConfig", Duels.Trophies), ("LeaderBoardConfig", Duels.LeaderBoard),
    ("RewardEndSeasonConfig", Duels.SeasonEnd), ("ClanConfig", Duels.Clans), ("Programme", EventCycle.Table),
];
foreach (var (name, table) in tables) TableText.Save(folder, name, table);
for (var i = 0; i < Chapters.All.Length; i++) TableText.Save(folder, $"Chapters/Chapter_{i}_Config", Chapters.All[i]);
Console.WriteLine($"{tables.Length + Chapters.All.Length} tables written to {folder}");
return 0;
