using System.Numerics;

namespace WindingKeep.Units;

public partial class BotController
{
    /// <summary>Brings another enemy onto the board; none when there is no such kind.</summary>
    protected BotController? SpawnBot(string kind, float hp, float speed, Vector3 place)
    {
        if (World.Resources.Find<Template>("Prefabs/Bot/" + kind) is not { } template) return null;
        var made = SimplePool.Spawn(template, place).Get<BotController>()!;
        made.AssignBattlefield(battlefield);
        made.SetStats(new BotStatInitInfor(hp, speed, kind, startGate));
        BattleController.Instance?.OnSpawnedBotNotInGate(made, hp, speed, kind, startGate, battlefield.GetLocalPosFromWorldPos(place), battlefield);
        return made;
    }
}
