namespace Tarvik.UI;

/// <summary>Shows the same picture as another image, as it was when this one came.</summary>
public sealed class SyncImageWhenEnable : Component
{
    public Image? target { get; set; }
    public Image? myImage { get; set; }

    protected override void OnEnable()
    {
        myImage ??= Object.Get<Image>();
        if (target != null && myImage != null) myImage!.SetPicture(target!.PictureName, target.Colour);
    }
}
