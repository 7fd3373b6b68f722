namespace Tactorix.Startup;

/// <summary>The page that the game runs in. A program of its own has none.</summary>
public interface IWebManager
{
    /// <param name="call">A line of script. Whatever it holds of outside texts must have been escaped.</param>
    void CallJSFunction(string call);
}
