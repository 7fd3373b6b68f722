using System.Numerics;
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

    /// <summary>Drops what it was going to show of a match that has been cut off.</summary>
    void ClearVisualQueue()
    {
    }

    /// <summary>Where the player's coins are counted, in the world of the windows; null while that is not shown.</summary>
    Vector3? CoinsPlace => null;

    /// <summary>The same for an offer of the shop.</summary>
    Vector3? GetOfferPlace(int shopIndex) => null;

    /// <summary>Leaves the shown coins as they are until <see cref="AnimateCoinsChange"/>.</summary>
    void LockCoins()
    {
    }

    /// <summary>Counts up or down to what the player has.</summary>
    void AnimateCoinsChange()
    {
    }

    /// <summary>The battle is left: its windows give back what they hold.</summary>
    void Release()
    {
    }
}
