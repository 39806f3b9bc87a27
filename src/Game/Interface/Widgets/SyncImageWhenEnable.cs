namespace Tarvik.UI;

/// <summary>Copies the picture of another image when it becomes active. It doesn't follow later changes.</summary>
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
