/*
 * Accepts any arguments, does nothing with them and returns 0.
 */
namespace Tactorix.Desktop;

internal static class Preview
{
    public static int Run(IReadOnlyList<string> args) => 0;
}
