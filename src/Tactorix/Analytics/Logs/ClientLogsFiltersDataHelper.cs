/*
 * Turns the rows of a configuration table into log rules and announces them through a static
 * event. Read keeps the rows whose state equals the current server's, and MvlLogFilterFabric
 * builds one rule from each. LogsRoot listens to ParseCompleted and swaps the rules into its
 * FilteredLogHandler, so it has to subscribe before the table is read to get that read's rules.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;

namespace Tactorix.Analytics.Logs;

/// <summary>
/// The table "ClientLogsFilters": the rules of the log for the kind of server in use. A bad row fails the read, and the rules in
/// force stay: without one of its rules a list could hide every error.
/// </summary>
public sealed class ClientLogsFiltersDataHelper(bool read_xml)
    : LazyTable<ClientLogsFiltersDataHelper, List<MvlLogFilter>>("ClientLogsFilters", read_xml)
{
    public static event Action<IReadOnlyList<MvlLogFilter>>? ParseCompleted;

    /// <summary>Reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyList<MvlLogFilter> Filters => Rows;

    public override void ReadObjectsListFromConfig()
    {
        // The event comes after the base call, so an exception in the read leaves subscribers
        // uncalled.
        base.ReadObjectsListFromConfig();
        ParseCompleted?.Invoke(Filters);
    }

    protected override List<MvlLogFilter> Read()
    {
        var filters = new List<MvlLogFilter>();
        // Without a server state service the default state selects the rows.
        var state = Locator.GetService<IServerState>()?.ServerStateType ?? ServerStateUtils.DEFAULT_STATE;
        if (ReadXmlObjectFromZipFile<MvlLogFilterConfigData>() is { } table)
            ReadRows(table.state, nameof(MvlLogFilter), i =>
            {
                // Rows for other server states are skipped before parsing, so a mistake in them
                // does no harm here.
                if (ServerStateUtils.ParseServerState(table.state[i]) == state)
                    filters.Add(ParseItem(table, i));
            });
        return filters;
    }

    private static MvlLogFilter ParseItem(MvlLogFilterConfigData table, int i)
    {
        try
        {
            return MvlLogFilterFabric.Parse(table, i);
        }
        catch (Exception error)
        {
            throw new FormatException($"ClientLogsFilters. error in filter row\n{table}\n{error}", error);
        }
    }
}

public static class MvlLogFilterFabric
{
    public static MvlLogFilter Parse(MvlLogFilterConfigData configData, int index)
    {
        var print = configData.print[index].Trim() == "1";
        // The column is the inverse of the flag: "1" makes a match final, anything else lets later
        // rules be checked.
        var checkNext = configData.break_check[index].Trim() != "1";
        // Text that is not a whole number gives order 0 instead of failing the row.
        var order = int.TryParse(configData.order[index], CultureInfo.InvariantCulture, out var number) ? number : 0;
        // Not trimmed, unlike the other text columns: spaces count in the comparison.
        var value = configData.filter_value[index];
        return configData.filter_type[index].Trim().ToLowerInvariant() switch
        {
            "loglevel" => new MvlLogFilterLogLevel(ParseLogLevel(value), print, checkNext, order),
            "startswith" => new MvlLogFilterMessageStarts(value, print, checkNext, order),
            "contains" => new MvlLogFilterMessageContains(value, print, checkNext, order),
            var kind => throw new NotImplementedException("Unknown filter_type " + kind),
        };
    }

    public static LogLevel ParseLogLevel(string text) => MyUtil.ParseEnum<LogLevel>(text, ignoreCase: false);
}
