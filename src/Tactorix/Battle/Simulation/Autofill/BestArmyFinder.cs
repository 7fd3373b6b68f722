/*
 * Runs as a resumable search: Search compares its input with the previous one, calls Begin if it
 * differs, and then draws armies from one shared enumerator while keeping the strongest in _best.
 * Begin sorts the monsters by might, and the proposing methods rely on that order. Their own might
 * estimates only rank synergy groups; the final choice rests on SynergiesMightCounter.
 * GetBestMonstersFromArmyAndHand finishes whatever part of the search is left, so after a
 * completed Search with the same input it just returns the kept result.
 */
using System.Globalization;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Autofill;

/// <summary>
/// Finds the strongest army that a participant can form from a set of monsters. Several methods propose armies; the one with the
/// highest might, including synergies, wins. There may be thousands, so a search can be spread over several
/// frames. The last result is kept.
/// </summary>
internal sealed class BestArmyFinder
{
    private readonly IParticipant _participant;
    private readonly IModeDataProvider _mode;
    private readonly SynergiesMightCounter _might;
    /// <summary>
    /// Input of the current search in the caller's order. The id and grade are stored as values, so
    /// a merge is noticed even though the monster object is the same.
    /// </summary>
    private readonly List<(IHandMonster Monster, string IdGrade)> _searched = []; // a monster may merge
    private int _slots;
    /// <summary>
    /// Starts out exhausted, so a first call with no monsters and no slots, which equals the
    /// initial state and skips Begin, ends at once.
    /// </summary>
    private IEnumerator<List<IHandMonster>> _candidates = Enumerable.Empty<List<IHandMonster>>().GetEnumerator();
    private (IReadOnlyList<IHandMonster> Army, float Might) _best = ([], 0);

