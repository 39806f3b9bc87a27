namespace Tarvik.UI;

/// <summary>Plays a sound when its object is pressed, unless it is disabled.</summary>
public sealed class SelectableSound : Component, IPointerClick
{
    public string sound { get; set; } = "button_click";

    public void OnPointerClick(PointerEvent pointer)
    {
        if (sound.Length == 0 || Object.Get<Selectable>() is { Interactable: false }) return;
        if (GUIManager.Instance is null or { SoundEnable: true }) QuarnTools.PlaySound(sound);
    }
}
