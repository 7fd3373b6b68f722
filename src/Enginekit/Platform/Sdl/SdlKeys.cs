/*
 * Translates SDL key codes into the engine's keys and recognises the paste and select-all
 * commands, which SdlHost tests before it asks Of for a plain key.
 */
using SDL;
using static SDL.SDL_Keycode;

namespace Enginekit.Platform.Sdl;

/// <summary>The window library's keys as the engine's.</summary>
internal static class SdlKeys
{
    /// <summary>
    /// Printable keys take their capital's code: a is 97 and becomes Key.A, 65. A digit becomes a
    /// Key value without a name, such as 49 for 1.
    /// </summary>
    public static Key Of(SDL_Keycode code) => code switch
    {
        SDLK_ESCAPE or SDLK_AC_BACK => Key.Escape,
        SDLK_RETURN or SDLK_KP_ENTER => Key.Return,
        SDLK_TAB => Key.Tab,
        SDLK_BACKSPACE => Key.Backspace,
        SDLK_DELETE => Key.Delete,
        SDLK_RIGHT => Key.Right,
        SDLK_LEFT => Key.Left,
        SDLK_DOWN => Key.Down,
        SDLK_UP => Key.Up,
        SDLK_HOME => Key.Home,
        SDLK_END => Key.End,
        >= SDLK_SPACE and <= SDLK_Z => (Key)char.ToUpperInvariant((char)code),
        _ => Key.None,
    };

    /// <summary>Whether a key that is held counts again and again.</summary>
    public static bool Repeats(Key key) => key is >= Key.Backspace and <= Key.Up;

    public static bool IsPaste(in SDL_KeyboardEvent key) =>
        IsCommand(key, SDLK_V) || key.key == SDLK_INSERT && (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;

    public static bool IsSelectAll(in SDL_KeyboardEvent key) => IsCommand(key, SDLK_A);

    /// <summary>
    /// Alt rules a command out, because AltGr can arrive as Ctrl with Alt while it types a
    /// character.
    /// </summary>
    private static bool IsCommand(in SDL_KeyboardEvent key, SDL_Keycode letter) =>
        key.key == letter && (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0
        && (key.mod & SDL_Keymod.SDL_KMOD_ALT) == 0;
}
