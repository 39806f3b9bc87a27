namespace WindingKeep.Battle;

/// <summary>Hears of every change on the player's board, and tells the opponent in a duel.</summary>
public interface IBoardWitness
{
    void Blood(int lives, int most);
    void BuffCell(BuffBlock cell);

    void Put(TowerController tower, BlockController cell);
    void Up(int id, BlockController cell, int level);
    void Merge(int id, BlockController from, BlockController to, int level, List<CompleteItemInfor> items);
    void Swap(BlockController a, BlockController b);
    void Move(BlockController from, BlockController to);
    void Items(TowerController tower, List<CompleteItemInfor> items);
    void Shuffle(List<int> first, List<int> second);
    void Towers(int effect, IReadOnlyList<TowerController> towers, int? waves = null, float? seconds = null);

    void Spawn(int id, float hp, float speed, string name, BLOCKTYPE gate, GridPos cell);
    void Spawn(BotController bot, float hp, float speed, string name, BLOCKTYPE gate, Vector3 place);
    void Kill(BotController bot, float delay, bool reachedEnd);
    void Skill(SkillBoss boss);
    void Walk(BotController bot);
    /// <summary>The enemy has changed its direction or speed.</summary>
    void Turn(BotController bot);
    void Effect(BotController bot, int effect, float percent, float most, float seconds);
    void Stun(BotController bot, float seconds, bool fromTower);
    void Split(JellyFish jelly);
}
