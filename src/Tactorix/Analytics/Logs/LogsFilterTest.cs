/*
 * Feeds rules into the live FilteredLogHandler of LogsRoot, driven by switches that are checked at
 * the start and in every frame. LogsRoot must have run Init before, because the filter exists only
 * from then on.
 */
namespace Tactorix.Analytics.Logs;

/// <summary>Lets a developer try the log filter by hand: each switch adds its rules once.</summary>
/// <remarks>Not used yet. For a developer's own scene.</remarks>
public sealed class LogsFilterTest : SceneNode
{
    private bool AddLevelFilters;
    private bool PrintLogs;
    private bool AddStartsWith;
    private bool AddContains;
    private List<string> LogsToPrint = [];
    private string StartsWithFilter = "";
    private string ContainsFilter = "";

    /// <summary>
    /// Starts above the orders 0 to 5 of the level rules. The last match decides, so a warning
    /// hidden by the level rule at 0 is printed after all if a text rule at 6 matches it.
    /// </summary>
    private int _counter = 6;

    private static FilteredLogHandler Filter => LogsRoot.Instance.LogFilter;

    protected override void OnStarted() => AddLevels();

    protected override void OnFrame()
    {
        AddLevels();
        if (AddStartsWith)
        {
            Filter.AddFilter(new MvlLogFilterMessageStarts(StartsWithFilter, print: true, checkNextFilters: true, _counter++));
            AddStartsWith = false;
            StartsWithFilter = "";
        }
        if (AddContains)
        {
            Filter.AddFilter(new MvlLogFilterMessageContains(ContainsFilter, print: true, checkNextFilters: true, _counter++));
            AddContains = false;
            ContainsFilter = "";
        }
        // This switch is not cleared, so the texts are logged in every frame while it is on.
        if (PrintLogs)
            LogsToPrint.ForEach(text => Log.Info(text));
    }

    private void AddLevels()
    {
        if (!AddLevelFilters)
            return;
        AddLevelFilters = false;
        Add(LogLevel.Warning, print: false, 0);
        Add(LogLevel.Log, print: false, 1);
        Add(LogLevel.Error, print: true, 3);
        Add(LogLevel.Exception, print: true, 4);
        Add(LogLevel.Assert, print: true, 5);

        static void Add(LogLevel level, bool print, int order) =>
            Filter.AddFilter(new MvlLogFilterLogLevel(level, print, checkNextFilters: true, order));
    }
}
