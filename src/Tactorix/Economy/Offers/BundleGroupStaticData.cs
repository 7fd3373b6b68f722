using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Offers;

/// <summary>A row of the table "BundleGroups": which offers belong together, when they begin, and what ends them.</summary>
public interface IBundleGroupStaticData
{
    int Id { get; }

    /// <summary>The activity during which it runs; empty for an ordinary group.</summary>
    string Action_ID { get; }

    /// <summary>At most one group of a type runs at a time.</summary>
    string Type { get; }

    /// <summary>Groups of the same one share a page.</summary>
    string VisualType { get; }

    /// <summary>A group that began before this date is regenerated after it.</summary>
    DateTime ForceRegenerateDate { get; }

    /// <summary>Seconds until it begins when it follows a group that has run out.</summary>
    int AppearDelay { get; }

    /// <summary>The same when a purchase has ended that group.</summary>
    int AppearDelayAfterBuy { get; }

    bool IsUnlocked { get; }

    /// <summary>The fixed offers that are unlocked now.</summary>
    List<IBundleData> BundlesForAddToGroup { get; }

    /// <summary>Draws the random offers, new ones at every call.</summary>
    List<IBundleData> GetRandomBundles();

    /// <summary>How many offers of which types can be drawn now.</summary>
    List<BundleTypeInfo> RandomTypes { get; }

    IReadOnlyList<IBundleEndTrigger> EndTriggers { get; }

    BundleGroupVisualInfo VisualInfo { get; }

    bool isActivitiesBundle { get; }

    bool isBattlePassBundle { get; }

    int Order { get; }
}

/// <summary>Asks for some offers of a type.</summary>
public sealed record BundleTypeInfo(string type, int count);

/// <inheritdoc cref="IBundleGroupStaticData"/>
public sealed class BundleGroupStaticData : IBundleGroupStaticData
{
    private readonly UnlockBundlesResolver _unlockBundlesResolver;
    private readonly List<IBundleData> guaranteedConfigBundles = [];
    private readonly List<BundleTypeInfo> _randomTypes = [];

    public BundleGroupStaticData(BundleGroupConfigData table, int i, IBundlesDataHelper offers)
    {
        Id = Cells.Int(table.id[i]);
        Type = table.type[i];
        Action_ID = table.activity_id[i];
        VisualType = table.visual_type[i];
        if (table.regenerate_date[i].Length > 0)
            ForceRegenerateDate = MyUtil.ParseDateTimeFromString(table.regenerate_date[i], BundleUtils.DateTimeFormatShort);
        AppearDelay = Cells.IntOr(table.chain_appear_delay[i], 0);
        AppearDelayAfterBuy = Cells.IntOr(table.chain_appear_delay_after_buy[i], 0);
        Order = Cells.IntOr(table.order[i], int.MaxValue);
        AddFixed(table.bundle_ids[i].Replace(" ", ""), offers);
        AddTypes(table.bundle_types[i].Replace(" ", ""), offers);
        _unlockBundlesResolver = new(table, i);
        EndTriggers = MyUtil.StringToStringList(table.end_triggers[i]).ConvertAll(ReadTrigger);
        VisualInfo = new(table, i);
    }

    public int Id { get; }

    public string Action_ID { get; }

    public string Type { get; }

    public string VisualType { get; }

    public DateTime ForceRegenerateDate { get; }

    public int AppearDelay { get; }

    public int AppearDelayAfterBuy { get; }

    public bool IsUnlocked => _unlockBundlesResolver.IsUnlocked;

    public List<IBundleData> BundlesForAddToGroup => guaranteedConfigBundles.FindAll(bundle => bundle.IsUnlocked);

    public List<BundleTypeInfo> RandomTypes =>
        [.. _randomTypes
            .Select(draw => draw with { count = Math.Min(draw.count, UnlockedOf(draw.type).Count) })
            .Where(draw => draw.count > 0)];

    public IReadOnlyList<IBundleEndTrigger> EndTriggers { get; }

    public BundleGroupVisualInfo VisualInfo { get; }

    public bool isActivitiesBundle => Action_ID.Length > 0;

    public bool isBattlePassBundle => VisualInfo.VisualViewType == BundleUtils.VisualViewType.BattlePass;

    public int Order { get; }

    public List<IBundleData> GetRandomBundles()
    {
        var drawn = new List<IBundleData>();
        foreach (var (type, count) in RandomTypes)
        {
            var left = UnlockedOf(type);
            if (left.FindAll(bundle => !BundleUtils.HoldsOwnedKeepsake(bundle)) is var fresh && fresh.Count >= count)
                left = fresh;
            if (count >= left.Count)
            {
                drawn.AddRange(left);
                continue;
            }
            for (var n = 0; n < count; n++)
            {
                var index = Common.GetRandomInt(0, left.Count);
                drawn.Add(left[index]);
                left.RemoveAt(index);
            }
        }
        return drawn;
    }

    private static List<IBundleData> UnlockedOf(string type) =>
        Locator.Require<IBundlesDataHelper>().CachedByTypeBundles.GetValueOrDefault(type)?.Where(bundle => bundle.IsUnlocked).ToList()
        ?? [];

    private static IBundleEndTrigger ReadTrigger(string entry) => entry.Split(':') is [var name, var value, ..]
        ? BundleEndTriggersFabric.CreateEndTrigger(name, value)
        : throw new FormatException($"{entry} has no value");

    /// <summary>Single ids and ranges: "1,3-5".</summary>
    private static IEnumerable<int> ReadIds(string cell)
    {
        foreach (var entry in cell.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var ends = Array.ConvertAll(entry.Split('-'), id => int.Parse(id, CultureInfo.InvariantCulture));
            for (var id = ends[0]; id <= ends[^1]; id++)
                yield return id;
        }
    }

    private void AddFixed(string cell, IBundlesDataHelper offers)
    {
        foreach (var id in ReadIds(cell))
        {
            if (offers.Bundles.TryGetValue(id, out var bundle))
                guaranteedConfigBundles.Add(new BundleData(bundle));
            else
                MyUtil.ThrowExceptionOnDevOrLogError($"Have no bundle id:{id} in BundleGroup: {Id}");
        }
    }

    /// <summary>A type alone adds all its offers, "type:2" draws two of them at the group's start.</summary>
    private void AddTypes(string cell, IBundlesDataHelper offers)
    {
        foreach (var entry in cell.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(':') is [var type, var count, ..])
            {
                _randomTypes.Add(new(type, int.Parse(count, CultureInfo.InvariantCulture)));
                continue;
            }
            if (!offers.CachedByTypeBundles.TryGetValue(entry, out var bundles))
            {
                Log.Error("Couldn't parse bundleTypes: " + cell);
                throw new FormatException($"No offer is of the type {entry}");
            }
            guaranteedConfigBundles.AddRange(bundles);
        }
    }
}

/// <summary>How a group's page looks.</summary>
public sealed class BundleGroupVisualInfo
{
    public BundleGroupVisualInfo(BundleGroupConfigData table, int i)
        : this(table.page_button_sprite[i], table.visual_view_type[i]) { }

    public BundleGroupVisualInfo(MyDataRow row)
        : this(row["page_button_sprite"], row["visual_view_type"]) { }

    private BundleGroupVisualInfo(string sprite, string view)
    {
        pageButtonSprite = sprite;
        VisualViewType = MyUtil.ParseEnum<BundleUtils.VisualViewType>(view, ignoreCase: false);
    }

    /// <summary>The picture on the page's tab.</summary>
    public string pageButtonSprite { get; }

    public BundleUtils.VisualViewType VisualViewType { get; }
}
