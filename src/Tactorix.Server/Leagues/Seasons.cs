namespace Tactorix.Server.Leagues;

/// <summary>A season is a month.</summary>
internal readonly record struct Season(int Number)
{
    private const int FirstYear = 2024;

    /// <summary>A wrong date of the machine may lie before the first season.</summary>
    public DateTime Start => new DateTime(FirstYear, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddMonths(Number - 1);

    public DateTime End => new Season(Number + 1).Start;

    public static Season At(DateTime date) => new(((date.Year - FirstYear) * 12) + date.Month);
}
