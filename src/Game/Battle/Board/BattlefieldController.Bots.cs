namespace WindingKeep.Battle;

public sealed partial class BattlefieldController
{
    /// <summary>The last number given to an enemy. Counting goes on from wave to wave.</summary>
    int botIDCount;

    public List<BotController> listBots { get; } = [];

    /// <summary>Adds an enemy. When <paramref name="id"/> is 0, the enemy gets the next number.</summary>
    public void AddBot(BotController bot, int id)
    {
        if (listBots.Contains(bot)) return;
        bot.ID = id > 0 ? id : ++botIDCount;
        listBots.Add(bot);
    }

    public void RemoveBot(BotController bot) => listBots.Remove(bot);

    public BotController? RemoveBotByID(int id)
    {
        var bot = GetBotByID(id);
        if (bot is not null) RemoveBot(bot);
        return bot;
    }

    public BotController? GetBotByID(int id)
    {
        for (var i = listBots.Count - 1; i >= 0; i--)
            if (IsPresent(listBots[i]) && listBots[i].ID == id) return listBots[i];
        return null;
    }

    public bool HasBotActive()
    {
        foreach (var bot in listBots)
            if (IsPresent(bot) && !bot.IsDie) return true;
        return false;
    }

    static bool IsPresent(BotController bot) => bot != null && bot.Object.ActiveInHierarchy;

    public void AllBotGetNewPath()
    {
        for (var i = listBots.Count - 1; i >= 0; i--)
        {
            if (listBots[i] == null) continue;
            listBots[i].GetNewPath();
            BattleController.Instance?.OnBotTurn(listBots[i]);
        }
    }

    /// <summary>Removes all enemies. Each one takes itself off the list, and may take others with it.</summary>
    public void DespawnAllBots()
    {
        for (var i = listBots.Count - 1; i >= 0; i--)
            if (i < listBots.Count && IsPresent(listBots[i])) listBots[i].DespawnBot(true);
    }
}
