using System.Text.Json;

namespace Tactorix.Meta.Tutorial.Puzzles.Seating;

/// <summary>A friend in the puzzle. On the cloth it has a cell: columns 0 to 3 are the player's, rows count from the back.</summary>
public sealed record Guest(int Id, int Grade = 1, int X = 0, int Y = 0);

/// <summary>One level of the page "puzzles/seating.html".</summary>
public sealed record SeatingLevel
{
    /// <summary>The key of the line above the cloth.</summary>
    public required string Hint { get; init; }

    /// <summary>The only cells on which friends may sit, each with the friend who sits there at first.</summary>
    public required IReadOnlyList<Guest> Seats { get; init; }

    /// <summary>The friends who wait beside the cloth.</summary>
    public IReadOnlyList<Guest> Hand { get; init; } = [];

    public required IReadOnlyList<Guest> Enemies { get; init; }

    public int EnemyPromote { get; init; } = 1;

    /// <summary>The same seating always leads to the same fight.</summary>
    public int Seed { get; init; } = 1;

    /// <exception cref="JsonException">The page holds no levels, or broken ones.</exception>
    public static IReadOnlyList<SeatingLevel> ReadAll(string html) => JsonSerializer.Deserialize<SeatingLevel[]>(
        PuzzleBridge.Between(html, """<script type="application/json" id="levels">""", "</script>") ?? "", JsonSerializerOptions.Web) ?? [];
}
