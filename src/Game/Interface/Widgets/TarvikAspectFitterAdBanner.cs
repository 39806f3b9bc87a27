namespace Tarvik.UI;

/// <summary>Leaves room for a banner at the lower edge, and shrinks what stands above it so that all of it stays visible.</summary>
public sealed class TarvikAspectFitterAdBanner : TarvikAspectFitter
{
    const float DotsPerUnit = 160;
    const double BetweenLooks = 1;

    static readonly Vector2 BannerSizeInDP = new(320, 50), BannerSizeInDP_Tablet = new(728, 90);

    double nextLook;

    /// <summary>True when a banner is shown to this player.</summary>
    public Func<bool> HasBanner { get; set; } = static () => false;
    public bool isTablet { get; set; }
    /// <summary>In pixels of the screen. 0 without a banner.</summary>
    public float bannerHeight { get; private set; }

    protected override void OnUpdate()
    {
        if (World.Time.RealTime < nextLook) return;
        nextLook = World.Time.RealTime + BetweenLooks;
        if (CalculateBannerHeight() != bannerHeight) UpdateRect();
    }

    public float CalculateBannerHeight()
    {
        if (!HasBanner()) return 0;
        var (screen, banner) = (World.Screen, isTablet ? BannerSizeInDP_Tablet : BannerSizeInDP);
        return MathF.Max(MathF.Round(banner.Y * screen.Size.X / banner.X), MathF.Round(banner.Y * screen.DotsPerInch / DotsPerUnit));
    }

    protected override void Fit(Rect rect)
    {
        bannerHeight = CalculateBannerHeight();
        if (aspectMode != AspectMode.FitInParent)
        {
            base.Fit(rect);
            return;
        }
        var (room, screen) = (GetParentSize() is { Y: > 0 } size ? size : Canvas.Size, World.Screen);
        var share = bannerHeight / screen.Scale / room.Y;
        var (left, wanted) = (room.Y * (1 - share), Canvas.Height * screen.SafeArea.Size.Y / screen.Size.Y);
        var scale = left < wanted ? left / wanted : 1;
        (rect.AnchorMin, rect.AnchorMax) = (new Vector2(0, share), Vector2.One);
        rect.SizeDelta = new Vector2(room.X, left) * (1 / scale - 1);
        rect.AnchoredPosition = Vector2.Zero;
        Object.LocalScale = new Vector3(scale);
    }
}
