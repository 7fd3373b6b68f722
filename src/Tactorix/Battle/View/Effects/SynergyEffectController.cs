/*
 * Pops up one-time icons over units that a synergy newly reaches, and finds the units that warlord
 * synergies reach. UpdatePopUpSynergies compares the units reached now with those stored by its
 * last run: Remember first judges and then overwrites the stored level and count, and the stored
 * units are replaced only at the end. The warlord queries use none of that state. Both paths
 * resolve a skill to units through GetFilteredUnits.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Battle.View.Effects;

/// <inheritdoc cref="ISynergyEffectController"/>
public sealed class SynergyEffectController : ISynergyEffectController
{
    /// <summary>
    /// Nothing in this class settles it, so the icons get no end signal from here.
    /// </summary>
    private static readonly IPromise Endless = new Deferred();

    private readonly List<SynergyEffectUpdateData> _synergyEffectsData = [];
    private readonly SynergiesMightHandler _synergiesMightHandler = new();
    /// <summary>
    /// Refilled by each call of GetActiveWarlordSynergyUnits and handed out as it is, so a caller
    /// that keeps the result sees it change with the next call.
    /// </summary>
    private readonly List<IFieldUnit> _currentActiveWarlordSynergyFieldUnits = [];

    public void UpdatePopUpSynergies(SynergyExportData data, IFieldController fieldController, ArmySide armySide)
    {
        // These exits come before Remember, so a synergy at level 0 leaves its stored level, count
        // and units untouched.
        if (data.ActiveLevel == 0 || !data.active || data.locked || data.synergy.SynergyPopUpEffectNameList.Count == 0)
            return;
        var known = Remember(data, out var hasShrunk);
        var units = GetFilteredUnits(
            data.synergy.GetSkillDataForLevel(data.ActiveLevel), fieldController).FindAll(unit => unit.GetSide() == armySide);
        if (!hasShrunk && AreSame(units, known.TempUnits))
            return;
        // After a loss nothing pops up, but the stored units are still replaced below, so a unit
        // that returns later counts as new.
        foreach (var unit in hasShrunk ? [] : units)
        {
            if (!known.TempUnits.Exists(before => IsSameOrMergedFrom(unit, before)))
                PopUp(data.synergy.SynergyPopUpEffectNameList, unit);
        }
        known.TempUnits = units;
    }

    /// <summary>
    /// Counts units of the left side only and, unlike GetActiveWarlordSynergyUnits, does not look
    /// at the hand's pictures.
    /// </summary>
    public bool AreAnyActiveFilteredUnit(IFieldController fieldController, IReadOnlyList<SynergyData.SynergySkillData> warlordSynergies)
    {
        var reached = GetReachedUnits(fieldController, warlordSynergies);
        return fieldController.GetAllUnits().Any(unit => unit.GetSide() == ArmySide.Left && reached.Contains(unit));
    }

    public IReadOnlyList<IFieldUnit> GetActiveWarlordSynergyUnits(
        IFieldController fieldController, IReadOnlyList<SynergyData.SynergySkillData> warlordSynergies, ArmySide armySide)
    {
        var reached = GetReachedUnits(fieldController, warlordSynergies);
        _currentActiveWarlordSynergyFieldUnits.Clear();
        foreach (var unit in fieldController.GetAllUnits())
            AddIfReached(unit);
        foreach (var picture in fieldController.GetVisual().GetHandController()?.GetBattleUnitAnimators ?? [])
        {
            if (picture != null && picture.Unit is { } unit)
                AddIfReached(unit);
        }
        return _currentActiveWarlordSynergyFieldUnits;

        void AddIfReached(IFieldUnit unit)
        {
            if (unit.GetSide() == armySide && reached.Contains(unit))
                _currentActiveWarlordSynergyFieldUnits.Add(unit);
        }
    }

    /// <summary>Updates and returns the stored state of a synergy. A new level clears the units that have shown its icon.</summary>
    private SynergyEffectUpdateData Remember(SynergyExportData data, out bool hasShrunk)
    {
        var (race, monsterClass) = (data.synergy.synergyForRace, data.synergy.synergyForClass);
        var known = _synergyEffectsData.Find(entry => entry.SynergyRace == race && entry.SynergyClass == monsterClass);
        // Must be judged before the new values are stored. With level 2 and 4 units stored, 3
        // units at level 2 are a loss, while 6 units at level 3 are not.
        hasShrunk = known != null && (data.ActiveLevel < known.SynergyLevel || data.unitCount < known.UnitsCount);
        if (known == null)
            _synergyEffectsData.Add(known = new(monsterClass, race));
        else if (data.ActiveLevel != known.SynergyLevel)
            known.TempUnits.Clear();
        known.SynergyLevel = data.ActiveLevel;
        known.UnitsCount = data.unitCount;
        return known;
    }

    private HashSet<IFieldUnit> GetReachedUnits(IFieldController field, IReadOnlyList<SynergyData.SynergySkillData> skills) =>
        [.. skills.SelectMany(skill => GetFilteredUnits(skill, field))];

    /// <summary>
    /// An unknown skill name gives an empty list, so such a skill reaches no unit.
    /// </summary>
    private List<IFieldUnit> GetFilteredUnits(SynergyData.SynergySkillData skill, IFieldController field) =>
        SkillDataHelper.GetSkillByName(skill.skillName) is { } record
            ? _synergiesMightHandler.GetFilteredFieldUnits(record.GetFilterData(), field, skill.skillVariable)
            : [];

    /// <summary>
    /// Compares monster and grade instead of instances, in any order.
    /// </summary>
    private static bool AreSame(List<IFieldUnit> units, List<IFieldUnit> others) =>
        units.Count == others.Count
        && units.TrueForAll(unit => others.Exists(other => IdOf(unit) == IdOf(other) && unit.grade == other.grade));

    /// <summary>
    /// Spares a merged unit a second icon: a grade 2 unit counts as known if a stored grade 1 unit
    /// has the same monster id and is among its parents.
    /// </summary>
    private static bool IsSameOrMergedFrom(IFieldUnit unit, IFieldUnit before) => IdOf(unit) == IdOf(before)
        && (unit.grade == before.grade || before.grade < unit.grade && unit.GetData()!.HasInParents(before.GetData()!));

    private static int IdOf(IFieldUnit unit) => unit.GetData()!.monsterId;

    private static void PopUp(IReadOnlyList<string> icons, IFieldUnit unit)
    {
        var parameters = new SkillParameters([unit]);
        foreach (var icon in icons)
            new OneTimeIconAnimation(icon).Animate(Endless, unit, parameters, 0);
    }
}
