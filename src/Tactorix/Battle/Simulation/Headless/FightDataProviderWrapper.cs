using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Wraps the data of a fight with copies of the monsters, so that the originals are not changed, and its own time limit.</summary>
internal sealed class FightDataProviderWrapper(IFightDataProvider fightDataProvider, ITimer timer) : IFightDataProvider
{
    private readonly IReadOnlyDictionary<BattlePosition, IHandMonster> _leftUnits = Copy(fightDataProvider, ArmySide.Left);
    private readonly IReadOnlyDictionary<BattlePosition, IHandMonster> _rightUnits = Copy(fightDataProvider, ArmySide.Right);

    public ArmySide FirstSeat => fightDataProvider.FirstSeat;

    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) =>
        side == ArmySide.Left ? _leftUnits : _rightUnits;

    public ITimer GetBattleTimer() => timer;

    private static Dictionary<BattlePosition, IHandMonster> Copy(IFightDataProvider source, ArmySide side) =>
        source.GetUnitsBySide(side).ToDictionary(
            entry => entry.Key,
            IHandMonster (entry) => new HandMonster(entry.Value.MonsterData, entry.Value.MonsterUid));
}
