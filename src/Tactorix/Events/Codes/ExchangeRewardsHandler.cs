/*
 * Posts a typed code to the server and passes the outcome to a callback as an error and a list of
 * rewards. The caller must check the error, since an empty list can also come with a success.
 */
using Tactorix.Net;
using Tactorix.Player.Rewards;
using Tactorix.Serialization;

namespace Tactorix.Events.Codes;

/// <summary>Asks the game server what a code is worth.</summary>
public sealed class ExchangeRewardsHandler : MvlHandler<ExchangeRewardsHandler>
{
    private const string RewardsPath = "rewards/get_exchange_reward";

    /// <summary>
    /// Keyed by the constant that the request uses, so both name the same path.
    /// </summary>
    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        new Dictionary<string, CallRules> { [RewardsPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited };

    /// <param name="callback">Gets no rewards after a failure.</param>
    public void GetExchangeRewards(string code, Action<MvlError, IReadOnlyList<ExchangeRewardServerData>> callback) =>
        Post<GetRewardsRequest, GetRewardsResponse>(
            RewardsPath, new(code), (error, answer) => callback(error, answer?.result?.rewards ?? []));

    private sealed record GetRewardsRequest(string exchange_code);

    private sealed class GetRewardsResponse : MvlResponseError
    {
        /// <summary>
        /// May be null, like the rewards inside it; GetExchangeRewards turns either case into an
        /// empty list.
        /// </summary>
        public RewardsResponseBody? result { get; set; }
    }

    private sealed class RewardsResponseBody
    {
        public List<ExchangeRewardServerData>? rewards { get; set; }
    }
}
