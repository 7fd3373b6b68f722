namespace Tactorix.Analytics.Logs;

/// <summary>Puts the filter in front of the log, and gives it the rules of the table whenever that is read.</summary>
public sealed class LogsRoot : SingletonSceneNode<LogsRoot>
{
    private static LogsRoot? _instance;

    public static bool Inited => _instance != null;

    public FilteredLogHandler LogFilter { get; private set; } = null!;

    public override void Init()
    {
        _instance = this;
        Log.Handler = LogFilter = new(Log.Handler, []);
        ClientLogsFiltersDataHelper.ParseCompleted += InitializeFilters;
    }

    protected override void OnDestroyed() => ClientLogsFiltersDataHelper.ParseCompleted -= InitializeFilters;

    private void InitializeFilters(IReadOnlyList<MvlLogFilter> filters)
    {
        Log.Info("Initialize log filters");
        LogFilter.ResetFilters(filters);
    }
}
