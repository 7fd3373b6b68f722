/*
 * Shows what a campaign round has earned and later sends it flying to the counters.
 * ShowSessionInfo asks the participant controller for coins and slots, fills the income element
 * and opens the window while the music fades out. HideInfoAndDoTrails is its counterpart: it
 * brings the music back, starts the trails and hides the window.
 */
using Tactorix.Assets.Sounds;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Journey;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>The result of a round in a campaign fight.</summary>
public sealed class PVESessionWindow : WindowScriptCore<PVESessionWindow>
{
    // From the blueprint.
    private CanvasText _victoryText = null!;
    private PVESessionIncomeInfoElement sessionIncomeInfoElement = null!;
    private float stopBattleMusicDuration = 0.3f;
    private float startBattleMusicDuration = 1;

    public override WindowType UIType => WindowType.CNVS;

    public static void ShowSessionInfo(IParticipantController participantController, int round, BattleResultEnum result)
    {
        var coins = participantController.GetSessionBattleCoinsInfo(result, round);
        var slots = participantController.GetSlotsCountAfterPVEBattle(round);
        Localization.Localize(instance._victoryText, "#session_victory");
        SoundManager.Instance.Live()?.FadeOutAllActiveMusic(instance.stopBattleMusicDuration);
        SessionWindow.PlayBattleResultSound(result);
        instance.sessionIncomeInfoElement.Init(result, coins, slots);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    /// <summary>Flies coins and slots to their counters. Resolves when they have arrived.</summary>
    public static IPromise HideInfoAndDoTrails(
        Transform coinsTrailParent, Transform coinsTrailDestination, Transform slotsTrailParent, Transform slotsTrailDestination)
    {
        // Comes before the check, so that the music returns even if the window is not shown and
        // there is nothing to fly.
        SoundManager.Instance.Live()?.FadeInAllActiveMusic(instance.startBattleMusicDuration);
        if (!IsInstantiatedAndShown())
            return new Deferred().Resolve();
        var income = instance.sessionIncomeInfoElement;
        var slots = income.DoSlotsTrails(slotsTrailParent, slotsTrailDestination); // before hiding: hidden rows have no position
        var coins = income.DoCoinsTrails(coinsTrailParent, coinsTrailDestination);
        WindowManager.HideWindow(NAME);
        // Both trails are already running side by side. Chaining them only makes the result wait
        // for the later one.
        return slots.Then(() => coins);
    }
}
