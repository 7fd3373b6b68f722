using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;

namespace Tactorix.Match.Headless;

/// <summary>A whole match among computer players, as fast as it can be computed. Every battle is fought.</summary>
public sealed class ComputerMatch : ILocalMatchHost
{
    // Ends matches in which the last two armies can't harm each other.
    private const int LastRound = 100;

    private readonly FastClock _clock = new();
    private readonly LocalPhaseController _phases;

    public ComputerMatch(IModeDataProvider mode, IRandomProvider random, ILocalServerAiDecider ai)
    {
        var shop = new LocalShopController(mode, new LocalMonsterPool(random, mode));
        var units = new SimpleOpponentUnitDataProvider();
        Data = new(mode, random, shop, units, units, "");
        _phases = new(mode, _clock, Data, this, ai, new FoughtBattles(mode), _ => true, testMode: false);
        Data.CreateMatch();
        var players = LocalParticipantsInfoProvider.GetDefault("");
        for (var i = 1; i <= mode.GetParticipantCount(); i++)
            Data.CreateParticipant(players.GetParticipant(i));
    }

    /// <summary>Preparation begins before the players have moved.</summary>
    public event Action<RoundPhases>? OnPhaseStarted;

    public LocalMatchData Data { get; }

    public void Play()
    {
        _phases.StartRound(1);
        _clock.Run();
    }

    public bool CheckBattleEnded(bool isSurrender) =>
        Data.currentRound.round_id == LastRound || Data.thisMatch.players.Values.Count(player => player.profile.hp > 0) < 2;

    public void InvokeOnPhaseStarted(RoundPhasesData currentPhase) => OnPhaseStarted?.Invoke(currentPhase.currentPhase);
}
