namespace WindingKeep.Units;

/// <summary>The names of a tower's sounds. They are put together once, not for every shot.</summary>
public sealed record TowerSounds(string Shoot, string SkillShoot, string Impact, string SkillImpact)
{
    public static TowerSounds Of(string tower) => tower switch
    {
        "Solar" or "Pirate" => new(tower + "_normal_shoot", tower + "_active_shoot", tower + "_normal_impact", tower + "_active_impact"),
        "Stormeye" => new(tower + "_normal_shoot", tower + "_active_shoot", tower + "_impact", tower + "_impact"),
        "FocusFire" => new(tower + "_shoot", tower + "_skill", tower + "_impact", tower + "_impact"),
        "Wukong" => new(tower + "_shoot", tower + "_shoot_heavy", tower + "_impact", tower + "_impact"),
        // Its fire is heard only where it burns.
        "Blaze" => new("", "", tower + "_impact", tower + "_impact"),
        _ => new(tower + "_shoot", tower + "_shoot", tower + "_impact", tower + "_impact"),
    };
}
