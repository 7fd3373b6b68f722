namespace Tactorix.Screens.Tests;

/// <summary>
/// Base of the tests of a feature in the whole game: real content, a logged-in player on a real server, the main scene. A test fails
/// when the game has logged an error that <see cref="ServedGame.Allow"/> has not excused. A start takes about a second: let
/// one test tell a whole story.
/// </summary>
public abstract class ScreenTest : IDisposable
{
    private ServedGame? _game;

    /// <summary>Started at its first use.</summary>
    private protected ServedGame Game
    {
        get
        {
            if (_game == null)
                (_game = NewGame()).Start();
            return _game;
        }
    }

    public virtual void Dispose()
    {
        var errors = _game?.Errors.Distinct().ToList() ?? [];
        _game?.Dispose();
        GC.SuppressFinalize(this);
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }

    /// <summary>For another date, language, screen or kind of player.</summary>
    private protected virtual ServedGame NewGame() => new();

    /// <summary>Waits for another player. The game's time stands still meanwhile.</summary>
    private protected void Wait(Task other)
    {
        while (!other.IsCompleted)
            Game.Step(0);
        other.GetAwaiter().GetResult();
    }
}
