/*
 * Takes a code from the player through one request at a time and grants what the server returns.
 * Codes accepted earlier are refused locally; others go to ExchangeRewardsHandler, whose answer
 * leads either to the rewards claimer or to the error handler.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player.Rewards;

namespace Tactorix.Events.Codes;

/// <inheritdoc cref="IExchangeRewardsController"/>
public sealed class ExchangeRewardsRoot(
    IExchangeRewardsClaimer rewardsClaimer, IExchangeRewardsErrorHandler errorHandler, ILoadingVisualization loadingVisualization,
    IExchangeRewardsConstants constants) : IExchangeRewardsController
{
    private const float LoadingDelay = 0.4f;

    /// <summary>
    /// Lives only as long as this object and compares exactly: "abc" and "ABC" are two codes.
    /// </summary>
    private readonly HashSet<string> _claimedInSessionCodes = [];
    private bool _isAsking;

    public string DiscordUrl => constants.discord_url;

    public string FacebookGroupUrl => constants.facebook_group_url;

    public int ExchangeCodeCharacterLimit => constants.ExchangeCodeCharacterLimit;

    public void ApplyExchangeReward(string code, Action? callback)
    {
        if (_claimedInSessionCodes.Contains(code))
        {
            errorHandler.HandleError(ErrorType.ExchangeCodeAlreadyClaimed);
            return;
        }
        if (_isAsking) // a second click before the response must not give the rewards twice
            return;
        _isAsking = true;
        loadingVisualization.ShowLoading(LoadingDelay);
        ExchangeRewardsHandler.Instance.GetExchangeRewards(code, (error, rewards) =>
        {
            // Reset on success and failure alike, and before the callback, which may therefore
            // submit another code.
            _isAsking = false;
            loadingVisualization.HideLoading();
            if (error.noError)
            {
                // Only accepted codes are remembered, so one that failed can be tried again.
                _claimedInSessionCodes.Add(code);
                rewardsClaimer.ApplyRewards(rewards);
            }
            else
            {
                errorHandler.HandleError(error.errorType);
            }
            callback?.Invoke();
        });
    }
}
