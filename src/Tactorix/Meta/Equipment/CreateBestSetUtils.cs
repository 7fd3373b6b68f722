using System.Runtime.CompilerServices;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Player.Items;

namespace Tactorix.Meta.Equipment;

/// <summary>
/// Chooses the items that give a monster the most might: the best of each slot, or whole sets where that pays, and its magic item.
/// </summary>
public static class CreateBestSetUtils
{
    /// <summary>
    /// A set that loses so many times its bonus isn't tried on. Together, items are worth up to half as much again as alone.
    /// </summary>
    private const double HopefulShare = 2;

    private static readonly ConditionalWeakTable<MonsterData, EquipMightCacheHelper> MightCaches = [];

    // Kept with the module that it was read from, so that a restart drops it.
    private static readonly ConditionalWeakTable<IForgeModule, List<IEquipData>> Collections = [];

    /// <summary>The player's unworn items as they were at the first question since <see cref="ResetCachedEquipCollection"/>.</summary>
    public static IReadOnlyList<IEquipData> EquipCollection =>
        Collections.GetValue(Forge, forge => forge.GetEquipCollectionWithoutMagicItems(false));

    private static IForgeModule Forge => MonsterData.ForgeModule
        ?? throw new InvalidOperationException("The forge module has not been made");

    public static void ResetCachedEquipCollection() => Collections.Clear();

    /// <summary>
    /// The best items, those that are worn already among them. When a set wins, its pieces take the place of better ones.
    /// </summary>
    /// <param name="equipAfterCreating">Also puts the ordinary ones on.</param>
    /// <param name="showData">The monster.</param>
    /// <param name="equipCollection">What to choose from; the player's unworn items when null.</param>
    /// <param name="onSomethingChanged">Runs when an item has been put on.</param>
    public static List<IEquipData> CreateBestSet(
        bool equipAfterCreating, MonsterData showData, IReadOnlyList<IEquipData>? equipCollection = null, Action? onSomethingChanged = null)
    {
        var best = ChooseOrdinary(showData, equipCollection ?? Forge.GetEquipCollectionWithoutMagicItems(false), out var changes);
        if (equipAfterCreating && PutOn(showData, Improve(showData, best, changes)))
        {
            onSomethingChanged?.Invoke();
            return CreateBestSet(false, showData);
        }
        ConsiderMagicItems(showData, best, changes);
        return Improve(showData, best, changes);
    }

    /// <summary>Whether the monster would be mightier with the best items than it is now. Looks at <see cref="EquipCollection"/>.</summary>
    public static bool HasBestSet_WithCache(MonsterData monster)
    {
        var best = CreateBestSet(false, monster, EquipCollection);
        if (best.TrueForAll(item => Wears(monster, item)))
            return false;
        var outfit = new MonsterEquipDummy([.. monster.EquippedItems], monster);
        var before = outfit.GetMightWithSets();
        best.ForEach(outfit.AddItem);
        return outfit.GetMightWithSets() > before;
    }

    /// <summary>For every slot the items that the monster may wear there.</summary>
    public static Dictionary<int, List<IEquipData>> GetItemsForMonster(MonsterData monster, IReadOnlyList<IEquipData> equipCollection)
    {
        var slots = Enumerable.Range(1, EquipStaticData.SlotMax).ToDictionary(slot => slot, _ => new List<IEquipData>());
        foreach (var item in equipCollection)
            if (item.Count > 0 && item.MonsterFits(monster) && slots.TryGetValue(item.SlotId, out var candidates))
                candidates.Add(item);
        return slots;
    }

    /// <param name="changes">What else may make the whole outfit better: all the best pieces, each of them, and each whole set.</param>
    private static List<IEquipData> ChooseOrdinary(
        MonsterData monster, IReadOnlyList<IEquipData> collection, out List<IReadOnlyList<IEquipData>> changes)
    {
        var gains = MightCaches.GetOrCreateValue(monster);
        var possibleSets = new OrderedDictionary<ItemSetData, EquipBestInfoHelper>();
        var best = new List<IEquipData>();
        var pieces = new Dictionary<string, (IEquipData Item, int Loss)>(); // the best of each kind, against the best of its slot
        var might = monster.GetRawMight();
        foreach (var (slot, candidates) in GetItemsForMonster(monster, collection))
        {
            if (monster.EquippedItems.FirstOrDefault(item => item.SlotId == slot) is { } worn)
                candidates.Add(worn);
            if (candidates.Count == 0)
                continue;
            var ranking = candidates.ConvertAll(item => new Candidate(item, gains.GetMight(item, monster)));
            ranking.Sort();
            best.Add(ranking[0].Item);
            might += ranking[0].Gain;
            foreach (var (item, gain) in ranking)
                pieces.TryAdd(item.Id, (item, ranking[0].Gain - gain));
            NoteSets(ranking, possibleSets, monster, gains);
        }
        changes = [best, .. best.Select(item => (IEquipData[])[item])];
        foreach (var set in ItemSetDataHelper.ItemSets.Values)
            if (set.setRequirements.All(pieces.ContainsKey)
                && set.setRequirements.Sum(id => pieces[id].Loss) < HopefulShare * (set.GetSetMightGain() - 1) * might)
                changes.Add([.. set.setRequirements.Select(id => pieces[id].Item)]);

        List<IEquipData> chosen = [];
        var bestDiff = -1;
        foreach (var (set, found) in possibleSets)
            if (found.items.Count == set.setRequirements.Count && found.diff > bestDiff)
            {
                bestDiff = found.diff;
                chosen = found.items;
            }
        return best.ConvertAll(item => chosen.Find(piece => piece.SlotId == item.SlotId) ?? item);
    }

