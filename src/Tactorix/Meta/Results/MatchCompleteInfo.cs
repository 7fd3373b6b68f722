using Tactorix.Battle.Data.Modes;

namespace Tactorix.Meta.Results;

public static class MatchCompleteInfo
{
    /// <summary>The last place that wins, outside the campaign.</summary>
    public const int PlaceForVictory = 3;

    public static bool IsVictory(int place, ModeType mode) => mode == ModeType.PVE ? place == 1 : place <= PlaceForVictory;
}
