/*
 * Draws the progress towards the roulette's chests and opens those that were reached. Init shows
 * the saved progress at once, while ShowProgress animates from the shown value to the saved one, a
 * chest at a time, calling itself again after each stop. The shown value and the live save data
 * are kept apart, and their difference is what is left to animate. Buttons stay locked during
 * movement, and End releases them together with the quest lock.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests.Views;
using Tactorix.Player.SaveBits;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.SmallControls;

namespace Tactorix.Events.Views.Roulette;

/// <summary>The way to the wheel's chests. Their rewards have been granted with the spin that reached them.</summary>
public sealed class MiniEventRouletteRewardBar : SceneNode
{
    private const float WideScreen = 2;
    private const float SkippedDuration = 0.1f;
    private const float SkippedSpeed = 5;

    // From the blueprint.
    private CanvasImage _progressScale = null!;
    private CanvasText _progressAmount = null!;
    private RectTransform _progressEffect = null!;
    private float _progressScaleDuration = 0.8f;
    /// <summary>
    /// One entry more than there are chests: entry 0 belongs to 0 points, entry i + 1 to chest i.
    /// </summary>
    private float[] _progressStepsOneRatio = []; // how full it is at 0 points and at each chest, on very wide screens
    private float[] _progressStepsSecondRatio = []; // on all others
    private float _chestSplashDelay = 0.4f;
    private List<MiniEventRouletteChest> _progressChests = [];
    private string _hintTitleKey = "";
    private Transform _trailUp = null!;
    private Transform _trailButtom = null!;

    private readonly UISliderSoundCNVS _sliderSound = new();
    /// <summary>
    /// Kept by reference, so progress added by a spin is seen here without another Init.
    /// </summary>
    private EventRouletteSaveData _saveData = new();
    private List<int> _chestsPoints = [];
    /// <summary>
    /// The progress the bar shows, or is moving to, which may lag behind the saved one.
    /// </summary>
    private int _currentProgress;
    private bool _isShowing;
    private Tween? _movement;

    private int MaxProgress => _chestsPoints.LastOrDefault();

    /// <summary>
    /// A screen of 2400 by 1080 has a ratio of 2.22 and takes the first table; 1920 by 1080 has
    /// 1.78 and takes the second.
    /// </summary>
    private float[] Steps => (float)Screen.Width / Screen.Height >= WideScreen ? _progressStepsOneRatio : _progressStepsSecondRatio;

    public void Init(IEnumerable<MiniEventRouletteChestsConfigData> rouletteChestsData, EventRouletteSaveData saveData)
    {
        // GetFill, MaxProgress and the pairing with the views all rely on ascending points.
        var chests = rouletteChestsData.OrderBy(chest => chest.Points).ToList();
        _progressEffect.Owner.SetActive(false);
        _saveData = saveData;
        _chestsPoints = chests.ConvertAll(chest => chest.Points);
        _currentProgress = GetActualProgress();
        SetText();
        SetFill(GetFill(_currentProgress));
        // Pairs by position and stops at the shorter list. A chest whose points are already
        // reached starts as claimed and is not animated.
        foreach (var (chest, view) in chests.Zip(_progressChests))
            view.Init(
                chest.Id, chest.Points, chest.Icon, _hintTitleKey,
                saveData.chests_rewards.GetValueOrDefault(Key(chest.Id))?.rewards ?? [], _currentProgress >= chest.Points);
    }

    /// <summary>Fills the bar to each chest that was reached and opens it, then to the present progress.</summary>
    public void ShowProgress(bool isNeedSkipAnimation)
    {
        // With chests at 10, 30 and 60, 5 shown and 40 saved, the passes go to 10 and open, to 30
        // and open, then to 40, and the fourth finds nothing left and ends.
        var actual = GetActualProgress();
        var chest = _progressChests.Find(view => view.Point <= actual && !view.IsClaimed);
        // Also ends the chain if a chest's window closes after the bar was hidden.
        if (actual == _currentProgress || !Owner.ActiveInHierarchy)
        {
            End();
            return;
        }
        _isShowing = true;
        ButtonListener.SetAllButtonsInteractive(false);
        _progressEffect.Owner.SetActive(true);
        // Set before the movement starts, but the text follows on arrival.
        _currentProgress = chest != null ? chest.Point : actual;
        // Starts from the present fill, so each stretch continues where the last one stopped.
        _movement = Tween.Float(
            () => _progressScale.FillAmount, SetFill, GetFill(_currentProgress),
            isNeedSkipAnimation ? SkippedDuration : _progressScaleDuration)
            .SetTarget(this).OnComplete(() =>
            {
                SetText();
                _progressEffect.Owner.SetActive(false);
                if (chest != null)
                    chest.ShowAnimation(
                        _chestSplashDelay, () => ShowProgress(isNeedSkipAnimation),
                        isNeedSkipAnimation, isNeedSkipAnimation ? SkippedSpeed : 1);
                else
                    ShowProgress(isNeedSkipAnimation);
            });
    }

    /// <summary>
    /// Points beyond the last chest do not count: 75 with a last chest at 60 gives 60. Without
    /// chests it is 0.
    /// </summary>
    public int GetActualProgress() => Math.Min(_saveData.progress, MaxProgress);

    internal static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>How full the bar is between the chests around a progress.</summary>
    internal static float GetFill(int progress, IReadOnlyList<int> points, IReadOnlyList<float> steps)
    {
        // With points 10 and 30, steps 0, 0.4 and 1, and progress 20, next becomes 1 and the fill
        // lies halfway between 0.4 and 1, at 0.7. Progress 10 stays in the first stretch and gives
        // exactly 0.4.
        var next = 0;
        while (next < points.Count && points[next] < progress)
            next++;
        // Past the last chest, without chests, or with too few steps, the bar is full.
        if (next >= points.Count || next + 1 >= steps.Count)
            return 1;
        var from = next == 0 ? 0 : points[next - 1];
        return float.Lerp(steps[next], steps[next + 1], Math.Clamp((float)(progress - from) / (points[next] - from), 0, 1));
    }

    protected override void OnDisabled()
    {
        if (_isShowing)
            End(); // the page has gone: nothing may wait for its animations
    }

    private float GetFill(int progress) => GetFill(progress, _chestsPoints, Steps);

    private void End()
    {
        _isShowing = false;
        _movement?.Kill();
        QuestProgressHandler.Instance.Live()?.SetBlocked(false, QuestProgressHandler.LockReason.Roulette);
        ButtonListener.SetAllButtonsInteractive(true);
    }

    private void SetText() => _progressAmount.Text = string.Create(CultureInfo.InvariantCulture, $"{_currentProgress}/{MaxProgress}");

    private void SetFill(float fill)
    {
        _sliderSound.TryPlaySound(fill);
        var way = _trailUp.LocalPosition - _trailButtom.LocalPosition;
        // The effect rides at the edge of the fill: with 300 between the trail's ends, a fill of
        // 0.5 puts it at a height of 150.
        _progressEffect.AnchoredPosition = new Vector2(way.X, way.Y * fill);
        _progressScale.FillAmount = fill;
    }
}
