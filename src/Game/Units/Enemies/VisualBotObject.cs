namespace WindingKeep.Units;

/// <summary>What a part of an enemy's look belongs to.</summary>
public enum VisualBot { ActivateSkill, Aura }

/// <summary>
/// A part of an enemy's look that is shown only at times. With a <paramref name="range"/>, it is a shape that shows how far
/// that reaches.
/// </summary>
public readonly record struct VisualBotObject(VisualBot type, SceneObject obj, BotAttributeType range = BotAttributeType.NONE)
{
    /// <summary>Whether the part is shown from the start. An aura is always there, the part of a skill only while the skill lasts.</summary>
    public bool enableState => type == VisualBot.Aura;
}
