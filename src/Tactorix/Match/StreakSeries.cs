/*
 * Counts a run of equal battle results and builds the text keys for streak names.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;

namespace Tactorix.Match;

/// <summary>Battles in a row with the same result; <c>DRAW</c> is no streak.</summary>
public sealed class StreakSeries(BattleResultEnum streakType)
{
    public BattleResultEnum streakType { get; } = streakType;

    /// <summary>
    /// Starts at 1, as the battle that opens the series counts.
    /// </summary>
    public int GetStreakCount { get; private set; } = 1;

    public void IncreaseStreakCountByOne() => GetStreakCount++;

    public void SetStreak(int streak) => GetStreakCount = streak;
}

public static class StreakSeriesUtils
{
    public const string StreakTypeKeyStart = "#streak_type_";

    /// <summary>
    /// Invariant lower case keeps keys independent of the device's language: DRAW gives
    /// #streak_type_draw.
    /// </summary>
    public static string GetLocalizedStreakNameByType(string streakType) =>
        Localization.Localize(StreakTypeKeyStart + streakType.ToLowerInvariant());
}
