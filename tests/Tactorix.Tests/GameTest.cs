namespace Tactorix.Tests;

/// <summary>
/// Base of the tests that touch the game's process-wide services: each case starts with fresh ones. An error that a case
/// logs without expecting it fails the case.
/// </summary>
public abstract class GameTest : IDisposable
{
    private readonly List<string> _errors = [];

    protected GameTest()
    {
        ResetServices();
        Log.Received += Note;
    }

    public virtual void Dispose()
    {
        Log.Received -= Note;
        ResetServices();
        Assert.Empty(_errors);
        GC.SuppressFinalize(this);
    }

    /// <summary>Requires an error, warning or exception in the log that contains the text, and takes it off the list.</summary>
    protected void ExpectLogged(string part)
    {
        var index = _errors.FindIndex(text => text.Contains(part));
        Assert.True(index >= 0, $"Not logged: {part}\nLogged: {string.Join('\n', _errors)}");
        _errors.RemoveAt(index);
    }

    // Each process-wide service that a test can leave behind has its line here.
    private static void ResetServices()
    {
        Locator.Reset();
        DateTimeModule.Reset();
        EngineRandom.Seed(1);
    }

    private void Note(string text, string trace, LogType type)
    {
        if (type != LogType.Log)
            _errors.Add(text);
    }
}
