namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>Logs an error that must not stop the game.</summary>
    public static void ThrowExceptionOnDevOrLogError(string errorMessage, bool showErrorWindow = false) => Log.Error(errorMessage);

    /// <summary>Runs an action whose failure must not reach the caller; it is reported with its full text.</summary>
    public static void SuppressExceptions(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception error)
        {
            ThrowExceptionOnDevOrLogError(error.ToString());
        }
    }

    /// <summary>For developers' builds; silent in this one.</summary>
    public static void DevLogError(string log)
    {
    }

    /// <inheritdoc cref="DevLogError"/>
    public static void LogErrorInEditor(string errorMessage)
    {
    }
}
