/*
 * Shows a streak as a coloured frame that stays and a banner that hides after _streakFlagShowTime
 * seconds. UpdateStreakVisual works out the tier and passes the matching look to Apply, or calls
 * HideStreak when there is nothing to show. Apply renews text, colours and timer on each call, but
 * replaces the effects only when _currentStreakStep changes.
 */
using System.Collections;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Config.Texts;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

// A streak of wins or defeats is shown by a frame and, for a while, by a banner.
public sealed partial class PlayerMatchElement
{
    private static readonly int ShowAllTag = Animator.Hash("ShowAll");
    private static readonly int HideTapeOnlyTag = Animator.Hash("HideTapeOnly");
    private static readonly int HideAllTag = Animator.Hash("HideAll");

    public CanvasImage streakFrameSprite = null!;
    public CanvasText streakTapeLabel = null!;
    public SceneItem _streakTapeContainer = null!;
    public Transform effectsParent = null!;
    public List<PlayerElementStreakColorSettings> _loseStreakColorSettings = [];
    private CanvasImage streakFrameGlowSprite = null!;
    private CanvasImage streakTapeImage = null!;
    private float _streakFlagShowTime = 4;
    private Animator? _streakTapeAnimator;
    private SceneItem _streakFrameContainer = null!;
    private List<PlayerElementStreakColorSettings> _winStreakColorSettings = [];

    private readonly List<SceneItem> _currentStreakEffects = [];
    /// <summary>
    /// The tier on display, negative for defeats, so that a win streak and a lose streak of the
    /// same tier differ; null while hidden.
    /// </summary>
    private int? _currentStreakStep;
    private Routine? _tapeTimer;

    private void UpdateStreakVisual(StreakSeries? series)
    {
        if (_streakFrameContainer == null || _streakTapeContainer == null)
            return;
        // Tier 0 means hide: the player is out of the match, or there is no series, a count of
        // zero or a draw.
        var tier = _isInMatch && series is { GetStreakCount: > 0 } && series.streakType != BattleResultEnum.DRAW
            ? ParticipantController!.GetStreakUpgradeStep()
            : 0;
        var settings = series?.streakType == BattleResultEnum.LOSE ? _loseStreakColorSettings : _winStreakColorSettings;
        // Tiers start at 1 and those beyond the list use its last entry: with three settings, tier
        // 1 takes index 0 and tier 5 takes index 2. Five as a lose tier becomes step -5.
        if (tier > 0 && settings.Count > 0)
            Apply(settings[Math.Min(tier, settings.Count) - 1], series!, series!.streakType == BattleResultEnum.LOSE ? -tier : tier);
        else
            HideStreak();
    }

    private void HideStreak()
    {
        // Otherwise the waiting routine would later play the banner's hide animation on a streak
        // already hidden.
        _tapeTimer?.Stop();
        PlayUnless("Hidden", HideAllTag);
        DropStreakEffects();
        _currentStreakStep = null;
    }

    private void Apply(PlayerElementStreakColorSettings look, StreakSeries series, int step)
    {
        _streakFrameContainer.SetActive(true);
        _streakTapeContainer.SetActive(true);
        // The banner's time starts anew with each update, and the old timer must not cut it short.
        _tapeTimer?.Stop();
        PlayUnless("Shown", ShowAllTag);
        if (Owner.ActiveInHierarchy)
            _tapeTimer = RunRoutine(HideTapeLater());
        // Compared before the field is overwritten below, or the effects would not be shown.
        if (_currentStreakStep != step)
            ShowEffects(look);
        _currentStreakStep = step;
        streakTapeLabel.Color = look.TextColor;
        var text = Localization.Localize(step < 0 ? "#player_tape_lose_streak" : "#player_tape_win_streak")
            .Replace("%num%", Text(series.GetStreakCount));
        streakTapeLabel.Text = LocalizationUtils.ApplyEndings(text);
        if (look.StreakLableImage != null)
            streakTapeImage.Sprite = look.StreakLableImage;
        streakFrameSprite.Color = look.FrameColor;
        streakFrameGlowSprite.Color = look.FrameGlowColor;
    }

    private IEnumerator HideTapeLater()
    {
        yield return Wait.Seconds(_streakFlagShowTime);
        PlayUnless("FrameShown", HideTapeOnlyTag);
    }

    /// <summary>
    /// Leaves the animator alone if it is already in the wanted state, so repeated updates do not
    /// restart the animation.
    /// </summary>
    private void PlayUnless(string current, int next)
    {
        if (_streakTapeAnimator != null && _streakTapeAnimator.Current(0).Name != current)
            _streakTapeAnimator.Play(next);
    }

    private void ShowEffects(PlayerElementStreakColorSettings look)
    {
        DropStreakEffects();
        foreach (var name in (string[])[look.FrameEffect, look.TapeEffect])
        {
            // An unset name, a missing service or an effect that is not found skips only that
            // effect.
            if (name.Length == 0 || Locator.GetService<IEffectManager>()?.GetEffect(name, useDummy: false).Live() is not { } effect)
                continue;
            effect.Transform.SetParent(effectsParent, keepWorld: false);
            MyUtil.SetLayerRecursively(effect, Owner.Layer);
            _currentStreakEffects.Add(effect);
        }
    }

    private void DropStreakEffects()
    {
        // Effects are handed back to the manager, not destroyed; clearing the list keeps them from
        // being handed back twice.
        foreach (var effect in _currentStreakEffects)
            Locator.GetService<IEffectManager>()?.PushEffect(effect);
        _currentStreakEffects.Clear();
    }
}
