/*
 * Defines the rules by which FilteredLogHandler decides about a log entry. CanPrint converts the
 * platform's log type to a LogLevel and asks the subclass's Filter whether the entry matches; the
 * result is Skip, Print or Hide. A rule only votes: its order and CheckNextFilters tell the
 * handler how to combine the votes.
 */
namespace Tactorix.Analytics.Logs;

public enum LogLevel
{
    Any = 0,
    Log = 1,
    Assert = 2,
    Warning = 3,
    Error = 4,
    Exception = 5,
}

public enum FilterResult
{
    Skip = 0,
    Print = 1,
    Hide = 2,
}

public static class MvlLogUtils
{
    /// <summary>
    /// An unknown log type becomes Any, which among the level rules only one set to Any matches.
    /// </summary>
    public static LogLevel ToLogLevel(LogType logType) => logType switch
    {
        LogType.Error => LogLevel.Error,
        LogType.Assert => LogLevel.Assert,
        LogType.Warning => LogLevel.Warning,
        LogType.Log => LogLevel.Log,
        LogType.Exception => LogLevel.Exception,
        _ => LogLevel.Any,
    };
}

/// <summary>A rule that prints or hides the log entries that it matches.</summary>
public abstract class MvlLogFilter(bool print, bool checkNextFilters, int order)
{
    /// <summary>False makes a match of this rule final.</summary>
    public bool CheckNextFilters => checkNextFilters;

    public int Order => order;

    /// <summary>
    /// With print false, a match gives Hide and a miss gives Skip, so a rule has no say about
    /// entries that it does not match.
    /// </summary>
    public FilterResult CanPrint(LogType logType, SceneObject? context, string text) =>
        !Filter(MvlLogUtils.ToLogLevel(logType), context, text) ? FilterResult.Skip : print ? FilterResult.Print : FilterResult.Hide;

    protected abstract bool Filter(LogLevel level, SceneObject? context, string text);
}

public sealed class MvlLogFilterLogLevel(LogLevel logLevel, bool print, bool checkNextFilters, int order)
    : MvlLogFilter(print, checkNextFilters, order)
{
    protected override bool Filter(LogLevel level, SceneObject? context, string text) => logLevel == LogLevel.Any || logLevel == level;
}

public sealed class MvlLogFilterMessageStarts(string messageStarts, bool print, bool checkNextFilters, int order)
    : MvlLogFilter(print, checkNextFilters, order)
{
    protected override bool Filter(LogLevel level, SceneObject? context, string text) =>
        text.StartsWith(messageStarts, StringComparison.Ordinal);
}

/// <summary>
/// Ordinal comparison is case-sensitive: "Error" does not match a message that has only "error".
/// </summary>
public sealed class MvlLogFilterMessageContains(string messageContains, bool print, bool checkNextFilters, int order)
    : MvlLogFilter(print, checkNextFilters, order)
{
    protected override bool Filter(LogLevel level, SceneObject? context, string text) =>
        text.Contains(messageContains, StringComparison.Ordinal);
}
