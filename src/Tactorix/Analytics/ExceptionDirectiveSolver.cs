namespace Tactorix.Analytics;

/// <summary>Reports faults that must not stop the game.</summary>
public static class ExceptionDirectiveSolver
{
    /// <summary>Writes the error to the log, from where it goes on as an error report. Throws nothing.</summary>
    public static void GenerateException(Exception e, object? sender = null) =>
        Log.Error($"{sender} have exception: {e}");
}
