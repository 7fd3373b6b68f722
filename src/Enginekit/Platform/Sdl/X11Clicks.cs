using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Enginekit.Platform.Sdl;

/// <summary>
/// Lets each click count once on X11. The window library hears it from the mouse itself, and again from the pointer when the window manager has
/// let it through. If the button is up by then, that would be a second click.
/// </summary>
internal static unsafe class X11Clicks
{
    public static void CountOnce()
    {
        if (OperatingSystem.IsLinux() && Environment.Is64BitProcess) // where the offsets below hold
            SDL3.SDL_SetX11EventHook(&MarkOwnButton, 0);
    }

    /// <summary>
    /// The library ignores a mouse's own button that is marked as emulated. Dropping the event would silence pens, too, and marking the wheel's
    /// the wheel: they are heard from the device alone.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool MarkOwnButton(nint _, nint e)
    {
        const int generic = 35, press = 4, release = 5, wheel = 4, emulated = 1 << 16;
        var any = (AnyEvent*)e;
        if (any->Type == generic && any->Kind is press or release
            && any->Button->Device == any->Button->Source && any->Button->Number < wheel)
            any->Button->Flags |= emulated;
        return true;
    }

    /// <summary>XGenericEventCookie in Xlib.h.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct AnyEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public ButtonEvent* Button;
    }

    /// <summary>XIDeviceEvent in XInput2.h.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct ButtonEvent
    {
        [FieldOffset(48)] public int Device;
        [FieldOffset(52)] public int Source;
        [FieldOffset(56)] public int Number;
        [FieldOffset(120)] public int Flags;
    }
}
