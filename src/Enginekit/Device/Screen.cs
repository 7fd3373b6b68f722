namespace Enginekit;

/// <summary>Settings and services use the same numbers.</summary>
public enum ScreenOrientation
{
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 3,
    LandscapeRight = 4,
    AutoRotation = 5,
}

public enum DeviceOrientation
{
    Unknown = 0,
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 3,
    LandscapeRight = 4,
    FaceUp = 5,
    FaceDown = 6,
}

/// <summary>The window that the game is drawn in, in pixels.</summary>
public static partial class Screen
{
    public static int Width => Engine.Host.Width;
    public static int Height => Engine.Host.Height;

    /// <summary>The part that no notch covers.</summary>
    public static Rect SafeArea => Engine.Host.SafeArea;

    public static ScreenOrientation Orientation =>
        Engine.Host.IsTurned ? ScreenOrientation.LandscapeRight : ScreenOrientation.LandscapeLeft;
    public static DeviceOrientation DeviceOrientation =>
        Engine.Host.IsTurned ? DeviceOrientation.LandscapeRight : DeviceOrientation.LandscapeLeft;
}
