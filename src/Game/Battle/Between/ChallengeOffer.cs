namespace WindingKeep.Battle;

/// <summary>Items in exchange for a harder next wave or for a life.</summary>
public sealed class ChallengeOffer(EventInforInBattle planned) : BattleOffer(planned)
{
    const int FirstValue = 0, SecondValue = 1, Gate = 2;

    bool isAccepted;

    public IReadOnlyList<ItemType> Items => PlannedItems;
    /// <summary>Code name of the boss that joins the next wave. Null for other challenges.</summary>
    public string? BossName => Kind == EventTypeNum.BossChallenge ? Planned.required?.codename : null;

    /// <summary>True when accepting costs nothing, because the last life is never taken.</summary>
    public bool IsFree => Kind == EventTypeNum.BaseHPChallenge && Battle.bloodController.CurrentBlood < 2;

    public void Accept()
    {
        if (IsClosed) return;
        isAccepted = true;
        Close();
    }

    protected override void OnClose()
    {
        if (!isAccepted) return;
        foreach (var item in PlannedItems) Give(item);
        if (Kind == EventTypeNum.BaseHPChallenge)
        {
            if (!IsFree) Battle.DecreaseBlood(1);
        }
        else if (HarderWave() is { } wave) Battle._waveController.SetWaveInfor(wave);
    }

    float Value(int place) => Planned.required?._params.ElementAtOrDefault(place)?.Tvalue ?? 0;

    WaveInfor? HarderWave()
    {
        var isBoss = Kind == EventTypeNum.BossChallenge;
        if (Battle._waveController.CloneNextWaveInfor(isBoss ? 1 : 0) is not { } wave || wave.Groups.FirstOrDefault() is not { } first) return null;
        if (isBoss)
        {
            wave.botGateInfors![^1] = Boss(wave, first);
            return wave;
        }
        foreach (var group in wave.Groups)
        {
            group.specialType = Kind == EventTypeNum.MobSpeedChallenge ? BotSpecialType.Speed : BotSpecialType.Hp;
            (group.ratio, group.specialBotPer) = (Value(FirstValue), Value(SecondValue));
        }
        return wave;
    }

    BotGateInfor? Boss(WaveInfor wave, BotGateInfor first)
    {
        var name = BossName;
        if (ConfigManager.botConfigs.FindBotConfig(name) is not { } design)
        {
            Battle.World.Log.Error($"There is no enemy {name}");
            return null;
        }
        var gate = (BLOCKTYPE)(int)Value(Gate);
        return new BotGateInfor
        {
            codeName = name,
            type = wave.CheckHasWaveStartFromGate(gate) ? gate : first.type,
            maxhp = Value(FirstValue) * design.GetValueAttribute(BotAttributeType.baseHP),
            speed = Value(SecondValue) * design.GetValueAttribute(BotAttributeType.baseSpeed),
            num = 1,
            delayBetweenBot = first.delayBetweenBot,
        };
    }
}
