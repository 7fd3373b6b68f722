/*
 * Keeps the values of one lot just as the constructor got them, without checking them; GetRewards
 * returns the very list passed in, not a copy.
 */
using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass.Catalogue;

/// <inheritdoc cref="IBattlePassLot"/>
public sealed class BattlePassLot(
    int id, int stepNumber, int requiredBattlePoints, LotType type, bool isEyeCatching, IReadOnlyList<IReward> rewards) : IBattlePassLot
{
    public int ID => id;
    public int StepNumber => stepNumber;
    public int RequiredBattlePoints => requiredBattlePoints;
    public LotType Type => type;
    public bool IsEyeCatching => isEyeCatching;

    public IReadOnlyList<IReward> GetRewards() => rewards;
}
