/*
 * Translates between battle points and levels, using a table that ReadLevels builds from the
 * season's lots when the pass is constructed. The table may have gaps, so the code here has to
 * allow for missing levels, with -1 standing for no value. Above MaxLevel, an endless season goes
 * on in equal steps of GetEndlessRewardCost. CheckPoints uses the same table to correct saved
 * progress.
 */
namespace Tactorix.Events.BattlePass.Progress;

// Which points make which level.
public sealed partial class BattlePassHandler
{
    private readonly Dictionary<int, int> _battlePassLevels = [];
    private int _maxLevel = -1;

    /// <summary>
    /// If level 10 is the last and needs 1000 points, and an endless step costs 200, level 12 needs
    /// 1400.
    /// </summary>
    public int GetRequiredBattlePoints(int level) =>
        _battlePassLevels.TryGetValue(level, out var points) ? points
        : HasEndlessReward && level > MaxLevel ? _battlePassLevels[MaxLevel] + (GetEndlessRewardCost() * (level - MaxLevel))
        : -1;

    public int GetNextLevelThreshold(int level)
    {
        // With an endless reward the loop has no bound, but the first level above MaxLevel has a
        // value and ends it.
        for (var next = level + 1; HasEndlessReward || next <= MaxLevel; next++)
            if (GetRequiredBattlePoints(next) is var points and not -1)
                return points;
        return -1;
    }

    public int GetLevelByPoints(int points)
    {
        for (var level = 1; level < MaxLevel; level++)
        {
            // Lower bound included, upper excluded: with 100 for level 2 and 250 for level 3, 120
            // points give level 2.
            var (from, to) = (GetRequiredBattlePoints(level), GetRequiredBattlePoints(level + 1));
            if (from != -1 && to != -1 && points >= from && points < to)
                return level;
        }
        return MaxLevel + EndlessLevelsIn(points);
    }

    public int GetCompletelyEmptyStepsCount(int currentLevel)
    {
        var empty = 0;
        for (var level = currentLevel; level < MaxLevel; level++)
            empty += _battlePassLevels.ContainsKey(level) ? 0 : 1;
        return empty;
    }

    private void ReadLevels()
    {
        foreach (var lot in _battlePassData.GetFreeLots().Concat(_battlePassData.GetPremiumLots()))
        {
            // Free and premium lots may share a step; the first one read sets its points and a
            // differing one is reported.
            if (_battlePassLevels.TryAdd(lot.StepNumber, lot.RequiredBattlePoints))
                _maxLevel = Math.Max(_maxLevel, lot.StepNumber);
            else if (_battlePassLevels[lot.StepNumber] is var known && known != lot.RequiredBattlePoints)
                MyUtil.ThrowExceptionOnDevOrLogError(
                    $"{LogPrefix}Error in battle pass {_battlePassData.ID}: lot {lot.ID} conflicts with required battle points {known}");
        }
    }

    /// <summary>
    /// Whole steps only: 1450 points with the last level at 1000 and a cost of 200 give 2.
    /// </summary>
    private int EndlessLevelsIn(int points) => HasEndlessReward ? (points - _battlePassLevels[MaxLevel]) / GetEndlessRewardCost() : 0;

    /// <summary>The level to which a total of points lifts the player, never below the present one.</summary>
    private int LevelReachedBy(int total)
    {
        var reached = Level;
        for (var level = Level; level <= MaxLevel; level++)
            if (_battlePassLevels.TryGetValue(level, out var points) && total >= points)
                reached = level;
        return reached >= MaxLevel ? Math.Max(reached, MaxLevel + EndlessLevelsIn(total)) : reached;
    }

    private int NextKnownLevel(int level)
    {
        for (var next = level + 1; next <= MaxLevel; next++)
            if (_battlePassLevels.ContainsKey(next))
                return next;
        throw new ArgumentException($"{LogPrefix}Get level after buy: no next level for level {MaxLevel + 1}");
    }

    /// <summary>Puts progress right that the season's table no longer allows.</summary>
    private void CheckPoints()
    {
        if (!_battlePassLevels.ContainsKey(Level) && !(HasEndlessReward && Level > MaxLevel))
        {
            // Max would throw on an empty sequence; TryMake has already made sure that a known
            // level from 1 up to Level exists.
            var level = _battlePassLevels.Keys.Where(known => known < Level).Max();
            Correct("level not present in config.", level, _battlePassLevels[level]);
            return;
        }
        var (required, next) = (GetRequiredBattlePoints(Level), GetNextLevelThreshold(Level));
        // With 100 for level 2 and 250 for level 3, a player at level 2 with 80 points is raised
        // to 100, and one with 300 is set to 249.
        if (BattlePoints < required)
            Correct("not enough points for current level.", Level, required);
        else if (Level != MaxLevel && next != -1 && BattlePoints >= next)
            Correct("too much points for current level.", Level, next - 1);
    }

    private void Correct(string reason, int level, int points)
    {
        Log.Warning($"{LogPrefix}Recalculate BP, reason: {reason}");
        _userData.RecalculateBattlePoints(level, points);
        TellPoints();
    }
}
