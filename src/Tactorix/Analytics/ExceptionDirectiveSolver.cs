using Tactorix.Net;

namespace Tactorix.Analytics;

/// <summary>Reports a broken expectation as an error in the log, from where it goes on as an error report.</summary>
public static class ExceptionDirectiveSolver
{
    /// <summary>Throws nothing and shows nothing.</summary>
    public static void GenerateException(Exception e, object? sender = null) => Log.Error(Describe(e, sender));

    /// <inheritdoc cref="GenerateException"/>
    public static void GenerateExceptionWithoutWindow(Exception e, object? sender = null) => GenerateException(e, sender);

    /// <summary>Also stops the game with the error window. Returns the exception for the caller to throw.</summary>
    public static Exception GenerateFatalException(Exception e, object? sender = null)
    {
        Locator.GetService<INetworkErrorWindow>()?.ShowError(MvlError.ServerError);
        GenerateException(e, sender);
        return new InvalidOperationException(Describe(e, sender));
    }

    private static string Describe(Exception e, object? sender) => $"{sender} have exception: {e}";
}
