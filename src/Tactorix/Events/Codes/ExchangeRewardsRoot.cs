using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player.Rewards;

namespace Tactorix.Events.Codes;

/// <summary>Codes that the player types in for rewards.</summary>
public interface IExchangeRewardsController
{
    string DiscordUrl { get; }

    string FacebookGroupUrl { get; }

    /// <summary>0 for codes of any length.</summary>
    int ExchangeCodeCharacterLimit { get; }

    /// <param name="callback">Runs when the server has answered, whatever it says; not for a code that it has accepted before.</param>
    void ApplyExchangeReward(string code, Action? callback);
}

/// <inheritdoc cref="IExchangeRewardsController"/>
public sealed class ExchangeRewardsRoot(
    IExchangeRewardsClaimer rewardsClaimer, IExchangeRewardsErrorHandler errorHandler, ILoadingVisualization loadingVisualization,
    IExchangeRewardsConstants constants) : IExchangeRewardsController
{
    private const float LoadingDelay = 0.4f;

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
        if (_isAsking) // a second click before the answer must not bring the rewards twice
            return;
        _isAsking = true;
        loadingVisualization.ShowLoading(LoadingDelay);
        ExchangeRewardsHandler.Instance.GetExchangeRewards(code, (error, rewards) =>
        {
            _isAsking = false;
            loadingVisualization.HideLoading();
            if (error.noError)
            {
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
