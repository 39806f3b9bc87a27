namespace WindingKeep.Duels;

/// <summary>Creates the records with which both players begin a duel.</summary>
public static class DuelRecord
{
    /// <summary>The wave that the first of the chosen bosses leads. Each of the others leads one of the next waves.</summary>
    public const int FirstBossWave = 3;

    /// <summary>Players with fewer trophies count as beginners.</summary>
    public const int BeginnersTrophies = 100;

    const int Bosses = 3, DropLevel = 1, DropItems = 2;
    const float BeginnersTime = 15, GiftChance = 0.3f;

    /// <summary>
    /// A player and the team lent to him. Power multiplies the damage of its towers; with it the server adapts an invented rival
    /// to the player.
    /// </summary>
    public sealed record Side(PvPTrophy Player, TowerPack Team, float Power = 1);

    /// <summary>Both players get the same waves and the same board, and may send the same bosses.</summary>
    public static (PvPBattleUInfor, PvPBattleUInfor) Build(string id, Side one, Side other, RandomSource random)
    {
        var rules = ConfigManager.pvpConfig;
        var map = rules.mapRandom![random.Next(rules.mapRandom.Length)];
        var rank = ConfigManager.trophyConfig.GetRankIdxFromTrophy(Math.Min(one.Player.Trophy, other.Player.Trophy));
        var isNew = Math.Min(one.Player.Trophy, other.Player.Trophy) < BeginnersTrophies;
        var bosses = Choose(rules.bosses!, rank, random);
        var shared = Json.Write(new PvPBattleUInfor
        {
            id = id,
            pvpBattleID = id,
            startGold = rules.startGold,
            // Beginners need time to look around on such a board.
            timeChooseTower = rules.ChooseTowerTime + (isNew ? BeginnersTime : 0),
            pvpMap = map,
            _allWaveInfor = new AllWaveInfor { hpRatio = rules.GetHpRatioFromRankIdx(rank),
                waveInfors = [.. map.waveInfors!.Select(wave => Lead(wave, bosses.ElementAtOrDefault(wave.stageNum - FirstBossWave)?.name))] },
            bosses = bosses,
            events = [.. map.waveInfors!.SkipLast(1).Select(wave => Drop(wave.stageNum, random))],
            blessingItems = !isNew && random.Chance(GiftChance) ? Gift(random) : null,
        });
        return (For(one, other), For(other, one));

        PvPBattleUInfor For(Side me, Side opponent)
        {
            var battle = Json.Read<PvPBattleUInfor>(shared)!;
            (battle.GID, battle.myTeam, battle.enemyTeam) = (me.Player.GID, me.Player, opponent.Player);
            battle._allTowerInfors = Towers(me, map);
            return battle;
        }
    }

    /// <summary>
    /// Puts a boss at the head of a wave without making the wave stronger: he replaces the boss that the map has there, or half
    /// of the other enemies.
    /// </summary>
    static WaveInfor Lead(WaveInfor usual, string? boss)
    {
        if (boss is null) return usual;
        var wave = new WaveInfor(usual, 1);
        if (wave.Groups.FirstOrDefault(static group => group.codeName is { } name && ConfigManager.botConfigs.IsBoss(name)) is { } leader)
        {
            leader.codeName = boss;
            return wave;
        }
        var strength = wave.Groups.Sum(static group => group.num * group.maxhp) / 2;
        foreach (var group in wave.Groups) group.num = (group.num + 1) / 2;
        wave.botGateInfors![^1] = new BotGateInfor { codeName = boss, type = wave.Groups.First().type, num = 1,
            maxhp = strength, speed = ConfigManager.pvpConfig.bossSpd, ratio = 1 };
        return wave;
    }

    static EventInforInBattle Drop(int wave, RandomSource random) => new()
    {
        wave = wave,
        type = EventTypeNum.DropItemPVP,
        listItems = [.. Enumerable.Range(0, DropItems).Select(_ => Item(DropLevel, random))],
    };

    /// <summary>Returns one item of level 2 or two of level 1, which is worth the same.</summary>
    static ItemType[] Gift(RandomSource random) => random.Next(2) == 0 ? [Item(2, random)] : [Item(1, random), Item(1, random)];

    static ItemType Item(int level, RandomSource random) => new((ITEMTYPE)random.Next((int)ITEMTYPE.item_atkspd + 1), level);

    static PvPBossConfig[] Choose(PvPBossConfig[] bosses, int rank, RandomSource random)
    {
        var open = bosses.Where(b => b.minRankIdx <= rank).ToList();
        var chosen = new List<PvPBossConfig>();
        while (chosen.Count < Bosses && open.Count > 0)
        {
            var draw = random.Next(open.Sum(static b => b.randomRate));
            var boss = open.Find(b => (draw -= b.randomRate) < 0)!;
            chosen.Add(boss);
            open.Remove(boss);
        }
        return [.. chosen.OrderBy(static b => b.costSummon)];
    }

    static BattleData Towers(Side side, PvPMap map)
    {
        var cards = new UserInfo { listTower = [.. side.Team.towerNames.Select((name, i) => new TowerData { codeName = name, towerCardLevel = side.Team.towerLevels[i] })] };
        // The seed makes no difference: cards without talents light no cells.
        var data = new BattleDataBuilder(cards).Build([.. side.Team.towerNames], map.size, [.. map.boardInfors ?? []], new RandomSource(1));
        foreach (var tower in data.listTowers)
            if (tower.towerAttributesByTier.Find(static a => a.attributeType == AttributeType.BasicDamage) is { } damage)
                for (var level = 0; level < damage.value.Count; level++) damage.value[level] = (int)(damage.value[level] * side.Power);
        return data;
    }
}
