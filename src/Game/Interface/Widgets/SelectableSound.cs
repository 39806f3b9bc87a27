namespace Tarvik.UI;

/// <summary>What a press sounds like. What can't be pressed is silent.</summary>
public sealed class SelectableSound : Component, IPointerClick
{
    public string sound { get; set; } = "button_click";

    public void OnPointerClick(PointerEvent pointer)
    {
        if (sound.Length == 0 || Object.Get<Selectable>() is { Interactable: false }) return;
        if (GUIManager.Instance is null or { SoundEnable: true }) QuarnTools.PlaySound(sound);
    }
}
