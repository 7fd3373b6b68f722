using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Screens;

public interface IVisualHelpersDataProvider : IService
{
    /// <summary>The JSON of this name; throws for an unknown one.</summary>
    string GetDataForVisualHelper(string visualHelperName);
}

/// <summary>The table "VisualHelpers": JSON documents by which screens choose colours and icons, cut into twenty cells.</summary>
public sealed class VisualHelpersDataProvider : XMLHandler, IVisualHelpersDataProvider
{
    private readonly Dictionary<string, string> _visualHelperDatas = [];

    public VisualHelpersDataProvider(bool read_xml)
    {
        _initPaths("VisualHelpers");
        if (read_xml)
            ReadObjectsListFromConfig();
        Locator.Register<IVisualHelpersDataProvider>(this);
    }

    public string GetDataForVisualHelper(string visualHelperName) => _visualHelperDatas[visualHelperName];

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _visualHelperDatas.Clear();
        if (ReadXmlObjectFromZipFile<VisualHelpersConfigData>() is { } table)
            ReadRows(table.name, "VisualHelper", i => _visualHelperDatas.Add(table.name[i], CreateCorrectJson(table, i)));
    }

    /// <summary>Joins the cells up to the first empty one.</summary>
    internal static string CreateCorrectJson(VisualHelpersConfigData table, int index)
    {
        List<string>[] columns =
        [
            table.json1, table.json2, table.json3, table.json4, table.json5, table.json6, table.json7,
            table.json8, table.json9, table.json10, table.json11, table.json12, table.json13, table.json14,
            table.json15, table.json16, table.json17, table.json18, table.json19, table.json20,
        ];
        return string.Concat(columns.Select(column => column[index]).TakeWhile(cell => !string.IsNullOrEmpty(cell)));
    }
}
