/*
 * Counts newly gained battle points up on the top bar and the track, and holds back the reward
 * window for bought levels until that count is over. CatchUpWithPoints starts a count when the tab
 * is filled, and OnBattlePassPointsUpdated starts one when the pass reports a change. Both work
 * from _lastUpdatedPoints, the value the player last saw. Either the end of a count or
 * OnLevelsBought itself leads to ShowCollected, which unlocks the window and empties
 * _rewardsToCollect.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events.BattlePass.Progress;

namespace Tactorix.Events.BattlePass.Tab;

// New points are counted up, also those that came while the tab was closed.
public sealed partial class BattlePassPresenter
{
    private const float PauseAfterCounting = 0.5f;

    /// <summary>
    /// The points at which the last finished count ended; -1 until a first value has been taken
    /// over.
    /// </summary>
    private int _lastUpdatedPoints = -1;
    private Tween? _currentPointsTween;
    private List<IReward>? _rewardsToCollect;

    private void CatchUpWithPoints()
    {
        var points = _battlePass!.BattlePoints;
        // With nothing shown before, or more shown than the pass now has, there is no gain to
        // animate, so the value is taken over silently. With 120 shown and 200 now, the else
        // branch counts up from 120.
        if (_lastUpdatedPoints == -1 || _lastUpdatedPoints > points)
            _lastUpdatedPoints = points;
        else
            OnBattlePassPointsUpdated(_battlePass.Level, points);
    }

    private void OnLevelsBought(IReadOnlyList<IReward> rewards)
    {
        SetWindowInteractable(false);
        _rewardsToCollect = [.. rewards];
        // What is still unclaimed joins the bought rewards, so that one window shows them
        // together.
        if (_battlePass!.MaxLevel >= _battlePass.Level)
            _rewardsToCollect.AddRange(_progressBarController.ClaimAllUnclaimed());
        _progressBarController.OnLevelsBought();
        SetBuyLevelsButton();
        // A running count calls ShowCollected itself when it completes; calling it here too would
        // open the rewards over the moving bar.
        if (_currentPointsTween is not { IsActive: true })
            ShowCollected();
    }

    private void OnBattlePassPointsUpdated(int level, int points)
    {
        _currentPointsTween?.Kill();
        var (pass, from) = (_battlePass!, _lastUpdatedPoints);
        if (from == points || _battlePassView == null)
            return;
        var gain = new PointsGain(pass, from, points);
        AudioLibrary.GameUiSounds.SummonBarPointsApplied();
        var settings = _battlePassView.PointsAnimationSettings;
        _currentPointsTween = Tween.Float(() => 0, Show, 1, settings.time)
            .SetEase(settings.ease)
            .SetTarget(_battlePassView)
            .OnComplete(() =>
            {
                SetTopProgressBar(pass.Level, pass.BattlePoints);
                // The shown value moves on completion, not during the frames, and is read from the
                // pass, which may have moved on since the count began.
                _lastUpdatedPoints = pass.BattlePoints;
                if (gain.RaisesLevel)
                    AudioLibrary.GameUiSounds.SliderValueEndPoint();
                Initializer.WaitForSeconds(PauseAfterCounting, ShowCollected);
            });

        void Show(float progress)
        {
            var (level, shown) = gain.InLevel(progress);
            SetTopProgressBar(level, (int)MathF.Round(shown));
            var (reached, total) = gain.OnTrack(progress);
            _progressBarController.UpdateProgressBar(reached, total);
        }
    }

    private void ShowCollected()
    {
        SetWindowInteractable(true);
        if (_rewardsToCollect is { Count: > 0 } rewards)
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(RewardUtils.CombineSameTypeRewards(rewards), () =>
            {
                if (_progressBarController.HasTrack)
                    _progressBarController.UpdateEndlessReward(playAnimation: true);
            });
        // Clearing the list keeps the next count, which also ends here, from showing the same
        // rewards again.
        _rewardsToCollect = null;
    }
}
