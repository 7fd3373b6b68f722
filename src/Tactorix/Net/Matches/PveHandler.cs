/*
 * Asks the game server for the seed of a campaign fight and hands it to the caller as text. A
 * failure is logged and comes back to the caller as "0", so a fight can go on without an answer.
 */
using Tactorix.Player.Army;
using Tactorix.Serialization;

namespace Tactorix.Net.Matches;

/// <inheritdoc/>
public sealed class PveHandler : MvlHandler<PveHandler>, IPveSeeds
{
    private const string SeedPath = "match/get_pve_seed";
    private const string NoSeed = "0";

    /// <summary>
    /// Without IgnoreErrors a failure would stop the game, and without Awaited a server that is too
    /// busy would end in silence; onResponse would run in neither case.
    /// </summary>
    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        new Dictionary<string, CallRules> { [SeedPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited };

    public void GetPveSeed(Action<string> onResponse) => Post<PveSeedResponse>(SeedPath, (error, answer) =>
    {
        if (!error.noError)
            Log.Error($"There is no seed for a campaign fight: {error}");
        onResponse(answer?.result?.seed ?? NoSeed);
    });

    /// <summary>For developers: the armies of these players. The server has no such call, so it rejects at once.</summary>
    public IPromise<IReadOnlyList<ArmySaveData>> GetPveArmy_DEV(IReadOnlyList<string> profileIds)
    {
        Log.Warning($"The server has no call for the armies of {string.Join(", ", profileIds)}");
        return new Deferred<IReadOnlyList<ArmySaveData>>().Reject();
    }

    private sealed class PveSeedResponse : MvlResponseError
    {
        public PveSeed? result { get; set; }
    }

    private sealed class PveSeed
    {
        public string? seed { get; set; }
    }
}
