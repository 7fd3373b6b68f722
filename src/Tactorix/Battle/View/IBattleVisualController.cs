using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Match;
using Tactorix.Player;

namespace Tactorix.Battle.View;

/// <summary>All that is seen of a match.</summary>
public interface IBattleVisualController
{
    /// <summary>Shows the current match. Answers the given promise, which it resolves when the scene stands.</summary>
    IPromise ShowMatch(Deferred showMatchLoadingPromise);

    /// <summary>Resolves when the arena is loaded.</summary>
    IPromise StartArenaLoading(string arenaId, bool async);

    void ShowReconnectFade(bool active);

    /// <summary>Goes on with a board that has outlived a lost link.</summary>
    IPromise RestoreMatchVisual(IBattlefieldVisual? battlefieldVisual);

    /// <summary>Shows how the match has ended; resolves when the player may leave it.</summary>
    /// <param name="place">-1 when the match could not begin.</param>
    /// <param name="firstChestRewardCount">What <see cref="IMatchRewardController.StartChest"/> has answered, 0 without a chest.</param>
    IPromise OnMatchComplete(
        ModeType mode, int place, FameChangeData fameChange, MatchRewardInputProvider? matchRewardInputProvider,
        IMatchRewardController? multichestController, int firstChestRewardCount);

    /// <summary>Null until the scene stands.</summary>
    IBattlefieldVisual? GetBattlefieldVisual();

    IBattleController GetBattleController();

    /// <summary>Drops all after a fault.</summary>
    void DisposeOnError();
}
