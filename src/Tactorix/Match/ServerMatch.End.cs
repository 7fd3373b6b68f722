/*
 * Handles the event that ends the match for the local player. OnFinished settles fame and league
 * first, then fills a match record, opens the prize from it and passes both to listeners and to
 * the closing visuals. The match is left only when those visuals are done, while tutorial triggers
 * and statistics go out without waiting for them.
 */
using Tactorix.Analytics;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player;

namespace Tactorix.Match;

public sealed partial class ServerMatch
{
    /// <summary>The match is over for the local player: records it, shows it and leaves.</summary>
    private void OnFinished(SocketsServerPlayerMatchResultData end)
    {
        _isFinished = true;
        // The finished flag is already set here, so it holds even when the error window cuts the
        // rest short.
        if (Locator.GetService<INetworkErrorWindow>() is { IsShown: true })
            return; // the game is restarting
        // Without a stored player result, the league's current points stand in, or 0 without a
        // league module.
        var fame = end.pvp_player?.fame ?? Locator.GetService<ILeagueModule>()?.leaguePoints ?? 0; // the server may fail to store a result
        var fameChange = new FameChangeData(fame, end.pvp_player?.season); // before the league takes over the new fame
        if (end.pvp_player != null)
            Locator.GetService<ILeagueModule>()?.UpdateCurLeague(end.pvp_player);
        var record = new MatchRecord(_modeDataProvider, end.place, fameChange);
        // Without a local controller the left side is null, which equals no number, so nothing is
        // noted.
        if (end.place == 1
            && _participants.GetLocalParticipantController()?.GetParticipant().GetCurrentWarlordHealth()
                == _modeDataProvider.GetWarlordStartHp())
            record.NoteFullHealth();
        record.UpdateDailyChest();
        if (_socketController.connectionType == ConnectionType.Server)
            record.Finish(GetId(), end.is_surrender);
        var prize = record.OpenPrize();
        OnMatchFinished?.Invoke(new MatchResult(end.place > 1 ? ResultType.Defeat : ResultType.Victory, prize));
        _battleController.GetBattleVisualController()
            .OnMatchComplete(_modeDataProvider.modeType, end.place, fameChange, record.PrizeInput, prize, record.FirstChestRewardCount)
            .Done(() =>
            {
                if (_battleController.GetCurrentMatch() is not { } current || current == this) // the player may be in the next one
                    _battleController.LeaveMatch(false, end.place != -1);
            });
        if (Locator.GetService<ITutorialController>() is { } tutorial)
        {
            tutorial.ReceiveTrigger($"{TutorialTriggers.TakePlaceInMatch}_{end.place}");
            tutorial.ReceiveTrigger(TutorialTriggers.BattleCompleted);
        }
        ThirdStatisticHandler.statisticsHandler?.SendPlayerMatch(true, end.place, GetId(), _modeDataProvider, _participants, fameChange);
    }
}
