/*
 * Wraps another decider and puts a queue of injected decisions per player in front of it.
 * MakeDecision uses up the player's queue first and asks the wrapped decider once it is empty; the
 * shop lock is passed straight through.
 */
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Tutorial;

/// <summary>Lets computer players make the tutorial's moves before their own.</summary>
public sealed class TutorialAiController(ILocalServerAiDecider localServerAi) : ITutorialAiController, ILocalServerAiDecider
{
    /// <summary>
    /// Keyed by the id that MakeDecision reads from profile_id. An emptied queue stays and is
    /// reused by the next injection.
    /// </summary>
    private readonly Dictionary<string, Queue<AiDecision>> _injectedDecisions = [];

    public bool RefreshShopIsLocked
    {
        get => localServerAi.RefreshShopIsLocked;
        set => localServerAi.RefreshShopIsLocked = value;
    }

    public void SetRefreshShopLocked(bool isLocked) => RefreshShopIsLocked = isLocked;

    public void InjectDecision(string playerId, AiDecision decision)
    {
        if (!_injectedDecisions.TryGetValue(playerId, out var decisions))
            _injectedDecisions[playerId] = decisions = [];
        decisions.Enqueue(decision);
    }

    public AiDecision MakeDecision(SocketsPlayerShopData? shopController, SocketsPlayerData player, int round) =>
        _injectedDecisions.TryGetValue(player.profile_id, out var decisions) && decisions.TryDequeue(out var decision)
            ? decision
            : localServerAi.MakeDecision(shopController, player, round);
}