    /// <summary>
    /// Notes the set pieces of one slot, down to the first whose set doesn't make up for what it loses against the slot's best.
    /// </summary>
    private static void NoteSets(
        List<Candidate> ranking, OrderedDictionary<ItemSetData, EquipBestInfoHelper> possibleSets,
        MonsterData monster, EquipMightCacheHelper gains)
    {
        foreach (var (item, gain) in ranking)
        {
            if (item.IsMagical)
                continue;
            var loss = ranking[0].Gain - gain;
            foreach (var set in EquipDataHelper.Items[item.Id].boundSets)
            {
                var bonus = gains.GetSetBonus(set, monster);
                if (bonus <= loss)
                    return;
                if (possibleSets.TryGetValue(set, out var found))
                    found.OnItemFound(item, loss);
                else
                    possibleSets.Add(set, new(item, (int)bonus - loss));
            }
        }
    }

    /// <summary>
    /// The choice above adds up what the items are worth alone. Together they may be worth more or less: changes the outfit for as long as
    /// it gets better.
    /// </summary>
    private static List<IEquipData> Improve(MonsterData monster, List<IEquipData> outfit, List<IReadOnlyList<IEquipData>> changes)
    {
        var might = MightOf(outfit);
        for (int i = 0, failed = 0; failed < changes.Count; i = (i + 1) % changes.Count, failed++)
        {
            if (changes[i].All(outfit.Contains))
                continue;
            List<IEquipData> changed = [.. outfit.Where(item => !changes[i].Any(other => other.SlotId == item.SlotId)), .. changes[i]];
            if (MightOf(changed) is var better && better <= might)
                continue;
            (outfit, might, failed) = (changed, better, 0);
        }
        return outfit;

        int MightOf(List<IEquipData> items) => new MonsterEquipDummy(items, monster).GetMightWithSets();
    }

    private static bool Wears(MonsterData monster, IEquipData item) =>
        monster.SaveData.applied_items.GetValueOrDefault(item.SlotId) == item.UID;

    private static bool PutOn(MonsterData monster, List<IEquipData> items)
    {
        var missing = items.FindAll(item => !Wears(monster, item));
        foreach (var item in missing)
            monster.EquipItem(item.SlotId, item);
        return missing.Count > 0;
    }

    private static void ConsiderMagicItems(MonsterData monster, List<IEquipData> chosen, List<IReadOnlyList<IEquipData>> changes)
    {
        var magicItems = MagicItemModule.instance.GetEquipsForMonster(monster.monsterId);
        if (magicItems.Count == 0)
            return;
        foreach (var item in magicItems) // also with the best pieces, in place of a set that it breaks
            changes.AddRange([[item], [.. changes[0].Where(other => other.SlotId != item.SlotId), item]]);
        var rival = chosen.Find(item => item.SlotId == magicItems[0].SlotId);
        var outfit = new MonsterEquipDummy([.. chosen], monster);
        var toBeat = rival == null ? 0 : outfit.GetMightWithSets();
        var (magic, might) = magicItems.Select(item =>
        {
            outfit.AddItem(item);
            return (Item: item, Might: outfit.GetMightWithSets());
        }).MaxBy(trial => trial.Might);
        if (might <= toBeat || magic.Id == rival?.Id)
            return;
        if (rival != null)
            chosen.Remove(rival);
        chosen.Add(magic);
    }

    /// <summary>The larger gain comes first, then the greater id, then the higher grade.</summary>
    private readonly record struct Candidate(IEquipData Item, int Gain) : IComparable<Candidate>
    {
        public int CompareTo(Candidate other) => Gain != other.Gain ? other.Gain.CompareTo(Gain)
            : Item.Id != other.Item.Id ? string.Compare(other.Item.Id, Item.Id, StringComparison.InvariantCulture)
            : other.Item.InnerId.CompareTo(Item.InnerId);
    }
}

/// <summary>The pieces of one set that have been found for a monster, and what wearing them would gain or lose.</summary>
internal sealed class EquipBestInfoHelper(IEquipData first, int baseDiff)
{
    public int diff { get; private set; } = baseDiff;

    public List<IEquipData> items { get; } = [first];

    /// <summary>Of each slot only the first piece counts: it is the better one.</summary>
    public void OnItemFound(IEquipData data, int loss)
    {
        if (loss < 0 || data.SlotId == items[^1].SlotId)
            return;
        diff -= loss;
        items.Add(data);
    }
}
