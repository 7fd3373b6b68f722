/*
 * Carries a round from the start of its fight to the start of the next round. StartBattle sets a
 * timer that leads to FinishBattle, which settles the battles still open and closes the round.
 * StartSecondGap then either stops because the match is over or sets the timer for FinishRound.
 * The steps hand over by timer, so one that sets none halts the rounds.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

// From the fight to the next round.
public sealed partial class LocalPhaseController
{
    private void StartBattle()
    {
        var duration = Enter(RoundPhases.Fight, modeDataProvider.BattlePhaseDurationInSeconds());
        _battleTimerInstance = localMatchTimer.InvokeAfterTime(FinishBattle, duration + InfraConstants.endFightPhaseDelay);
    }

    private void FinishBattle()
    {
        // FindAll makes a list of its own, so the same battles can still be reported in the next
        // frame, after Decide has settled them.
        var unreported = Round.battles.FindAll(battle => battle.state != SocketsBattleState.Finished);
        unreported.ForEach(Decide);
        localMatchData.FinishRound();
        host.InvokeOnRoundUpdated(Round);
        foreach (var (id, player) in localMatchData.thisMatch.players)
            host.InvokeOnPlayerUpdated(id, player);
        host.InvokeOnPhaseFinished(RoundPhases.Fight);
        localMatchTimer.InvokeOnNextFrame(() => unreported.ForEach(host.InvokeOnBattleUpdated));
        StartSecondGap();
    }

    /// <summary>
    /// Ends a battle without a reported result: by the expected result if there is one. Otherwise a campaign fight is lost.
    /// </summary>
    private void Decide(SocketsBattleData battle)
    {
        if (localMatchData.TryApplyExpectedResult(battle.id))
            return;
        var verdict = modeDataProvider.modeType == ModeType.PVE ? new("", []) : judge.Judge(battle, localMatchData.thisMatch.players);
        localMatchData.ApplyBattleResult(battle.id, verdict.Winner, verdict.Units);
    }

    private void StartSecondGap()
    {
        var duration = Enter(RoundPhases.FightToPrepareGap, modeDataProvider.BattleGapDurationInSeconds());
        // Once the match is over no timer is set, so no further round begins.
        if (host.CheckBattleEnded(isSurrender: false))
            return;
        TriggerShopRefresh(Round.round_id + 1);
        localMatchTimer.InvokeAfterTime(FinishRound, duration);
    }

    private void FinishRound()
    {
        host.InvokeOnPhaseFinished(RoundPhases.FightToPrepareGap);
        foreach (var (id, shop) in localMatchData.ShopController.GetPlayers())
        {
            // Round is still the finished one here, and the price stops at 0: 3 with a discount of
            // 5 gives 0.
            shop.slot_price = Math.Max(0, shop.slot_price - modeDataProvider.GetSlotDiscount(Round.round_id));
            host.InvokeOnShopUpdated(id, shop);
            host.InvokeOnSlotsPriceUpdate(id, shop.slot_price);
        }
        var next = Round.round_id + _roundIncrement;
        // A raised increment counts once: after round 4 with 3 comes 7, then 8.
        _roundIncrement = 1;
        StartRound(next);
    }
}
