using System.Globalization;
using System.Text.Json;

namespace Tactorix.Meta.Tutorial.Puzzles;

/// <summary>The messages between the game and a puzzle's page.</summary>
public static class PuzzleBridge
{
    // Scripts that the game runs in the page.
    public const string StartGame = "window.enginekitStartGame();", Restart = "window.enginekitRestart();";

    // The page's messages; "start" is the reply to a restart.
    public const string Win = "win", Defeat = "defeat", Started = "start";

    private const string Head = "<head>", BeforeLevel = "<script>window.sentParams={level:", AfterLevel = "}</script>";

    /// <summary>Puts the level at the start of the page's head, or of the page if it has none.</summary>
    public static string WithLevel(string html, string level)
    {
        // The serializer escapes quotes and angle brackets, so no level can end the script.
        var value = int.TryParse(level, CultureInfo.InvariantCulture, out var number)
            ? JsonSerializer.Serialize(number)
            : JsonSerializer.Serialize(level);
        var head = html.IndexOf(Head, StringComparison.Ordinal);
        return html.Insert(head < 0 ? 0 : head + Head.Length, BeforeLevel + value + AfterLevel);
    }

    /// <summary>The level that <see cref="WithLevel"/> has put into a page; null unless it is a number.</summary>
    public static int? LevelOf(string html) =>
        int.TryParse(Between(html, BeforeLevel, AfterLevel), CultureInfo.InvariantCulture, out var level) ? level : null;

    internal static string? Between(string html, string before, string after) =>
        html.Split(before, 2) is [_, var rest] && rest.Split(after, 2) is [var inside, _] ? inside : null;
}
