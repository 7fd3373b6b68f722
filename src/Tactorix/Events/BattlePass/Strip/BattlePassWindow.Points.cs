/*
 * Keeps the two progress bars in step with the pass's points, at once or by counting up.
 * UpdatePoints chooses between ShowPoints, which sets the final values, and CountUp, which drives
 * both bars with one tween and ends in ShowPoints. _lastUpdatedPoints is where the next count
 * starts. SizeTrack must have set the total width before the strip's bar is drawn, and a callback
 * can be left to run after the count.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events.BattlePass.Progress;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Events.BattlePass.Strip;

// The bar of the present level, and the one that runs along the strip.
public sealed partial class BattlePassWindow
{
    private const float PauseAfterCounting = 0.5f;

    // From the blueprint.
    private LabelWidget levelLabel = null!, levelProgressLabel = null!;
    private SpriteWidget levelProgressSprite = null!, progressSprite = null!;
    private Widget progressElement = null!, dragElement = null!;
    private WidgetGrid elementsGrid = null!;
    private float startWidth = 200, scrollAmountAdjust = 0.1f;
    private TweenSettings pointsAnimationSettings = new();

    private float _totalProgressWidth;
    private Tween? _currentPointsTween;
    /// <summary>
    /// The points last shown in full, -1 before the first time. Only ShowPoints changes it, so a
    /// count that is cut short starts again from the same value.
    /// </summary>
    private int _lastUpdatedPoints = -1;
    private Action? _onPointAnimationEnded;

    private bool IsCounting => _currentPointsTween is { IsActive: true };

    /// <summary>Runs once, after the next points have been counted up.</summary>
    public void SetPointAnimationCallback(Action callback) => _onPointAnimationEnded = callback;

    /// <summary>Shows rewards in their window after the next points have been counted up.</summary>
    public void ShowAfterCounting(IReadOnlyList<IReward> rewards) =>
        SetPointAnimationCallback(() =>
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(RewardUtils.CombineSameTypeRewards(rewards)));

    public void UpdateTopBar(int level, float points)
    {
        levelLabel.Text = level.ToString(CultureInfo.InvariantCulture);
        // A threshold of -1 means there is none. Between 100 and 150, 120 points fill 0.4 of the
        // bar and read "20/50"; without a next threshold the bar is full and shows the text for
        // the maximum.
        var (from, next) = (Pass.GetRequiredBattlePoints(level), Pass.GetNextLevelThreshold(level));
        var isKnown = next != -1 && from != -1;
        levelProgressSprite.FillAmount = isKnown ? (points - from) / (next - from) : 1;
        levelProgressLabel.Text = next == -1 ? Localization.Localize("#battle_pass_points_max")
            : isKnown ? string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(points) - from}/{next - from}")
            : MathF.Round(points).ToString(CultureInfo.InvariantCulture);
        if (next != -1 && !isKnown)
            Log.Error($"Failed to find point threshold for level {level}", this);
    }

    /// <summary>The same points on the strip's bar as a part of it.</summary>
    private float OnTrack(int level, int points)
    {
        // Level 1 sits at the end of the start width, hence level - 1. The final reward adds one
        // more cell, which the bar covers once the highest level is reached.
        var slot = _finalRewardIsInited && Pass.Level >= Pass.MaxLevel ? level : level - 1;
        var (from, next) = (Pass.GetRequiredBattlePoints(level), Pass.GetRequiredBattlePoints(level + 1));
        var inLevel = from == -1 || next == -1 ? 0 : (points - from) / (float)(next - from);
        // With a start of 200, cells of 100 and 10 levels without a final reward, the track is
        // 1100 wide; halfway through level 3 gives (200 + 250) / 1100, about 0.41.
        return (startWidth + elementsGrid.CellWidth * (slot + inLevel)) / _totalProgressWidth;
    }

    private void SizeTrack()
    {
        // Depends on _finalRewardIsInited, so it has to run again when that changes.
        _totalProgressWidth = startWidth + elementsGrid.CellWidth * (_finalRewardIsInited ? Pass.MaxLevel : Pass.MaxLevel - 1);
        // Dividing by the scale keeps the size on screen: 1100 at a scale of 0.5 needs a width of
        // 2200.
        foreach (var widget in (Widget[])[progressElement, dragElement])
            widget.Width = (int)MathF.Round(_totalProgressWidth / widget.Transform.LocalScale.X);
    }

    /// <summary>
    /// Counts up only from points already shown and not above the present ones. After 120, 180 is
    /// counted up; after 200, a pass with 50 is shown at once.
    /// </summary>
    private void CatchUpWithPoints() => UpdatePoints(isAnimated: _lastUpdatedPoints != -1 && _lastUpdatedPoints <= Pass.BattlePoints);

    private void OnBattlePassPointsUpdated(int level, int points)
    {
        UpdatePoints(isAnimated: true);
        if (_finalRewardIsInited)
            finalReward.UpdateVisual();
    }

    private void UpdatePoints(bool isAnimated)
    {
        // Two tweens would write to the same bars.
        _currentPointsTween?.Kill();
        UpdateLevels();
        if (!isAnimated)
        {
            ShowPoints();
            return;
        }
        rewardSlider.ScrollView.DragAmount = new(ScrollPosition(), 0.5f);
        if (_lastUpdatedPoints == Pass.BattlePoints)
            ShowPoints();
        else
            CountUp(new(Pass, _lastUpdatedPoints, Pass.BattlePoints));
    }

    private void ShowPoints()
    {
        _lastUpdatedPoints = Pass.BattlePoints;
        UpdateTopBar(Pass.Level, Pass.BattlePoints);
        progressSprite.FillAmount = OnTrack(Pass.Level, Pass.BattlePoints);
        SetGrey(buyLevelsPanel, Pass.Level >= Pass.MaxLevel);
    }

    private void CountUp(PointsGain gain)
    {
        AudioLibrary.GameUiSounds.SummonBarPointsApplied();
        _currentPointsTween = Tween.Float(() => 0, Show, 1, pointsAnimationSettings.time)
            .SetEase(pointsAnimationSettings.ease)
            .SetTarget(this)
            .OnComplete(() =>
            {
                ShowPoints();
                UpdateLevels();
                // The effect needs a new level whose element is in a slot and active; when it is
                // scrolled out of sight, nothing plays.
                if (gain.RaisesLevel
                    && rewardSlider.Shown.FirstOrDefault(level =>
                        level.Level == Pass.Level && level.Owner.ActiveInHierarchy).Live() is { } reached)
                {
                    AudioLibrary.GameUiSounds.SliderValueEndPoint();
                    reached.AnimateLevelUp();
                }
                Initializer.WaitForSeconds(PauseAfterCounting, () =>
                {
                    // Cleared before the call, so the callback runs once and can itself set the
                    // next one.
                    var callback = _onPointAnimationEnded;
                    _onPointAnimationEnded = null;
                    callback?.Invoke();
                });
            });

        void Show(float progress)
        {
            // Say level 3 needs 200 points, level 4 needs 250, and 180 grow to 260. The level's
            // bar covers 20 + 10 = 30 points: halfway it shows 195 in level 2, at the end 260 in
            // level 4. The strip's bar runs through all 80 and is at 220 halfway.
            var (level, points) = gain.InLevel(progress);
            UpdateTopBar(level, points);
            var (reached, total) = gain.OnTrack(progress);
            progressSprite.FillAmount = OnTrack(reached, total);
        }
    }

    /// <summary>Of the present level, a little further from the middle than it is: the ends have room beside them.</summary>
    private float ScrollPosition()
    {
        if (Pass.BattlePoints >= Pass.GetRequiredBattlePoints(Pass.MaxLevel))
            return 1;
        var place = Pass.Level / (float)Pass.MaxLevel;
        // Level 40 of 50 with an adjustment of 0.1 gives 0.8 + 0.03 = 0.83, and level 5 gives 0.1
        // - 0.04 = 0.06. Near the ends the sum can leave the range, so it is clamped.
        return Math.Clamp(place + (place - 0.5f) * scrollAmountAdjust, 0, 1);
    }
}
