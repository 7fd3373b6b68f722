/*
 * Walks a newcomer's first steps under various habits and reports each walk that fails. Try turns
 * a walk into an exit code through QuietCommand, and zero is the only result that passes. The two
 * drawn walks run in a window and save pictures, while the others use a new headless host each and
 * pass no folder.
 */
using Enginekit.Platform.Headless;
using Enginekit.Platform.Sdl;
using Tactorix.Tools;
using Tactorix.Tools.Newcomers;

namespace Benchmarks.Game;

/// <summary>
/// The first half hour, by hand and frame alone. Pictures of each step go to build/preview/road, for a wide and for a narrow screen.
/// </summary>
public sealed class RoadSuite : Suite
{
    private const string Folder = "build/preview/road";

    public override void Run()
    {
        // Both drawn walks write to this through Draw, so the report below shows the later, narrow
        // one, or the wide one if the narrow one threw before assigning.
        var first = TimeSpan.Zero;
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (960, 720)])
            Try($"{width} x {height}", () => Draw(width, height));
        Report("the first friend is placed after", first.TotalSeconds, "s", 60);
        Try("the game closed at every step", () => Walk(Habit.Leaving));
        Try("the connection lost at every step", () => Walk(Habit.Stumbling));
        Try("every match and puzzle lost", () => Walk(Habit.Losing));
        Try("wrong clicks between", () => Walk(Habit.Fidgeting));
        Try("the back key at every step", () => Walk(Habit.Returning));
        Try("another window shape at every step", () => Walk(Habit.Resizing));

        void Draw(int width, int height)
        {
            using var host = new SdlHost("Tactorix", width, height);
            first = Road.Walk(host, Habit.None, Path.Combine(Folder, $"{width}x{height}"));
        }
    }

    private static void Walk(Habit habit) => Road.Walk(new HeadlessHost(), habit, null);

    private void Try(string what, Action walk) => Report($"newcomers lost, {what}", QuietCommand.Run("", _ => walk()), "", 0);
}
