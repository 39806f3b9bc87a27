/*
 * Numbers unit and tower effects separately, so one number can mean two effects.
 */
namespace WindingKeep.Tables;

public static class ENetUnitEFFType
{
    public const int SLOW = 1, WEAKEN = 2, STUN = 3, JELLY_SPLIT = 4;
}

public static class ENetTowerEFFType
{
    public const int VANISH = 1, UNVANISH = 2, FROZEN = 3, FROZEN_BY_TURN = 4;
}
