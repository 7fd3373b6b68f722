using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Offers;

public interface IBundleGroupsDataHelper
{
    /// <summary>All groups by their ids, in the order of the table.</summary>
    IReadOnlyDictionary<int, IBundleGroupStaticData> BundleGroups { get; }

    /// <summary>All types that the table has.</summary>
    IReadOnlySet<string> BundleGroupTypes { get; }
}

/// <summary>The table "BundleGroups".</summary>
public sealed class BundleGroupsDataHelper(bool read_xml) : XMLHandler("BundleGroups", read_xml), IBundleGroupsDataHelper
{
    public IReadOnlyDictionary<int, IBundleGroupStaticData> BundleGroups { get; private set; } =
        new Dictionary<int, IBundleGroupStaticData>();

    public IReadOnlySet<string> BundleGroupTypes { get; private set; } = new HashSet<string>();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        BundleGroups = ReadFromConfig();
        // Only now: players lose the history of types that it lacks.
        BundleGroupTypes = BundleGroups.Values.Select(group => group.Type).ToHashSet();
    }

    public IReadOnlyDictionary<int, IBundleGroupStaticData> ReadFromConfig()
    {
        var groups = new OrderedDictionary<int, IBundleGroupStaticData>();
        var offers = Locator.Require<IBundlesDataHelper>();
        if (ReadXmlObjectFromZipFile<BundleGroupConfigData>() is { } table)
            ReadRows(table.id, "BundleGroup", i =>
            {
                var group = new BundleGroupStaticData(table, i, offers);
                groups.Add(group.Id, group);
            });
        return groups;
    }
}
