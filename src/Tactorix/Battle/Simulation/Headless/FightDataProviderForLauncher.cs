/*
 * Turns two lists of stored monsters into armies by board cell, ready to be handed to a board. The
 * constructor builds both armies at once, and the getters only return what it stored. The caller
 * supplies the timer and has to set and start it.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>A fight between two stored armies.</summary>
public sealed class FightDataProviderForLauncher : IFightDataProvider
{
    private static readonly Dictionary<BattlePosition, IHandMonster> Nobody = [];

    private readonly Dictionary<BattlePosition, IHandMonster> _leftMonsters = [];
    private readonly Dictionary<BattlePosition, IHandMonster> _rightMonsters = [];
    private readonly ITimer _battleTimer;

    /// <summary>The right army has no foils in a campaign fight. The timer limits fights that neither side can win.</summary>
    public FightDataProviderForLauncher(
        IReadOnlyList<FightMonsterData> leftMonsters, IReadOnlyList<FightMonsterData> rightMonsters,
        bool isPve, int pveRecommendedPromote, ITimer battleTimer)
    {
        _battleTimer = battleTimer;
        // The cell is the key, so a later monster on the same cell replaces the earlier one.
        foreach (var monster in leftMonsters)
            _leftMonsters[monster.position] = Create(monster, "left", new(true, isPve, pveRecommendedPromote));
        foreach (var monster in rightMonsters)
            _rightMonsters[monster.position] = Create(monster, "right", new(!isPve, isPve, pveRecommendedPromote));
    }

    /// <summary>
    /// Returns the stored dictionary itself, so repeated calls hand out the same monsters. A fight
    /// that must leave them unchanged needs copies, as FightDataProviderWrapper makes.
    /// </summary>
    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) => side switch
    {
        ArmySide.Left => _leftMonsters,
        ArmySide.Right => _rightMonsters,
        _ => Nobody,
    };

    public ITimer GetBattleTimer() => _battleTimer;

    private HandMonster Create(FightMonsterData monster, string side, BattleMonsterFoilEnabler foil)
    {
        var saveData = MonsterSaveData.CreateMonster(monster.id, monster.promote, 0);
        saveData.applied_items = new(monster.applied_items);
        // Monsters stored so far on both sides: after three on the left, the first on the right
        // gets 3. This keeps the ids of equal monsters apart as long as no cell is used twice.
        var number = _leftMonsters.Count + _rightMonsters.Count;
        return new(
            MonsterDataUtils.ApplySaveData(saveData, monster.grade, foil),
            $"{side}_monster_{monster.id}_{monster.grade}_{monster.promote}_{number}");
    }
}
