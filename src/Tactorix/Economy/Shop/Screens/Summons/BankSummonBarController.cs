/*
 * Draws a point bar from a cached count, which UpdateProgress moves to the module's current
 * points, at once or with a tween. Init, Release and a claim all go through it. While the bar is
 * held, the cached count stays as it is, so IsBehind turns true when new points come in and
 * Release can then play the gain. Show draws any value on the way, and ShowAtRest draws the final
 * one together with the chest, the count and the effects.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Player.Summons;
using Tactorix.Ui.Effects.Shaders;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>Shows the points that summons have earned, and offers the chest of a full bar.</summary>
public sealed class BankSummonBarController : SceneNode
{
    // From the blueprint.
    private Transform trailLeftPoint = null!;
    private Transform trailRightPoint = null!;
    private LabelWidget rewardsCount_TF = null!;
    private LabelWidget rewardsString = null!;
    private SpriteWidget sliderSpriteBg = null!;
    private ChangeStateButton ClaimButton = null!;
    private SceneItem _title = null!;
    private SceneItem _barHintButton = null!;
    private SceneItem _chestHintButton = null!;
    private SceneItem _restingChest = null!;
    private SceneItem CanClaimEffect = null!;
    private SceneItem fillingBarEffectEffect = null!;
    private MyEffectsGlobalBlink blink = null!;
    /// <summary>
    /// Seconds for a gain of one bar or more; UpdateProgress scales it down for smaller gains.
    /// </summary>
    private float _timeBarTween = 2;
    private Color _greenTextColor;
    private Color _yellowTextColor;

    private Page _page;
    private Action? _updatePageButtonsAction;
    private bool _isHold;
    /// <summary>
    /// The target of a running fill, not the value drawn at that moment, because it is set before
    /// the tween starts.
    /// </summary>
    private int _cachedValue;
    private Tween? _filling;

    /// <summary>What the bar shows, or is filling up to; 1 for one full bar.</summary>
    public float CurrentProgress => (float)_cachedValue / Constants.summon_bar_value;

    /// <summary>Whether the player has points that the bar doesn't show yet.</summary>
    public bool IsBehind => _cachedValue < Points;

    private int Points => SummonModule.instance.GetSummonBarPoints(_page);

    /// <param name="updatePageButtonsAction">Runs after a claim.</param>
    public void Init(Page page, Action? updatePageButtonsAction, bool withAnim)
    {
        // A hold that is already in force survives Init, which then updates only the claim button
        // and the title.
        _page = page;
        _updatePageButtonsAction = updatePageButtonsAction;
        UpdateProgress(withAnim);
    }

    /// <summary>Until <see cref="Release"/> only the claim button follows the points.</summary>
    public void Hold() => _isHold = true;

    public void Release(bool withAnim)
    {
        _isHold = false;
        UpdateProgress(withAnim);
    }

    public Transform GetBarEffectTransform() => fillingBarEffectEffect.Transform;

    /// <summary>Where the filled part ends at that progress, in the world.</summary>
    public Vector3 PointAt(float progress) => Vector3.Lerp(trailLeftPoint.Position, trailRightPoint.Position, Math.Clamp(progress, 0, 1));

    protected override void OnCreated()
    {
        ButtonEventListener.AddFunctionToButton(ClaimButton, OnClaimButtonClick);
        ButtonEventListener.AddFunctionToButton(_barHintButton, () => HintUtil.ShowRewardItemHint(
            _barHintButton, Localization.Localize("#bank_summon_bar_title"), Localization.Localize("#bank_summon_bar_description")));
        ButtonEventListener.AddFunctionToButton(_chestHintButton, OnChestHintClick);
    }

    private void UpdateProgress(bool withAnim)
    {
        var canClaim = SummonModule.instance.HasSummonBarReward(_page);
        // The button and the title replace each other. This comes before the check for a hold, so
        // a reward can be claimed while the bar stands still.
        ClaimButton.Owner.SetActive(canClaim);
        _title.SetActive(!canClaim);
        if (_isHold)
            return;
        // Puts an unfinished fill on its old target, which is where the next one starts. Otherwise
        // two tweens would drive the bar at once.
        _filling?.Complete();
        var shown = (float)_cachedValue;
        _cachedValue = Points;
        if (!withAnim || shown == _cachedValue)
        {
            ShowAtRest();
            return;
        }
        // With _timeBarTween at 2, a gain of half a bar takes 1 second. A tenth of a bar is raised
        // to 0.15 and takes 0.3 seconds, and three bars take no more than 2. A drop in points also
        // gets the minimum.
        var seconds = _timeBarTween * Math.Clamp((_cachedValue - shown) / Constants.summon_bar_value, 0.15f, 1);
        fillingBarEffectEffect.SetActive(true);
        _filling = Tween.Float(() => shown, Show, _cachedValue, seconds).SetEase(Ease.OutQuad).SetTarget(this).OnComplete(ShowAtRest);
    }

    private void ShowAtRest()
    {
        _filling = null;
        Show(_cachedValue);
        // Integer division drops the unfinished bar: two and a half bars of points give 2 and the
        // text "x2", while a single full bar shows no count.
        var fullBars = _cachedValue / Constants.summon_bar_value;
        rewardsCount_TF.Text = fullBars < 2 ? "" : string.Create(CultureInfo.InvariantCulture, $"x{fullBars}");
        fillingBarEffectEffect.SetActive(false);
        CanClaimEffect.SetActive(fullBars > 0);
        _restingChest.SetActive(fullBars == 0);
        // A blink that is already running isn't activated again.
        if (fullBars == 0)
            blink.Deactivate();
        else if (!blink.IsActive)
            blink.Activate();
    }

    private void Show(float points)
    {
        var progress = points / Constants.summon_bar_value;
        // The fill stops at a full bar while the text below goes on counting: at one and a half
        // bars the sprite is full and %cur% is greater than %next%.
        sliderSpriteBg.FillAmount = Math.Min(progress, 1);
        sliderSpriteBg.SpriteName = progress >= 1 ? "bar_fill" : "bar_fill_yellow";
        rewardsString.Color = progress >= 1 ? _greenTextColor : _yellowTextColor;
        rewardsString.Text = Localization.Localize("#summon_bar_reward_progress")
            .Replace("%cur%", ((int)points).ToString(CultureInfo.InvariantCulture))
            .Replace("%next%", Constants.summon_bar_value.ToString(CultureInfo.InvariantCulture));
        fillingBarEffectEffect.Transform.Position = PointAt(progress);
    }

    private void OnClaimButtonClick()
    {
        if (!SummonModule.instance.HasSummonBarReward(_page))
            return;
        SummonModule.instance.ClaimProgressBarReward(_page);
        // Has to follow the claim, since it reads the points anew. It also ends a hold, so the bar
        // drops to what is left even if a caller was still holding it.
        Release(withAnim: false);
        _updatePageButtonsAction?.Invoke();
    }

    private void OnChestHintClick()
    {
        // Without a list of contents the press shows nothing.
        if (RewardUtils.GetChestRewardsList(SummonModule.GetSummonBarReward(_page, 1)) is { } contents)
            HintUtil.ShowRewardProgressViewHint(_chestHintButton, contents, Localization.Localize("#bank_summon_chest_title"));
    }
}
