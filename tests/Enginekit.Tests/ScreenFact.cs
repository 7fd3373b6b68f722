using Enginekit.Platform.Sdl;

namespace Enginekit.Tests;

/// <summary>A test that opens a window. "./test" provides a virtual screen; without any it is skipped.</summary>
public sealed class ScreenFact : FactAttribute
{
    public ScreenFact()
    {
        if (Missing)
            Skip = "No screen: run ./test.";
    }

    public static bool Missing { get; } = !SdlHost.HasScreen();
}
