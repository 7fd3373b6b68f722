/*
 * Reads the newbie flow table into a list of steps, one for each row read. The constructor already
 * registers the object with the Locator, but Levels stays empty until ReadObjectsListFromConfig
 * has run.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Tutorial.NewbieFlow;

public interface INewbieFlowDataHelper
{
    /// <summary>In the table's order, which is the order of play.</summary>
    IReadOnlyList<INewbieFlowData> Levels { get; }
}

/// <summary>The table "NewbieFlow".</summary>
public sealed class NewbieFlowDataHelper : XMLHandler, INewbieFlowDataHelper
{
    private List<INewbieFlowData> _levels = [];

    public NewbieFlowDataHelper()
    {
        _initPaths("NewbieFlow");
        Locator.Register<INewbieFlowDataHelper>(this);
    }

    public IReadOnlyList<INewbieFlowData> Levels => _levels;

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var levels = new List<INewbieFlowData>();
        if (ReadXmlObjectFromZipFile<NewbieFlowConfigData>() is { } table)
            ReadRows(table.id, "NewbieFlow step", i => levels.Add(new NewbieFlowData(table, i)));
        // Replaced in one go after the rows are read, so a list that a caller got from Levels
        // earlier keeps its old steps.
        _levels = levels;
    }

    private sealed class NewbieFlowData(NewbieFlowConfigData table, int i) : INewbieFlowData
    {
        /// <summary>
        /// Throws for text that is no whole number. The type below is lenient instead: "CREATIVE"
        /// gives Creative, while an empty or unknown text gives Fight.
        /// </summary>
        public int Id { get; } = int.Parse(table.id[i], CultureInfo.InvariantCulture);
        public NewbieFlowStepType Type { get; } =
            string.Equals(table.type[i], nameof(NewbieFlowStepType.Creative), StringComparison.OrdinalIgnoreCase)
                ? NewbieFlowStepType.Creative
                : NewbieFlowStepType.Fight;
        public string Mode { get; } = table.mode[i];
        public string BarUnlock { get; } = table.bar_unlock[i];
        public string Level { get; } = table.level[i];
    }
}
