using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Offers;

public interface IBundlesDataHelper
{
    /// <summary>All offers by their ids, in the order of the table.</summary>
    IReadOnlyDictionary<int, IBundleData> Bundles { get; }

    /// <summary>Those that have a type, by it.</summary>
    IReadOnlyDictionary<string, List<IBundleData>> CachedByTypeBundles { get; }
}

/// <summary>The table "Bundles". It is read before the groups, which look their offers up here.</summary>
public sealed class BundlesDataHelper(bool read_xml) : XMLHandler("Bundles", read_xml), IBundlesDataHelper
{
    public IReadOnlyDictionary<int, IBundleData> Bundles { get; private set; } = new Dictionary<int, IBundleData>();

    public IReadOnlyDictionary<string, List<IBundleData>> CachedByTypeBundles { get; private set; } =
        new Dictionary<string, List<IBundleData>>();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        Bundles = ReadFromConfig();
        CachedByTypeBundles = Bundles.Values
            .Where(bundle => bundle.Type.Length > 0)
            .GroupBy(bundle => bundle.Type)
            .ToDictionary(type => type.Key, type => type.ToList());
    }

    public IReadOnlyDictionary<int, IBundleData> ReadFromConfig()
    {
        var bundles = new OrderedDictionary<int, IBundleData>();
        if (ReadXmlObjectFromZipFile<BundleConfigData>() is { } table)
            ReadRows(table.id, "Bundle", i =>
            {
                var bundle = new BundleData(table, i);
                bundles.Add(bundle.Id, bundle);
            });
        return bundles;
    }
}
