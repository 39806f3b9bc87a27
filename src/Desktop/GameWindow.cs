using System.Numerics;
using SDL;
using SkiaSharp;

namespace WindingKeep.Desktop;

/// <summary>A native window whose pixels are drawn by the processor.</summary>
sealed unsafe class GameWindow : IDisposable
{
    const int IconSize = 128;
    // The window leaves room for the desktop's own bars.
    const float ShareOfDesktop = 0.92f;
    // A window whose size is a multiple of this has the proportions of the canvas.
    const int UnitWidth = 9, UnitHeight = 16;
    const float DotsPerInch = 96;

    readonly SDL_Window* window;
    readonly WindowEvents events;
    SKSurface? surface;
    SDL_Surface* pixels;
    nint shownPixels;
    bool isKept;

    GameWindow(SDL_Window* window)
    {
        this.window = window;
        events = new WindowEvents(this);
    }

    public bool IsHidden => (SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)) != 0;

    /// <summary>Opens the window. Returns null when there is no display, and prints the reason.</summary>
    public static GameWindow? Open(string title)
    {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "0"u8);
        // The click that brings the window back to the front also counts as a click in the game.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return Refuse();
        var (width, height) = FirstSize();
        var window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (window is null) return Refuse();
        SDL_SetWindowMinimumSize(window, 270, 480);
        SDL_StartTextInput(window);
        return new GameWindow(window);
    }

    static GameWindow? Refuse()
    {
        Console.Error.WriteLine($"Winding Keep needs a display ({SDL_GetError()}). Start it from a desktop, or give it one with DISPLAY=:0 ./play or xvfb-run ./play.");
        return null;
    }

    static (int, int) FirstSize()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)) return (540, 960);
        var units = (int)(ShareOfDesktop * MathF.Min(room.w / (float)UnitWidth, room.h / (float)UnitHeight));
        return (units * UnitWidth, units * UnitHeight);
    }

    public void SetIcon(Resources resources)
    {
        var picture = resources.Pictures.Get("tiles/base");
        using var drawn = SKSurface.Create(new SKImageInfo(IconSize, IconSize, SKColorType.Bgra8888));
        var scale = IconSize / MathF.Max(picture.Box.Width, picture.Box.Height);
        drawn.Canvas.Scale(scale);
        drawn.Canvas.Translate(-picture.Box.Left, -picture.Box.Top);
        picture.Draw(drawn.Canvas);
        using var image = drawn.PeekPixels();
        var icon = SDL_CreateSurfaceFrom(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, image.GetPixels(), image.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>Hands all new events to the game's input. Returns false when the window is to close.</summary>
    public bool TakeEvents(Input input) => events.Take(input);

    public void WaitForEvent(uint milliseconds) => SDL_WaitEventTimeout(null, (int)milliseconds);

    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    /// <summary>Raised when the player has switched to the whole screen (true) or back to a window (false).</summary>
    public event Action<bool>? FullScreenChosen;

    public void ToggleFullScreen()
    {
        var fills = !IsFullScreen;
        IsFullScreen = fills;
        FullScreenChosen?.Invoke(fills);
    }

    public void Show(Renderer renderer)
    {
        if (!FindSurface()) return;
        var isAllNew = renderer.Draw(surface!.Canvas, pixels->w, pixels->h, isKept) || !isKept;
        GC.KeepAlive(surface);
        var area = renderer.Painter.Area;
        var changed = new SDL_Rect { x = Math.Max(0, area.Left), y = Math.Max(0, area.Top), w = Math.Min(pixels->w, area.Width), h = Math.Min(pixels->h, area.Height) };
        if (isAllNew) SDL_UpdateWindowSurface(window);
        else SDL_UpdateWindowSurfaceRects(window, &changed, 1);
        isKept = true;
    }

    /// <summary>Makes the next frame draw the whole window, because it was moved, uncovered or changed and may have lost its pixels.</summary>
    public void ShowAllAnew() => isKept = false;

    public void ShowNothing()
    {
        if (FindSurface()) surface!.Canvas.Clear(SKColors.Black);
        SDL_UpdateWindowSurface(window);
        isKept = false;
    }

    /// <summary>Tells the game the size of the window, the part that nothing covers, and the resolution.</summary>
    public void Measure(Screen screen)
    {
        int width, height;
        SDL_Rect safe;
        if (!SDL_GetWindowSize(window, &width, &height) || !SDL_GetWindowSafeArea(window, &safe)) return;
        screen.Size = new Vector2(width, height);
        screen.SafeArea = (new Vector2(safe.x, height - safe.y - safe.h), new Vector2(safe.w, safe.h));
        screen.DotsPerInch = DotsPerInch * SDL_GetWindowDisplayScale(window);
    }

    /// <summary>Finds the pixels to draw on, which the window replaces after each change of its size. Returns false when there are none.</summary>
    bool FindSurface()
    {
        var found = SDL_GetWindowSurface(window);
        if (found is null || found->pixels == 0) return false;
        if (isKept && found == pixels && found->pixels == shownPixels) return true;
        isKept = false;
        surface?.Dispose();
        surface = SKSurface.Create(new SKImageInfo(found->w, found->h, SKColorType.Bgra8888, SKAlphaType.Opaque), found->pixels, found->pitch);
        pixels = found;
        shownPixels = found->pixels;
        return surface is not null;
    }

    /// <summary>Converts a place in the window, counted from the upper left, to one on the canvas.</summary>
    public Vector2 ToCanvas(float x, float y)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var scale = Canvas.ScaleIn(width, height);
        if (scale <= 0) return default;
        return new Vector2((x - width / 2f) / scale + Canvas.Width / 2, Canvas.Height / 2 - (y - height / 2f) / scale);
    }

    public void Dispose()
    {
        surface?.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
