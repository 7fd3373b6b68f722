using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>The window of a running battle.</summary>
public interface IBattleWindow
{
    /// <param name="reinit">Begins anew, although the window may be open.</param>
    void ShowBattle(IBattleController battleController, bool showfade, bool reinit);

    /// <summary>Runs the action once the window has shown everything that it shows one after another. Resolves then.</summary>
    IPromise ProcessVisualQueue(Action action)
    {
        action();
        return new Deferred().Resolve();
    }

    /// <summary>The battle is left: its windows give back what they hold.</summary>
    void Release()
    {
    }
}
