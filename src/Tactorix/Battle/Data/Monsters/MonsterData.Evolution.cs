/*
 * Changes a monster's star grade in place and switches its foil on or off. Evolve loads the static
 * record of the new grade, then restores what depends on equipment before it raises the events.
 * CheckFoil compares promote_num with a threshold and calls ActivateFoil or DeactivateFoil only
 * when the state has to change. Both paths clear the cached _might, which would otherwise keep its
 * old value.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Battle.Data.Monsters;

public sealed partial class MonsterData
{
    /// <summary>
    /// The foil bonuses now applied, kept so that deactivation removes the same ones that were
    /// added.
    /// </summary>
    private readonly List<IPromoteEntity<float>> foilStatUpgrades = [];

    public bool IsFoiled { get; set; }

    /// <inheritdoc cref="IMonsterFoilEnabler.FoilPromote"/>
    public int? FoilPromote => _monsterFoilEnabler.FoilPromote;

    /// <summary>Evolves the monster to the next star grade.</summary>
    public void Evolve(bool inFight) => Evolve(starGrade + 1, inFight);

    /// <summary>Evolves the monster to another star grade. Merges in a match do this in place, and report it to the tutorial.</summary>
    public void Evolve(int newStarsCount, bool inFight)
    {
        var highest = Locator.Require<IConstants>().star_monsters_count;
        if (newStarsCount > highest)
        {
            MyUtil.ThrowExceptionOnDevOrLogError(
                $"MonsterData: id: {monsterId} newStarsCount({newStarsCount}) > Constants.star_monsters_count({highest})");
            return;
        }
        // Must be read before the might data is discarded, because listeners get the difference.
        var before = GetBattleMight();
        var record = MonsterDataHelper.GetMonsterStaticData(monsterId, newStarsCount);
        mightData = null; // recreated by ApplyStaticData; the equipment's bonuses are added again below
        ApplyStaticData(record);
        if (inFight)
            Locator.GetService<ITutorialController>()?.ReceiveTrigger($"{TutorialTriggers.UnitEvolved}_{newStarsCount}");
        _might = null;
        _monsterIdGrade = null;
        // Needs the might data that ApplyStaticData has recreated, so it can't run earlier.
        UpdateEquipMight();
        CheckSets();
        OnMightChange?.Invoke(GetBattleMight() - before);
        OnUpdated?.Invoke();
        OnEvolve?.Invoke();
    }

    /// <summary>Activates or deactivates the foil according to the promotion count.</summary>
    public void CheckFoil()
    {
        var wanted = _monsterFoilEnabler.UseFoil && promote_num >= FoilThreshold();
        if (wanted == IsFoiled)
            return;
        if (wanted)
            ActivateFoil();
        else
            DeactivateFoil();
        // Runs after the switch, when IsFoiled already holds the new state.
        mightData?.UpdateFoilMult(this);
        _might = null;
    }

    /// <summary>
    /// Call only while the monster is not foiled, as CheckFoil ensures; a second call would add the
    /// bonuses twice.
    /// </summary>
    public void ActivateFoil()
    {
        foreach (var bonus in _monsterFoilEnabler.IsPVE ? RarityPattern.pveFoilBuff : RarityPattern.foilBuff)
        {
            ApplyFoilStat(bonus);
            foilStatUpgrades.Add(bonus);
        }
        IsFoiled = true;
        OnUpdated?.Invoke();
    }

    public void DeactivateFoil()
    {
        foilStatUpgrades.ForEach(RemoveFoilStat);
        foilStatUpgrades.Clear();
        IsFoiled = false;
        OnUpdated?.Invoke();
    }

    /// <summary>
    /// The campaign takes precedence, then a fixed FoilPromote, then the player's league. Without
    /// an owner or an open ranked mode, int.MaxValue puts the foil out of reach.
    /// </summary>
    private int FoilThreshold()
    {
        if (_monsterFoilEnabler.IsPVE)
            return _monsterFoilEnabler.PveRecommendedPromote + Constants.FoilPromoteOffset;
        if (_monsterFoilEnabler.FoilPromote is { } promote)
            return promote;
        return Owner is { RankedModeIsUnlocked: true } owner ? owner.RecommendedPromote + Constants.FoilPromoteOffset : int.MaxValue;
    }
}
