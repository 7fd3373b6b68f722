using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Screens;

/// <summary>A subject of the support form: text keys of itself and of the subject above it, which is "0" at the top.</summary>
public sealed record SupportTreeData(string Name, string ParentName, string Link)
{
    public const string SupportTreePrefix = "#support_tree_";
}

public interface ISupportTreeDataHelper
{
    IReadOnlyList<SupportTreeData> SupportTreeData { get; }
}

/// <summary>The table "SupportTree".</summary>
public sealed class SupportTreeDataHelper(bool readXmlImmediately) : XMLHandler("SupportTree", readXmlImmediately), ISupportTreeDataHelper
{
    private readonly List<SupportTreeData> _tree = [];

    public IReadOnlyList<SupportTreeData> SupportTreeData => _tree;

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _tree.Clear();
        if (ReadXmlObjectFromZipFile<SupportTreeConfigData>() is { } table)
            ReadRows(table.name, "SupportTree", i => _tree.Add(
                new(Key(table.name[i]), table.parent_name[i] == "0" ? "0" : Key(table.parent_name[i]), table.link[i])));
    }

    private static string Key(string name) => Screens.SupportTreeData.SupportTreePrefix + name;
}
