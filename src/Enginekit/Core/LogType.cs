namespace Enginekit;

/// <summary>Kinds of log entries, in the order of the numbers that settings use.</summary>
public enum LogType
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}
