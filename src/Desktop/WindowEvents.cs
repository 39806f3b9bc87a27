using System.Runtime.InteropServices;
using SDL;

namespace WindingKeep.Desktop;

/// <summary>Turns what the window system reports into the game's own input.</summary>
sealed unsafe class WindowEvents(GameWindow window)
{
    /// <summary>
    /// In nanoseconds. Under X11 a tap on a touchpad, whose press and release come at the same moment, can be reported twice. No hand
    /// presses again this soon.
    /// </summary>
    const ulong Echo = 5_000_000;
    /// <summary>In nanoseconds. Events get their time when they are taken, so after a frame this long two real taps can seem to be one moment.</summary>
    const ulong LongFrame = 50_000_000;

    ulong takenAt, releasedAt;
    bool isAfterLongFrame, isEcho;

    public bool Take(Input input)
    {
        var now = SDL_GetTicksNS();
        (isAfterLongFrame, takenAt) = (now - takenAt > LongFrame, now);
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            if (!Take(happened, input)) return false;
        return true;
    }

    bool Take(in SDL_Event happened, Input input)
    {
        if (happened.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST) window.ShowAllAnew();
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                return false;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                input.LoseFocus();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.PointerLeave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.PointerMove(window.ToCanvas(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                isEcho = !isAfterLongFrame && releasedAt > 0 && happened.button.timestamp - releasedAt < Echo;
                if (!isEcho) input.PointerDown(window.ToCanvas(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                if (!isEcho) input.PointerUp(window.ToCanvas(happened.button.x, happened.button.y));
                (releasedAt, isEcho) = (happened.button.timestamp, false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.TurnWheel(window.ToCanvas(happened.wheel.mouse_x, happened.wheel.mouse_y), TurnOf(happened.wheel));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                PressKey(happened.key, input);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                input.KeyUp(KeyOf(happened.key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Type(Marshal.PtrToStringUTF8((nint)happened.text.text) ?? "");
                break;
        }
        return true;
    }

    /// <summary>
    /// Returns how far a list is to be turned. A sideways movement of two fingers on a touchpad counts as
    /// well: to the right is on.
    /// </summary>
    static float TurnOf(in SDL_MouseWheelEvent wheel) => MathF.Abs(wheel.x) > MathF.Abs(wheel.y) ? -wheel.x : wheel.y;

    void PressKey(in SDL_KeyboardEvent key, Input input)
    {
        var alt = (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (key.key == SDL_Keycode.SDLK_F11 || key.key == SDL_Keycode.SDLK_RETURN && alt)
        {
            if (!key.repeat) window.ToggleFullScreen();
            return;
        }
        // Enter doesn't repeat while it is held, or it would confirm every question that comes.
        if (key.repeat && KeyOf(key) == Key.Enter) return;
        input.KeyDown(KeyOf(key), marks: (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0, byWord: alt || (key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0);
    }

    static Key KeyOf(in SDL_KeyboardEvent key)
    {
        // Together with Alt these keys write letters, like the Polish ones.
        var commands = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 && (key.mod & SDL_Keymod.SDL_KMOD_ALT) == 0;
        return key.key switch
        {
            SDL_Keycode.SDLK_A when commands => Key.MarkAll,
            SDL_Keycode.SDLK_C when commands => Key.Copy,
            SDL_Keycode.SDLK_V when commands => Key.Paste,
            SDL_Keycode.SDLK_X when commands => Key.Cut,
            SDL_Keycode.SDLK_Z when commands => (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? Key.Redo : Key.Undo,
            SDL_Keycode.SDLK_Y when commands => Key.Redo,
            SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
            SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_UP => Key.Up,
            SDL_Keycode.SDLK_DOWN => Key.Down,
            SDL_Keycode.SDLK_HOME => Key.Home,
            SDL_Keycode.SDLK_END => Key.End,
            _ => Key.None,
        };
    }
}
