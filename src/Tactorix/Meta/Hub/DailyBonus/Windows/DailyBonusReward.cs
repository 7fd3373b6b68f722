/*
 * Shows one day of a track as a card, in a carousel or in a fixed row. Init fills the card and
 * leaves it visible; the window then drives it with ResetAlpha to hide it at once,
 * PlayShowAnimation to bring it in and PlayHideAnimation to take it out. The types at the end bind
 * the generic carousel to this card and its data.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Hub.DailyBonus.Windows;

/// <summary>
/// The windows pass their own tap handler as claimAction, so a tap on a card's button does the same
/// as a tap on the background.
/// </summary>
public sealed record DailyRewardItemData(DailyBonusType type, DailyReward reward, int rewardDay, int currentDay, Action claimAction);

/// <summary>The card of one day.</summary>
[DefaultBlueprint("Blueprints/Gifts/DayCard")]
public sealed class DailyBonusReward : CarouselVisualObject<DailyRewardItemData>
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger"), HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    private RewardVisualWdgt _picture = null!;
    private LabelWidget _title = null!;
    private ChangeStateButton _stateButton = null!;
    private Dictionary<RewardStatus, List<SceneItem>> _statusObjects = [];
    private Animator _animator = null!;
    private Panel _alpha = null!;
    private List<ParticleAnimatedAlpha> _particleAlphas = [];
    private Color _todayParticlesColor;
    private ChangeStateButton? _claimButton;
    private UIScrollViewContent _scrollContent = null!;

    private Action? _claimAction;

    public override void Init(DailyRewardItemData data)
    {
        var rewards = data.reward.Rewards;
        // A day without gifts hides the picture, as rewards[0] would throw on an empty list.
        _picture.Owner.SetActive(rewards.Count > 0);
        if (rewards.Count > 0)
            _picture.Initialize(rewards[0], data.reward);
        SetStatus(data.reward.RewardStatus);
        // If today is day 5, card 5 says today and card 6 tomorrow, while 4 (difference -1) and 7
        // (difference 2) get the text with their number.
        _title.Text = (data.rewardDay - data.currentDay) switch
        {
            0 => Localization.Localize("#novice_bonus_today"),
            1 => Localization.Localize("#novice_bonus_tomorrow"),
            _ => Localization.Localize("#novice_bonus_day").Replace("%day%", data.rewardDay.ToString(CultureInfo.InvariantCulture)),
        };
        if (data.rewardDay == data.currentDay)
            _picture.OverWriteParticlasColor(_todayParticlesColor);
        // Visible straight away, which suits a refresh of an open window. A window that wants to
        // animate the card in has to call ResetAlpha after Init, not before.
        SetAlpha(1);
        _picture.ShowEffects();
        _claimAction = data.claimAction;
    }

    public override void SetScrollView(WidgetScrollView scroll) => _scrollContent.scrollView = scroll;

    public void SetStatus(RewardStatus status)
    {
        _stateButton.SetChosen(status == RewardStatus.NotApplied);
        // Items listed under other statuses are switched off in the same pass, so a card that is
        // filled again keeps nothing of its former status.
        foreach (var (shownFor, items) in _statusObjects)
            foreach (var item in items)
                item.SetActive(shownFor == status);
    }

    public void PlayShowAnimation()
    {
        // ResetAlpha has switched the animator off, so it is enabled before the triggers are set.
        // Resetting the hide trigger drops one that is still pending from an earlier closing.
        _animator.Enabled = true;
        _animator.ResetTrigger(HideTrigger);
        _animator.SetTrigger(ShowTrigger);
        _particleAlphas.ForEach(particles => particles.SetAlpha(1));
        _picture.ShowEffects();
    }

    public void PlayHideAnimation()
    {
        _animator.SetTrigger(HideTrigger);
        _picture.HideEffects();
    }

    public void ResetAlpha()
    {
        SetAlpha(0);
        _picture.HideEffects();
        // Stays off until PlayShowAnimation, so no animation runs on the card while it waits for
        // its turn.
        _animator.Enabled = false;
    }

    public void PushEffects() => _picture.PushEffects();

    /// <summary>
    /// The lambda reads the field at the moment of the tap. The listener is thus added once, before
    /// any data has come, and still follows each later Init.
    /// </summary>
    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(_claimButton, () => _claimAction?.Invoke());

    protected override void OnDestroyed() => ButtonEventListener.RemoveFunctionFromButton(_claimButton);

    private void SetAlpha(float alpha)
    {
        _alpha.Alpha = alpha;
        foreach (var particles in _particleAlphas)
            particles.SetAlpha(alpha);
    }
}

public sealed class DailyBonusCarousel
    : Carousel<DailyBonusReward, DailyRewardItemVisualAdapter, DailyRewardItemData, DailyBonusClipperObjectsToPool>;

public sealed class DailyBonusClipperObjectsToPool : ClipperObjectsToPool<DailyRewardItemData>;

public sealed class DailyRewardItemVisualAdapter : CarouselVisualAdapter<DailyBonusReward, DailyRewardItemData>
{
    public bool IsToday => Data.rewardDay == Data.currentDay;
}
