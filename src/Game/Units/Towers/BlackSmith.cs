namespace WindingKeep.Units;

/// <summary>May forge an item when it is merged.</summary>
public sealed class BlackSmith : CommonTower, IForgesItems
{
    public void ActiveSkillSpecial(bool isSucceess, ItemType? item)
    {
        Figure?.SetTrigger("crafting");
        if (isSucceess) World.Sounds.Play("BlackSmith_forge");
    }
}
