namespace WindingKeep.Server;

/// <summary>Chooses the board and the teams of a side mode.</summary>
static class SideModeBoards
{
    /// <summary>
    /// Returns the number of the next board. The boards for beginners come first, then all others, each once in every round. The two halves
    /// of a round are shuffled separately, so that no board comes twice on one day.
    /// </summary>
    /// <param name="game">How often the player has played this mode before.</param>
    public static int Choose(BattleMode mode, long gid, int game)
    {
        var (first, others) = mode == BattleMode.RockBuilder
            ? (ConfigManager.modPhuConfig.rockMods.beginers.Count, ConfigManager.modPhuConfig.rockMods.random.Count)
            : (ConfigManager.modPhuConfig.towerMods.beginers.Count, ConfigManager.modPhuConfig.towerMods.random.Count);
        if (game < first) return game;
        var (round, place) = Math.DivRem(game - first, others);
        var player = (ulong)gid * 16 + (ulong)mode;
        var boards = Enumerable.Range(first, others).ToArray();
        new RandomSource(player).Shuffle(boards);
        var chance = new RandomSource(player + ((ulong)round + 1 << 48));
        chance.Shuffle(new ArraySegment<int>(boards, 0, others / 2));
        chance.Shuffle(new ArraySegment<int>(boards, others / 2, others - others / 2));
        return boards[place];
    }

    /// <summary>Returns the teams that the board lends, with the player's own deck in the first place.</summary>
    public static TowerPack[] Teams(UserInfo account, int board)
    {
        var rushes = ConfigManager.modPhuConfig.towerMods;
        string[] own = [.. account.GetTowerInDeck(account.gamer!.currentDeck)];
        return [new TowerPack { towerNames = own, towerLevels = [.. own.Select(static _ => 1)] }, .. rushes.beginers.Concat(rushes.random).ElementAt(board).towerPacks.Skip(1)];
    }
}
