/*
 * Loads the activities into a map that keeps the order of the rows, on which the choice between
 * activities of one group depends. The clock goes into each activity, which uses it to work out
 * its dates.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.Activities;

public interface IActivitiesDataHelper
{
    /// <summary>By id, in the order of the rows.</summary>
    IReadOnlyDictionary<string, ActivityData> ActivitiesData { get; }
}

/// <summary>The table "Activities".</summary>
public sealed class ActivitiesDataHelper : XMLHandler, IActivitiesDataHelper
{
    private readonly IActivitiesDateTimeModule _dateTimeModule;

    public ActivitiesDataHelper(IActivitiesDateTimeModule dateTimeModule, bool read_xml)
    {
        // Must be set before the reading below, which hands it to the rows.
        _dateTimeModule = dateTimeModule;
        _initPaths("Activities");
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public IReadOnlyDictionary<string, ActivityData> ActivitiesData { get; private set; } = new OrderedDictionary<string, ActivityData>();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        if (ReadXmlObjectFromZipFile<ActivitiesConfigData>() is { } table)
            Read(table);
    }

    /// <summary>
    /// Add throws on a repeated id. The property is assigned last, so the former map survives a
    /// failed read.
    /// </summary>
    internal void Read(ActivitiesConfigData table)
    {
        var activities = new OrderedDictionary<string, ActivityData>();
        ReadRows(table.id, "Activities", i => activities.Add(table.id[i], new(table, i, _dateTimeModule)));
        ActivitiesData = activities;
    }
}
