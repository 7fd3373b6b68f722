/*
 * Shows one chest of the roulette's progress bar, with a reward hint while it is closed and an
 * opening sequence once its points are reached. Init sets the state, and ShowState turns it into a
 * look. ShowAnimation marks the chest as claimed, plays the opening, shows the reward window and,
 * when that closes, calls back so that the bar can move on. The hint reads the same fields, so it
 * follows later changes without being wired again.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Quests.Views;
using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Events.Views.Roulette;

/// <summary>A chest beside the wheel.</summary>
public sealed class MiniEventRouletteChest : SceneNode
{
    private const float ClaimedAlpha = 0.5f;

    // From the blueprint.
    private CanvasText _amount = null!;
    private AnimatedChest _animatedChest = null!;
    private HintSource _hintSource = null!;
    private SceneItem _shiningEffect = null!;
    private SceneItem _splashEffect = null!;

    private List<IReward> _rewards = [];
    private ChestCustomization _customization = new(0, 0, "", "");

    /// <summary>Whether it has been opened.</summary>
    public bool IsClaimed { get; private set; }

    /// <summary>At how many points it opens.</summary>
    public int Point => _customization.Points;

    public void Init(int id, int point, string icon, string hintTitleKey, IReadOnlyList<RewardSaveData> rewardsSaveData, bool isClaimed)
    {
        IsClaimed = isClaimed;
        _customization = new(id, point, icon, hintTitleKey);
        // A claimed chest needs no rewards: its hint is off and the bar passes over it.
        _rewards = isClaimed ? [] : [.. rewardsSaveData.Select(RewardFactory.CreateReward)];
        _amount.Text = point.ToString(CultureInfo.InvariantCulture);
        _animatedChest.Init(icon, ShowState);
    }

    /// <param name="onRewardWindowHide">Runs when the player has seen what was in it.</param>
    public void ShowAnimation(float splashDelay, Action onRewardWindowHide, bool isNeedScipAnimation, float speed)
    {
        // Set before anything is animated, because the bar looks for the next unclaimed chest and
        // must not find this one again. It also turns the hint off at once.
        IsClaimed = true;
        // The delay shrinks with the speed when animations are skipped: 0.4 s at speed 5 becomes
        // 0.08 s.
        Initializer.WaitForSeconds(isNeedScipAnimation ? splashDelay / speed : splashDelay, () =>
        {
            // The chest sound is left out when the rewards hold new monsters.
            if (!RewardUtils.HasNewMonsters(_rewards))
                AudioLibrary.RouletteSounds.OpenChest();
            // The delayed call may come after the effect is gone, hence the check.
            _splashEffect.Live()?.SetActive(true);
        });
        _animatedChest.AnimateEmptyOpen(() =>
        {
            // The bar locked the buttons before it moved, and the player needs them in the reward
            // window. They are locked again when it closes, as the bar may still have some way to
            // go.
            ButtonListener.SetAllButtonsInteractive(true);
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
                _rewards, () =>
                {
                    ButtonListener.SetAllButtonsInteractive(false);
                    // Must come before the callback, which may start the next movement: it dims
                    // the chest and ends the splash.
                    ShowState();
                    onRewardWindowHide();
                },
                showResourcesBar: true,
                onShowAction: () => QuestProgressHandler.Instance.Live()?.SetBlocked(false, QuestProgressHandler.LockReason.Roulette));
        }, speed);
    }

    /// <summary>
    /// The condition is a closure and the model is built on demand, so both see the values of the
    /// latest Init or opening.
    /// </summary>
    protected override void OnStarted() =>
        _hintSource.SetCondition(() => !IsClaimed).SetModelProvider<HintRewardView, HintRewardModel>(CreateModel);

    private HintRewardModel CreateModel()
    {
        AudioLibrary.JourneySounds.ShowJourneyHint();
        return new(_rewards, _customization.HintTitle);
    }

    private void ShowState()
    {
        _animatedChest.ApplyAlpha(IsClaimed ? ClaimedAlpha : 1);
        _shiningEffect.SetActive(!IsClaimed);
        _splashEffect.SetActive(false);
        if (IsClaimed)
            _animatedChest.AnimateEmptyLooped();
        else
            _animatedChest.AnimateStatic();
    }

    private sealed record ChestCustomization(int Id, int Points, string Icon, string HintTitle);
}
