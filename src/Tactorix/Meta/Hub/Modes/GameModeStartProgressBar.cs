/*
 * Counts the steps completed towards the Ranked mode, from the last seen step to the present one.
 * When the count is complete, Init passes OnThresholdShown to the fill, and that callback stores
 * the value and raises OnMaxValue for the window that owns the bar.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Hub.Modes;

/// <summary>The way to the Ranked mode.</summary>
public sealed class GameModeStartProgressBar : GameModeProgressBar
{
    private float multiplyBarWidth = 1.1536f; // from the blueprint

    private static int MaxValue => (int)GameModeUtils.StepsToUnlockRanked;
    /// <summary>
    /// Capped, so 12 steps of 10 count as 10 and the equality test in Init still recognises a
    /// complete bar.
    /// </summary>
    private static int NewValue => Math.Min(GameModeUtils.CurrentRankedUnlockStepsCompleted, MaxValue);

    public override void SaveLastSeenValue() => GameModeUtils.Store(GameModeUtils.PREFSKEY_LAST_SEEN_RANKED_UNLOCK_STEP, NewValue);

    public override void Init()
    {
        Prepare(multiplyBarWidth);
        SetRightIcon(LeagueDataHelper.GetLeague(LeagueDataHelper.GetStartLeague()));
        _descr_TF.Owner.SetActive(true);
        leagueNumberContainer.SetActive(false);
        SetProgressNumber(GameModeUtils.LastSeenRankedUnlockStep, NewValue, MaxValue);
        SetFillBar(GameModeUtils.LastSeenRankedUnlockStep, NewValue, MaxValue, NewValue == MaxValue ? OnThresholdShown : null);
    }

    public override void ShowHint()
    {
        var text = Localization.Localize("#casual_mode_hint_descr").Replace("%val%", MaxValue.ToString(CultureInfo.InvariantCulture));
        HintUtil.ShowRewardItemHint(showHintButton, Localization.Localize("#casual_mode_hint_title"), LocalizationUtils.ApplyEndings(text));
    }

    private void OnThresholdShown()
    {
        // The full count is stored before OnMaxValue is raised, so a listener already finds it
        // saved.
        AudioLibrary.GameUiSounds.Craft();
        SaveLastSeenValue();
        OnMaxValue?.Invoke();
    }
}
