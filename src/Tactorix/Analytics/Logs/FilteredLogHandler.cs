using System.Globalization;

namespace Tactorix.Analytics.Logs;

/// <summary>
/// Passes log entries on, or hides them. Without rules all pass; with any, the last matching one decides, and what none matches is hidden.
/// Exception objects always pass. Any thread may log; only the main thread changes the rules.
/// </summary>
public sealed class FilteredLogHandler(ILogHandler logHandler, IEnumerable<MvlLogFilter> filters) : ILogHandler
{
    // Replaced as a whole and never changed, because other threads read it.
    private volatile MvlLogFilter[] _filters = Sorted(filters);

    public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args)
    {
        try
        {
            if (_filters.Length > 0 && !CanPrint(type, context, string.Format(CultureInfo.InvariantCulture, format, args)))
                return;
        }
        catch (Exception failure)
        {
            // The entry is printed as well: a broken rule must not hide it.
            logHandler.LogFormat(LogType.Exception, null, "{0}", failure.Message);
        }
        logHandler.LogFormat(type, context, format, args);
    }

    public void LogException(Exception e, SceneObject? context) => logHandler.LogException(e, context);

    public bool CanPrint(LogType logType, SceneObject? context, string text)
    {
        var rules = _filters;
        var passes = rules.Length == 0;
        foreach (var rule in rules)
        {
            var result = rule.CanPrint(logType, context, text);
            if (result == FilterResult.Skip)
                continue;
            passes = result == FilterResult.Print;
            if (!rule.CheckNextFilters)
                break;
        }
        return passes;
    }

    /// <summary>Puts the rule behind those of the same or a lower order.</summary>
    public void AddFilter(MvlLogFilter filter)
    {
        if (_filters.Contains(filter))
            Log.Error($"Filter with priority {filter.Order} already exists");
        else
            _filters = Sorted(_filters.Append(filter));
    }

    /// <summary>Replaces all rules in one step.</summary>
    public void ResetFilters(params IEnumerable<MvlLogFilter> replacements) => _filters = Sorted(replacements);

    private static MvlLogFilter[] Sorted(IEnumerable<MvlLogFilter> rules) => [.. rules.OrderBy(rule => rule.Order)];
}
