using Tactorix.Economy.Rewards;
using Tactorix.Serialization;

namespace Tactorix.Net.Summons;

/// <summary>
/// Has the game server draw a summon's rewards. The server keeps a draw until it has been applied: a repeated request returns the same one.
/// </summary>
public sealed class SummonHandler : MvlHandler<SummonHandler>
{
    private const string SummonPath = "summon/cached_summon";
    private const string SpecialSummonPath = "summon/cached_special_summon";
    private const string RoulettePath = "summon/cached_roulette_spin";

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [SummonPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited,
        [SpecialSummonPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited,
        [RoulettePath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited,
    };

    /// <param name="onGetSummon">Gets the draw, or null with the error.</param>
    public void GetSummons(SummonInfo itemToSend, Action<MvlError, SummonDraw?> onGetSummon) =>
        Post<SummonInfo, ServerSummonData>(SummonPath, itemToSend, (error, answer) => onGetSummon(error, answer?.result));

    /// <inheritdoc cref="GetSummons"/>
    public void GetSpecialSummons(SpecialSummonInfo itemToSend, Action<MvlError, SummonDraw?> onGetSummon) =>
        Post<SpecialSummonInfo, ServerSummonData>(SpecialSummonPath, itemToSend, (error, answer) => onGetSummon(error, answer?.result));

    /// <param name="onGetSummon">Gets the lots that were won, or null with the error.</param>
    public void GetRouletteSummons(SummonRouletteInfo itemToSend, Action<MvlError, IReadOnlyList<string>?> onGetSummon) =>
        Post<SummonRouletteInfo, ServerSummonRouletteData>(
            RoulettePath, itemToSend, (error, answer) => onGetSummon(error, answer?.result?.lots_rewards));

    private sealed class ServerSummonData : MvlResponseError
    {
        public SummonDraw? result { get; set; }
    }

    private sealed class ServerSummonRouletteData : MvlResponseError
    {
        public RouletteDraw? result { get; set; }
    }

    private sealed class RouletteDraw
    {
        public List<string> lots_rewards { get; set; } = [];
    }
}

/// <param name="summon_id">The lot.</param>
/// <param name="group_type">"monster" or "equip".</param>
public sealed record SummonInfo(int summon_id, int count, string group_type);

/// <inheritdoc cref="SummonInfo"/>
public sealed record SpecialSummonInfo(int count, string group_type);

/// <param name="count">Spins that are bought.</param>
/// <param name="spin_done">Spins before these.</param>
public sealed record SummonRouletteInfo(int minievent_id, int count, int spin_done);

/// <summary>The rewards of a summon.</summary>
public sealed class SummonDraw
{
    public int summon_id { get; set; }
    public int count { get; set; }

    /// <summary>Sent back with the action that applies the draw.</summary>
    public string uid { get; set; } = "";
    public string group_type { get; set; } = "";
    public List<RewardSaveData> rewards { get; set; } = [];
}
