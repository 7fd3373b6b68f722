using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Match;
using Tactorix.Player;

namespace Tactorix.Battle.View;

/// <summary>Controls the scene and the screens of a match.</summary>
public interface IBattleVisualController
{
    /// <summary>Shows the current match. Returns the given promise and resolves it when the scene is ready.</summary>
    IPromise ShowMatch(Deferred showMatchLoadingPromise);

    /// <summary>Resolves when the arena is loaded.</summary>
    IPromise StartArenaLoading(string arenaId, bool async);

    void ShowReconnectFade(bool active);

    /// <summary>Continues with the existing board after a reconnect.</summary>
    IPromise RestoreMatchVisual(IBattlefieldVisual? battlefieldVisual);

    /// <summary>Shows the result of the match. Resolves when the player may leave.</summary>
    /// <param name="place">The final place, or -1 if the match could not begin.</param>
    /// <param name="firstChestRewardCount">Result of <see cref="IMatchRewardController.StartChest"/>, or 0 without a chest.</param>
    IPromise OnMatchComplete(
        ModeType mode, int place, FameChangeData fameChange, MatchRewardInputProvider? matchRewardInputProvider,
        IMatchRewardController? multichestController, int firstChestRewardCount);

    /// <summary>Null until the scene is loaded.</summary>
    IBattlefieldVisual? GetBattlefieldVisual();

    IBattleController GetBattleController();

    /// <summary>Removes everything after an error.</summary>
    void DisposeOnError();
}
