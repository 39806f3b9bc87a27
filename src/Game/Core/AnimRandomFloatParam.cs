namespace WindingKeep.Core;

/// <summary>Each time its figure begins a clip, one of the figure's numbers is drawn anew, so that equal figures differ.</summary>
public sealed class AnimRandomFloatParam : Component
{
    Figure? figure;
    bool isPlaying;

    /// <summary>The clip that is waited for.</summary>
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
