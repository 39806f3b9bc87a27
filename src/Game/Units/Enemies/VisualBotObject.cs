namespace WindingKeep.Units;

/// <summary>What a part of an enemy's look belongs to.</summary>
public enum VisualBot { ActivateSkill, Aura }

/// <summary>A part that comes and goes. It may be a circle that shows how far something of the enemy reaches.</summary>
public readonly record struct VisualBotObject(VisualBot type, SceneObject obj, BotAttributeType range = BotAttributeType.NONE)
{
    /// <summary>An aura is always there, a skill only while it lasts.</summary>
    public bool enableState => type == VisualBot.Aura;
}
