namespace WindingKeep.Core;

/// <summary>Draws one of the figure's numbers anew each time the figure begins a certain clip, so that equal figures differ.</summary>
public sealed class AnimRandomFloatParam : Component
{
    Figure? figure;
    bool isPlaying;

    /// <summary>The clip whose beginning is waited for.</summary>
    public string state { get; set; } = "";
    public string paramName { get; set; } = "";
    public float minValue { get; set; }
    public float maxValue { get; set; }

    protected override void OnUpdate()
    {
        figure ??= Object.Get<Figure>();
        var plays = figure?.Shows(state) == true;
        if (plays && !isPlaying && paramName.Length > 0) figure!.SetFloat(paramName, World.LooksRandom.Range(minValue, maxValue));
        isPlaying = plays;
    }
}
