/*
 * Presents the outcome of a round and sends the earned coins to a counter. ShowSessionInfo fills
 * the single instance and then shows it: Fill picks one of three titles, swaps the music for a
 * result sound, and lets Fit stack the parts by what is visible. The window is left either through
 * HideInfoAndDoTrails, which flies the coins, or through Dismiss, which does not; both bring the
 * music back.
 */
using Tactorix.Assets.Sounds;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>The result of a round's battle and the earned coins, which then fly to the counter.</summary>
public sealed class SessionWindow : WindowScriptCore<SessionWindow>
{
    // Heights in the blueprint. The income's origin lies above the line over its sum.
    private const float Top = 150, UnderRibbon = 120, Row = 36, IncomeLine = 68, IncomeBottom = 150;

    // From the blueprint.
    public SessionTitleElement victoryTitleElement = null!;
    public SessionTitleElement defeatTitleElement = null!;
    public SessionTitleElement drawTitleElement = null!;
    public SessionIncomeInfoElement sessionIncomeInfoElement = null!;
    private SpriteWidget felt = null!;
    private float stopBattleMusicDuration = 0.3f;
    private float startBattleMusicDuration = 1;

    public static void ShowSessionInfo(IParticipantController participantController, int round, BattleResultEnum result)
    {
        instance.Fill(participantController, round, result);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    /// <summary>Flies the coins to the counter. Resolves when they have arrived.</summary>
    public static IPromise HideInfoAndDoTrails(Transform trailParent, Transform trailDestination)
    {
        // Comes before the check, so the music returns even if the window is not shown.
        SoundManager.Instance.Live()?.FadeInAllActiveMusic(instance.startBattleMusicDuration);
        if (!IsInstantiatedAndShown())
            return new Deferred().Resolve();
        // Before hiding: hidden rows have no position.
        var trails = instance.sessionIncomeInfoElement.DoTrails(trailParent, trailDestination);
        WindowManager.HideWindow(NAME);
        return trails;
    }

    /// <summary>Hides the window without animation.</summary>
    public static void Dismiss()
    {
        if (!IsInstantiatedAndShown())
            return;
        SoundManager.Instance.Live()?.FadeInAllActiveMusic(instance.startBattleMusicDuration);
        WindowManager.HideWindow(NAME);
    }

    /// <summary>
    /// A draw gets the sound of a defeat, as everything but a win does.
    /// </summary>
    public static SoundPromise PlayBattleResultSound(BattleResultEnum result) =>
        result == BattleResultEnum.WIN ? AudioLibrary.BattleSounds.BattleWin() : AudioLibrary.BattleSounds.BattleLose();

    private void Fill(IParticipantController participantController, int round, BattleResultEnum result)
    {
        var coins = participantController.GetSessionBattleCoinsInfo(result, round);
        var title = result switch
        {
            BattleResultEnum.WIN => victoryTitleElement,
            BattleResultEnum.LOSE => defeatTitleElement,
            _ => drawTitleElement,
        };
        // The titles share one place, so exactly the chosen one stays active.
        foreach (var other in (SessionTitleElement[])[victoryTitleElement, defeatTitleElement, drawTitleElement])
            other.Owner.SetActive(other == title);
        SoundManager.Instance.Live()?.FadeOutAllActiveMusic(stopBattleMusicDuration);
        PlayBattleResultSound(result);
        title.Init(result, participantController);
        sessionIncomeInfoElement.Init(result, coins);
        // Comes last, because the title's streak and the number of income rows are known only
        // after both Init calls.
        Fit(title.HasStreak);
    }

    /// <summary>Arranges the visible parts and adjusts the background's height.</summary>
    private void Fit(bool hasStreak)
    {
        // A visible streak takes the height of one row, so what follows moves down by 36.
        var y = UnderRibbon - (hasStreak ? Row : 0);
        var rows = sessionIncomeInfoElement.RowCount * Row;
        // With a streak and 3 rows, y is 84 and rows is 108, which puts the income at 84 - 108 +
        // 68 = 44.
        var income = y - rows + IncomeLine;
        sessionIncomeInfoElement.Transform.LocalPosition = new(0, income, 0);
        // Relative to the income's origin. In the example this is 54 - 68 = -14, thus 30 in the
        // window, the middle between 84 and -24.
        sessionIncomeInfoElement.incomeItemsGrid.Transform.LocalPosition = new(0, rows / 2 - IncomeLine, 0);
        var bottom = income - IncomeBottom;
        // The example's bottom is 44 - 150 = -106, so the height is 256 and the centre lies at 22.
        felt.Height = (int)(Top - bottom);
        felt.Transform.LocalPosition = new(0, (Top + bottom) / 2, 0);
    }
}
