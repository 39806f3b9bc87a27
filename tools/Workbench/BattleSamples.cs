/*
 * Fills the battle popups with fixed values, so that they can be looked at without playing.
 * Loading and the end popups first go through Prepare, which puts a new account and a chosen
 * chapter into the current world, while the tooltip is built from an item alone. Victory and
 * Defeat differ just in the result they hand to End.
 */
using System.Numerics;
using WindingKeep.Account;
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Network;

namespace WindingKeep.Workbench;

/// <summary>What the popups of a battle show when there is a lot to show.</summary>
static class BattleSamples
{
    /// <summary>
    /// Counted from 0, so 2 is the third chapter.
    /// </summary>
    const int Chapter = 2;

    static readonly GeneralReward reward = new() { ["Gold"] = 760, ["Gem"] = 20, ["Card_Hydra"] = 4, ["MasteryExp_Magic"] = 70 };

    /// <summary>A battle of the third chapter that is ready, but not shown.</summary>
    static void Prepare()
    {
        var world = World.Current;
        var battle = WindingKeepGame.CreateServices(world);
        var client = GameClient.Instance!;
        client.UInfo = NewAccount.Create(1, TimeUtils.Now);
        client.ChangeCurrentChapter(Chapter);
        battle.EnableMainGame();
        BattleUserInfor.Instance!.LoadBattleUInfor();
    }

    public static void Loading()
    {
        Prepare();
        // The scene gets an empty action, so entering it starts no battle behind the popup.
        World.Current.DefineScene(WindingKeepGame.BattleScene, static () => { });
        PopupLoadingBattle.Creat(WindingKeepGame.BattleScene, (int)BattleMode.Normal);
    }

    public static void Victory() => End(ResultBattle.WIN);

    public static void Defeat() => End(ResultBattle.LOSE);

    public static void Result()
    {
        // Victory has to come first, because it creates the popup whose Instance is used next.
        Victory();
        PopupEndGame.Instance!.ShowResult();
    }

    static void End(ResultBattle result)
    {
        Prepare();
        PopupEndGame.Creat(new ResultInfor(result, 12, 8, Chapter, 0), reward, BattleMode.Normal);
    }

    public static void Tooltip()
    {
        var item = new CompleteItemInfor();
        item.SetStats(new ItemType(ITEMTYPE.item_atk, 4, [new(AdditionalSkill.Stun, 2), new(AdditionalSkill.CrossAtk, 1), new(AdditionalSkill.IceAtk, 3)]));
        PopupItemTooltip.Create(item, new Vector2(226, 300));
    }
}
