using System.Numerics;
using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>The window of a running battle.</summary>
public interface IBattleWindow
{
    /// <param name="reinit">Initialises the window again even if it is open.</param>
    void ShowBattle(IBattleController battleController, bool showfade, bool reinit);

    /// <summary>Runs the action when the window's queue of animations has ended, then resolves.</summary>
    IPromise ProcessVisualQueue(Action action)
    {
        action();
        return new Deferred().Resolve();
    }

    /// <summary>Removes waiting animations after the connection to the match was lost.</summary>
    void ClearVisualQueue()
    {
    }

    /// <summary>Position of the coin counter in the window camera's world. Null while it is not shown.</summary>
    Vector3? CoinsPlace => null;

    /// <summary>The same for an offer of the shop.</summary>
    Vector3? GetOfferPlace(int shopIndex) => null;

    /// <summary>Keeps the displayed coins until <see cref="AnimateCoinsChange"/>.</summary>
    void LockCoins()
    {
    }

    /// <summary>Animates the displayed coins to the current amount.</summary>
    void AnimateCoinsChange()
    {
    }

    /// <summary>Releases everything that the battle's windows hold. Called when the battle is left.</summary>
    void Release()
    {
    }
}
