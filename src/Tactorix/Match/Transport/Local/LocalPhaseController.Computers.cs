/*
 * Makes all moves of one computer player in a single go during the start of a preparation.
 * LetDecide asks the decider for one move at a time and PerformDecision carries it out on the
 * match data, so the next decision sees the outcome of the last. The whole player record is
 * reported once, after the final move.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

// The moves of computer players.
public sealed partial class LocalPhaseController
{
    private void LetDecide(string id, SocketsPlayerData player)
    {
        // The limit ends a turn whose decider doesn't come to None, for instance when it repeats a
        // refused move that changes nothing.
        for (var i = 0; i < MaxAiIterations; i++)
        {
            var decision = aiDecider.MakeDecision(localMatchData.ShopController.GetPlayer(id), player, Round.round_id);
            if (decision.decisionType == AiDecision.DecisionType.None)
                break;
            if (PerformDecision(decision, id) is var error && error != MatchErrorCode.None)
                Log.Warning($"{id} may not do this: {decision}, {error}");
        }
        host.InvokeOnPlayerUpdated(id, player);
    }

    private MatchErrorCode PerformDecision(AiDecision decision, string id)
    {
        switch (decision.decisionType)
        {
            case AiDecision.DecisionType.BuySlot:
                return localMatchData.BuySlot(id);
            case AiDecision.DecisionType.BuyUnit:
                // A player with 1 coin and a price of 3 is raised to 3, one with 5 keeps 5.
                var profile = localMatchData.thisMatch.players[id].profile;
                // Only a tutorial's script spends what isn't there.
                profile.coins = Math.Max(profile.coins, LocalMatchData.GetPrice(decision.unitToBuy));
                return localMatchData.BuyUnit(id, decision.unitToBuy, decision.positionInShop, "", out _);
            case AiDecision.DecisionType.SellUnit:
                return localMatchData.SellUnit(id, decision.placeUnitUid!);
            case AiDecision.DecisionType.RefreshShop:
                return localMatchData.RefreshShop(Round.round_id, id, removeCoins: true);
            case AiDecision.DecisionType.PlaceUnit:
                return localMatchData.ChangeUnitPosition(id, decision.placeUnitUid!, decision.unitPlace, UnitPositionType.Desk);
            // The guard covers both kinds, and the case stands first, so the two below are reached
            // in PVE only.
            case AiDecision.DecisionType.RemoveUnit_PVE or AiDecision.DecisionType.GenerateUnit_PVE
                when modeDataProvider.modeType != ModeType.PVE:
                Log.Error($"PVE decision in mode {modeDataProvider.modeType}!");
                break;
            case AiDecision.DecisionType.RemoveUnit_PVE:
                localMatchData.RemoveUnit_PVE(id, decision.placeUnitUid!);
                break;
            case AiDecision.DecisionType.GenerateUnit_PVE:
                localMatchData.GenerateUnit_PVE(id, decision.unitToBuy, decision.unitPlace);
                break;
        }
        // Also the answer after the logged PVE error, so LetDecide goes on without a second
        // warning.
        return MatchErrorCode.None;
    }
}
