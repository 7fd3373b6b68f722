using Tactorix.Foundation.Util;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Summons;

/// <summary>Settings that several summons share.</summary>
/// <param name="Multiplier">How many draws one of its big summons has.</param>
/// <param name="FreePeriod">After this time the count of its free summons restarts.</param>
internal sealed record SummonGroup(string Id, string Page, int Multiplier, int FreeTimes, TimeSpan FreePeriod);

/// <summary>Which summon belongs to which group.</summary>
internal sealed class SummonLots
{
    private readonly Dictionary<string, SummonGroup> _groups = [];
    private readonly Dictionary<(string Kind, int Lot), string> _groupOf = [];

    private SummonLots(ContentSet content)
    {
        var groups = content.Columns<SummonGroupConfigData>("SummonGroups");
        for (var i = 0; i < groups.group_id.Count; i++)
            _groups.TryAdd(groups.group_id[i], new(
                groups.group_id[i], groups.page[i], MyUtil.SafeParseInt(groups.multiplier[i]),
                MyUtil.SafeParseInt(groups.free_buy_times[i]),
                TimeSpan.FromSeconds(MyUtil.SafeParseInt(groups.free_buy_times_refresh[i]))));
        var monsters = content.Columns<BankSummonMonsterConfigData>("SummonMonsters");
        foreach (var (id, group) in monsters.id.Zip(monsters.group))
            _groupOf[("monster", MyUtil.SafeParseInt(id))] = group;
        var equipment = content.Columns<SummonEquipLotConfigData>("SummonEquip");
        foreach (var (id, group) in equipment.id.Zip(equipment.group))
            _groupOf[("equip", MyUtil.SafeParseInt(id))] = group;
    }

    public static SummonLots Of(ContentSet content) => content.Derived(set => new SummonLots(set));

    /// <param name="kind">"monster" or "equip".</param>
    public SummonGroup? FindGroup(string kind, int lot) =>
        _groupOf.TryGetValue((kind, lot), out var id) ? _groups.GetValueOrDefault(id) : null;

    /// <summary>The summon of a kind that belongs to a group.</summary>
    public int? FindLot(string kind, string group) =>
        _groupOf.Where(lot => lot.Key.Kind == kind && lot.Value == group).Select(lot => (int?)lot.Key.Lot).FirstOrDefault();
}
