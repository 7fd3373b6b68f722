namespace Tactorix.Server.Leagues;

/// <summary>A season is a month.</summary>
internal readonly record struct Season(int Number)
{
    private const int FirstYear = 2024;

    public DateTime Start => new(FirstYear + ((Number - 1) / 12), 1 + ((Number - 1) % 12), 1, 0, 0, 0, DateTimeKind.Utc);

    public DateTime End => new Season(Number + 1).Start;

    public static Season At(DateTime date) => new(((date.Year - FirstYear) * 12) + date.Month);
}