    /// <param name="methods">"best_synergies", "most_synergies", "try_all_5" (up to 5 slots) and "try_every".</param>
    public BestArmyFinder(IParticipant participant, IModeDataProvider mode, IReadOnlyList<string> methods)
    {
        _participant = participant;
        _mode = mode;
        _might = new SynergiesMightCounter(new ActiveSynergiesProvider(mode));
        UseBestPossibleSynergiesMethod = methods.Contains("best_synergies");
        UseMostPossibleSynergiesMethod = methods.Contains("most_synergies");
        // This name and "try_all" are matched as parts of a method name, the two synergy methods
        // only as whole names.
        TryEveryNCombination = methods.Any(method => method.Contains("try_every"));
        var tryAll = methods.FirstOrDefault(method => method.Contains("try_all"));
        // The limit is the part after the last underscore, so "try_all_5" gives 5. A missing
        // method or a part that is not plain digits gives 0, which turns the exhaustive search
        // off.
        int.TryParse(tryAll?.Split('_')[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var maxSlots);
        TryAllMaxSlotsCount = maxSlots;
    }

    public bool UseBestPossibleSynergiesMethod { get; }

    public bool UseMostPossibleSynergiesMethod { get; }

    public bool TryEveryNCombination { get; }

    /// <summary>Up to this number of slots all combinations are tried, and no other method.</summary>
    public int TryAllMaxSlotsCount { get; }

    /// <summary>The best army and its might; empty without monsters or slots.</summary>
    public (IReadOnlyList<IHandMonster> Army, float Might) GetBestMonstersFromArmyAndHand(IEnumerable<IHandMonster> monsters, int slots)
    {
        Search(monsters, slots, int.MaxValue);
        return _best;
    }

    /// <summary>Examines the next armies of these monsters. Returns whether there are no more.</summary>
    /// <param name="armies">After which the search pauses until the next call.</param>
    public bool Search(IEnumerable<IHandMonster> monsters, int slots, int armies)
    {
        var wanted = monsters.Select(monster => (monster, monster.MonsterIdGrade)).ToList();
        // The comparison depends on order: the same monsters listed differently start the search
        // again.
        if (slots != _slots || !wanted.SequenceEqual(_searched))
            Begin(wanted, slots);
        // The end is noticed only when another army is requested. With exactly 150 armies and a
        // limit of 150, the first call returns false and the next one true.
        for (var examined = 0; examined < armies; examined++)
        {
            if (!_candidates.MoveNext())
                return true;
            var army = _candidates.Current;
            var might = _might.CountSynergiesMight(
                _participant, army, army.Sum(monster => monster.GetBattleMight()), _mode.GetSynergyToUse());
            // On equal might the earlier army stays, so the order of the candidates decides ties.
            if (might > _best.Might)
                _best = (army, might);
        }
        return false;
    }

    private void Begin(List<(IHandMonster Monster, string IdGrade)> monsters, int slots)
    {
        _searched.Clear();
        _searched.AddRange(monsters);
        _slots = slots;
        _best = ([], 0);
        // Strongest first, so that taking from the front yields the best monsters. The ordinal
        // comparison of images settles equal might independently of culture.
        List<IHandMonster> sorted = [.. monsters
            .Select(entry => entry.Monster)
            .OrderByDescending(monster => monster.GetBattleMight())
            .ThenByDescending(monster => monster.MonsterData.image, StringComparer.Ordinal)];
        _candidates = (sorted.Count == 0 || slots == 0 ? [] : Candidates(sorted, slots)).GetEnumerator();
    }

    private IEnumerable<List<IHandMonster>> Candidates(List<IHandMonster> sorted, int slots)
    {
        if (slots <= TryAllMaxSlotsCount)
            return AllCombinations(sorted, slots);
        // These proposals are computed in full as soon as Begin asks for them; the limit in Search
        // spreads only their evaluation. The plain strongest monsters come first, as the army to
        // beat.
        List<List<IHandMonster>> armies = [[.. sorted.Take(slots)]];
        if (UseBestPossibleSynergiesMethod)
            armies.Add(BestSynergiesByMight(sorted, slots));
        if (UseMostPossibleSynergiesMethod)
            armies.Add(MostPossibleSynergies(sorted, slots));
        // Only a share of the combinations is tried: 10 monsters on 4 slots have 210, of which 210
        // / 4 = 52 are taken.
        return TryEveryNCombination
            ? armies.Concat(AllCombinations(sorted, slots).Take(CombinationCount(sorted.Count, slots) / slots))
            : armies;
    }

    /// <summary>Fills the army with complete synergies, those with the highest might first.</summary>
    private List<IHandMonster> BestSynergiesByMight(List<IHandMonster> sorted, int slots)
    {
        var groups = new List<(List<IHandMonster> Monsters, float Might)>();
        foreach (var synergy in PossibleSynergiesFromMonsters(sorted))
        {
            var monsters = UniqueMonstersForSynergy(synergy, sorted);
            // Counts the levels reached: with thresholds 2, 4 and 6, five different monsters reach
            // level 2.
            var level = synergy.GetSynergyLevels().Count(level => level.minRequiredUnits <= monsters.Count);
            if (level > 0)
                groups.Add((monsters, SynergyMight(monsters, synergy, level)));
        }
        return Join(groups.OrderByDescending(group => group.Might).SelectMany(group => group.Monsters), sorted, slots);
    }

    /// <summary>Fills the army with as many first-level synergies as possible, then raises their levels with the remaining slots.</summary>
    private List<IHandMonster> MostPossibleSynergies(List<IHandMonster> sorted, int slots)
    {
        var groups = new List<SynergyGroup>();
        foreach (var synergy in PossibleSynergiesFromMonsters(sorted))
        {
            var monsters = UniqueMonstersForSynergy(synergy, sorted);
            var needed = synergy.GetSynergyLevels()[0].minRequiredUnits;
            if (monsters.Count < needed)
                continue;
            // With 2 needed out of 5, the two strongest form the first level and the other three
            // become the spare.
            var first = monsters.GetRange(0, needed);
            groups.Add(new(synergy, first, monsters.GetRange(needed, monsters.Count - needed), SynergyMight(first, synergy, 1)));
        }
        groups = [.. groups.OrderByDescending(group => group.Might)];
        List<IHandMonster> army = [.. groups.SelectMany(group => group.Monsters).Distinct()];
        // With fewer monsters than slots there is nothing to choose, as Join takes them all.
        // Otherwise passes continue until the army is full or one adds nobody.
        var added = sorted.Count >= slots;
        for (var level = 1; added && army.Count < slots; level++)
            added = RaiseLevels(groups, level, army, slots);
        return Join(army, sorted, slots);
    }

    private static bool RaiseLevels(List<SynergyGroup> groups, int level, List<IHandMonster> army, int slots)
    {
        // The room is measured once per pass. A later group may therefore overshoot the slots,
        // which Join cuts back.
        var (before, room) = (army.Count, slots - army.Count);
        foreach (var (synergy, monsters, spare, _) in groups)
        {
            var levels = synergy.GetSynergyLevels();
            // A group must be able to fill the whole room alone and have enough spare monsters for
            // the level. The level is a zero-based index here, so 1 means the second level.
            if (spare.Count < room || level >= levels.Count || spare.Count < levels[level].minRequiredUnits - monsters.Count)
                continue;
            army.AddRange(spare.Take(room).Except(army).ToList());
            spare.RemoveRange(0, room);
            if (army.Count >= slots)
                break;
        }
        return army.Count > before;
    }

    private List<SynergyData> PossibleSynergiesFromMonsters(List<IHandMonster> monsters)
    {
        // The whole pool is counted as if it stood on the board together, regardless of slots.
        // Callers therefore check again how many different monsters each synergy has.
        var counts = new SynergisticMonstersData((IReadOnlyList<IUnitDataProvider>)monsters, ArmySide.Left);
        var synergies = new ActiveSynergiesProvider.LocalSynergyController(counts, _mode.IncludeWarlordSkills);
        synergies.GetSynergyForArmy(ArmySide.Left, _participant.GetInfo()?.GetWarlordStaticData());
        return [.. synergies.GetData(ArmySide.Left).Where(state => state.active).Select(state => state.synergy)];
    }

    /// <summary>The monsters that count for a synergy; only the strongest of several copies.</summary>
    private static List<IHandMonster> UniqueMonstersForSynergy(SynergyData synergy, List<IHandMonster> sorted) =>
        [.. sorted.Where(monster => FightUtils.IsFitForSynergy(monster, synergy)).DistinctBy(monster => monster.monsterId)];

    private static float SynergyMight(List<IHandMonster> monsters, SynergyData synergy, int level)
    {
        // Levels count from 1. A level without a multiplier adds no bonus, while 20 percent turns
        // mights of 100 and 200 into 120 + 240 = 360.
        var percent = level <= synergy.MightMultipliers.Count ? synergy.MightMultipliers[level - 1].MightMultiplier : 0;
        var sum = 0f;
        foreach (var monster in monsters)
            sum += monster.GetBattleMight() * percent / 100 + monster.GetBattleMight();
        return sum;
    }

    /// <summary>
    /// Chosen monsters keep their order and the strongest of the rest fill up. Duplicates must go,
    /// because one monster can fit several synergies.
    /// </summary>
    private static List<IHandMonster> Join(IEnumerable<IHandMonster> chosen, List<IHandMonster> sorted, int slots) =>
        [.. chosen.Concat(sorted).Distinct().Take(slots)];

    private static IEnumerable<List<IHandMonster>> AllCombinations(List<IHandMonster> sorted, int slots) =>
        slots < sorted.Count ? sorted.GetDifferentCombinations(slots) : [sorted];

    private static int CombinationCount(int monsters, int slots)
    {
        // Each step is itself a binomial coefficient, so the division leaves no remainder: 5
        // monsters on 3 slots give 3, 6, 10. If everybody fits, the loop is skipped and the count
        // is 1.
        var count = 1L;
        for (var i = 1; i <= slots && slots < monsters; i++)
            count = count * (monsters - slots + i) / i;
        return (int)Math.Min(count, int.MaxValue);
    }

    /// <summary>
    /// RaiseLevels uses up Spare, while Monsters remains the first-level set.
    /// </summary>
    private sealed record SynergyGroup(SynergyData Synergy, List<IHandMonster> Monsters, List<IHandMonster> Spare, float Might);
}
