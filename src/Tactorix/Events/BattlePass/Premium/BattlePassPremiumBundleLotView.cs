/*
 * Lays out the rewards of the premium track in one or two lists and handles its purchase. Init
 * reads both lists from the current pass before it hands over to the base class, as the overrides
 * for labels and rewards work from them. SetRewards picks the single container or the top and
 * bottom pair, and Fill puts an avatar on the large card, if there is one, and the rest in cells.
 * After a successful purchase OnBundleBought claims the waiting premium rewards and closes the
 * offer window.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.BattlePass.Premium;

/// <summary>Where rewards of the premium track are shown: cells, and a large card for a host.</summary>
public sealed record BattlePassPremiumBundleLotState(
    IReadOnlyList<RewardVisualContainer> TableElements, RewardVisualContainerBig? WarlordSkinLot, SceneItem? WarlordSkinLotContainer)
{
    /// <summary>
    /// Set by Fill, and read after that to choose the cells and the scale.
    /// </summary>
    public bool HasBigReward { get; set; }
}

/// <summary>
/// Shows what the premium track pays at once, and what it holds for later. Where one of the two is empty, the other has the whole page.
/// </summary>
public sealed class BattlePassPremiumBundleLotView : BundleCore
{
    private const string _nextKey = "#battle_pass_premium_rewards";
    private const string _currentKey = "#battle_pass_premium_immediate_rewards";
    /// <summary>
    /// The timer takes its ending colour when less than this many days remain.
    /// </summary>
    private const int DaysOfTheEnd = 3;

    private static readonly int ShowNormal = Animator.Hash("Normal");
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");

    // From the blueprint.
    private SceneItem _oneStateContainer = null!;
    private CanvasText _oneLabel = null!;
    private List<RewardVisualContainer> _oneTableElements = [];
    private RewardVisualContainerBig? _oneWarlordSkinLot;
    private SceneItem? _oneWarlordSkinLotContainer;
    private SceneItem _topStateContainer = null!;
    private CanvasText _topLabel = null!;
    private List<RewardVisualContainer> _topTableElements = [];
    private RewardVisualContainerBig? _topWarlordSkinLot;
    private SceneItem? _topWarlordSkinLotContainer;
    private SceneItem _bottomStateContainer = null!;
    private CanvasText _bottomLabel = null!;
    private List<RewardVisualContainer> _bottomTableElements = [];
    private RewardVisualContainerBig? _bottomWarlordSkinLot;
    private SceneItem? _bottomWarlordSkinLotContainer;
    private Color _defaultDescriptionColor = Color.White;
    private Color _bpTimerColor = Color.White;
    private Color _bpTimerEndingColor = new(1, 0, 0);
    private HintSource _infoButtonHint = null!;
    private HintSource _insaneRewardButtonHint = null!;
    private Graphic _infoButtonLabel = null!;
    private RectTransform _bothStatesContainer = null!;
    private float _pivotIfThreeRows = 0.5f;
    private float _scaleIfThreeRows = 0.95f;
    private float _pivotIfFourRows = 0.95f;
    private float _scaleIfFourRows = 0.777f;

    private readonly RectTransformHelper _rectTransformHelper = new();
    /// <summary>
    /// The picture's transform as it was at creation, put back when a style gives no place of its
    /// own.
    /// </summary>
    private readonly ClonableRectTransform _girlTransformDefault = new();

    private IBattlePass? _battlepass;
    private List<IReward> _nextRewardsList = [];
    private List<IReward> _currentRewardsList = [];

    protected override BundleUtils.VisualViewType ViewType => BundleUtils.VisualViewType.BattlePass;

    /// <summary>
    /// Also true when both lists are empty; the single container is then shown with no cells.
    /// </summary>
    private bool HasOneList => _nextRewardsList.Count == 0 || _currentRewardsList.Count == 0;

    /// <summary>
    /// The start plus the duration in seconds, or null without a pass.
    /// </summary>
    private DateTime? PassEnd => _battlepass?.StartTime.AddSeconds(_battlepass.GetData().Duration);

    public override void Init(
        IBundleData bundleData, IBundleGroupData bundleGroupData, IMiniEventColorsPreset visualHelper, bool isNeedBigVisualPattern,
        Action<SuperBundleInfo>? onEnableBundlePattern)
    {
        // Hides the containers until SetRewards knows which of them are needed.
        ShowContainers(one: false, both: false);
        _battlepass = Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass();
        // Both lists must be ready before base.Init, or the overrides would draw those of an
        // earlier pass. Without a pass they are empty.
        _nextRewardsList = _battlepass?.GetNextPremiumRewards() ?? [];
        _currentRewardsList = _battlepass?.GetCurrentPremiumRewards() ?? [];
        // The final reward counts as held for later until it has been applied.
        if (_battlepass?.GetData().FinalReward is { } final && !_battlepass.GetUserData().IsFinalRewardApplied())
            _nextRewardsList.Add(final);
        BindHint(_infoButtonHint, "#battle_pass_premium_hint_title", "#battle_pass_premium_hint_descr");
        BindHint(_insaneRewardButtonHint, "#battle_pass_premium_new_mode_title", "#battle_pass_premium_new_mode_descr");
        _insaneRewardButtonHint.Owner.SetActive(BattlePassUtils.GetCurrentModeOverride() != -1);
        base.Init(bundleData, bundleGroupData, visualHelper, isNeedBigVisualPattern, onEnableBundlePattern);
    }

    /// <summary>
    /// Has to run before PlayAnimation, which starts the show animation of the same cards.
    /// </summary>
    public void PrepareForAnimation()
    {
        foreach (var card in (RewardVisualContainerBig?[])[_topWarlordSkinLot, _bottomWarlordSkinLot, _oneWarlordSkinLot])
            card.Live()?.ResetAlpha();
    }

    public void PlayAnimation(bool fromMainWindow)
    {
        PageAnimator.SetTrigger(ShowNormal);
        PageAnimator.SetTrigger(ShowTrigger);
        foreach (var card in (RewardVisualContainerBig?[])[_topWarlordSkinLot, _bottomWarlordSkinLot, _oneWarlordSkinLot])
            card.Live()?.AnimateShow();
    }

    public void HideAnimation(bool fromMainWindow) => PageAnimator.SetTrigger(HideTrigger);

    /// <summary>
    /// Jumps to the end of the state: the layer is left open with -1, and 1 is the normalized end
    /// time.
    /// </summary>
    public void HardCompleteHideAnim() => PageAnimator.Play("BigViewNormalHide", -1, 1);

    public void RebindAnimation() => PageAnimator.Rebind();

    public override void Dispose()
    {
        base.Dispose();
        // Covers the cells of all three containers, since a view may have used the single one or
        // the pair.
        foreach (var cell in (RewardVisualContainer[])[.. _oneTableElements, .. _topTableElements, .. _bottomTableElements])
            cell.PushToPool();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Must be taken before SetCustomVisual can move the picture, or the default place would be
        // lost.
        _rectTransformHelper.InitDefaultBlueprintValues(_girlTransformDefault, ImageGirlRectTransform);
    }

    protected override void SetCustomVisual(
        IMiniEventColorsPreset visualHelper, string visualName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        base.SetCustomVisual(visualHelper, visualName, onEnableSuperBundle);
        var style = visualHelper.GetTopElementStyle(visualName);
        _oneLabel.Color = _topLabel.Color = _bottomLabel.Color = GivenOr(style._descriptionColor, _defaultDescriptionColor);
        _infoButtonLabel.Color = GivenOr(style._frameGradientTop, _defaultDescriptionColor);
        if (ImageGirlRectTransform.Live() is not { } picture)
            return;
        // The else branch matters when the view is used again: a place set for one style would
        // otherwise stay for the next.
        if (visualHelper.GetBundleBigViewPageOptions(visualName)._girlTransformData is { } place)
            _rectTransformHelper.SetRectTransformDataFromConfig(picture, place, _girlTransformDefault);
        else
            _rectTransformHelper.ResetRectTransformValueToDefault(picture, _girlTransformDefault);
    }

    /// <summary>
    /// Only makes the picture visible; its place is set in SetCustomVisual.
    /// </summary>
    protected override void SetRectTransform(TopElement topElement) => ImageGirlRectTransform.Live()?.Owner.SetActive(true);

    protected override void InitVisuals(IBundleGroupData bundleGroupData)
    {
        base.InitVisuals(bundleGroupData);
        // The single container shows one list, so its label follows the one that is filled.
        Localization.Localize(_oneLabel, _nextRewardsList.Count == 0 ? _currentKey : _nextKey);
        Localization.Localize(_topLabel, _nextKey);
        Localization.Localize(_bottomLabel, _currentKey);
        if (BundleName != null)
            Localization.Localize(BundleName, "#battle_pass_premium_title");
        // The end of the pass is used only if no timer is active after the base call.
        if (!TimerIsActive && PassEnd is { } end)
            StartTimer(end);
    }

    protected override void SetRewards(List<IReward> rewardsList, int bundleId)
    {
        ShowContainers(one: HasOneList, both: !HasOneList);
        if (HasOneList)
        {
            // Full scale undoes the shrinking left by an earlier layout with two lists.
            Resize(_pivotIfThreeRows, 1);
            Fill(
                new(_oneTableElements, _oneWarlordSkinLot, _oneWarlordSkinLotContainer),
                _nextRewardsList.Count > 0 ? _nextRewardsList : _currentRewardsList);
            return;
        }
        var top = new BattlePassPremiumBundleLotState(_topTableElements, _topWarlordSkinLot, _topWarlordSkinLotContainer);
        Fill(top, _nextRewardsList);
        Fill(new(_bottomTableElements, _bottomWarlordSkinLot, _bottomWarlordSkinLotContainer), _currentRewardsList);
        // Must follow both Fill calls, which set HasBigReward and can take avatars out of the
        // lists. Three current rewards, or three next ones without a card, give the scale 0.95.
        // Five and five give 0.777, and so do five current rewards with two next ones beside a
        // card.
        if (_currentRewardsList.Count < 4 || (!top.HasBigReward && _nextRewardsList.Count < 4))
            Resize(_pivotIfThreeRows, _scaleIfThreeRows);
        else
            Resize(_pivotIfFourRows, _scaleIfFourRows);
    }

    protected override void OnBundleBought(bool success)
    {
        base.OnBundleBought(success);
        if (!success)
            return;
        // ApplyUnclaimedRewards runs as an argument, so the rewards are claimed before the window
        // that shows them is opened. The presenter is told through the callback.
        if (_battlepass is { } pass && pass.GetUnclaimedLots().Exists(lot => lot.Type == LotType.Premium))
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
                pass.ApplyUnclaimedRewards(LotType.Premium), () => Locator.GetService<IBattlePassPresenter>()?.OnPremiumBought(),
                customRewardSound: AudioLibrary.GameUiSounds.BattlePassPremiumBuy);
        // Stands outside the claim, so that the offer also closes when no premium rewards were
        // waiting.
        if (BattlePassOfferWindow.IsInstantiatedAndShown())
            WindowManager.HideWindow(BattlePassOfferWindow.NAME);
    }

    protected override void Update()
    {
        base.Update();
        // With 2.9 days left the timer has the ending colour, with exactly 3 the usual one.
        // Without a pass the colour is left alone.
        if (PassEnd is { } end)
            TimerText.Live()?.Color = (end - DateTimeModule.ServerNow).TotalDays < DaysOfTheEnd ? _bpTimerEndingColor : _bpTimerColor;
    }

    private static void BindHint(HintSource source, string titleKey, string descriptionKey)
    {
        // Localized once, when the hint is bound; the provider wraps the same two texts whenever
        // it is asked.
        var (title, description) = (Localization.Localize(titleKey), Localization.Localize(descriptionKey));
        source.Enabled = true;
        source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => new(title, description));
    }

    private void ShowContainers(bool one, bool both)
    {
        _oneStateContainer.SetActive(one);
        _topStateContainer.SetActive(both);
        _bottomStateContainer.SetActive(both);
    }

    private void Resize(float pivot, float scale)
    {
        _bothStatesContainer.Pivot = _bothStatesContainer.Pivot with { Y = pivot };
        _bothStatesContainer.LocalScale = new(scale, scale, 1);
    }

    /// <summary>
    /// Changes the list it is given: where there is a large card, avatars are removed, so that the
    /// cells do not repeat them and later counts leave them out. Without a card an avatar stays in
    /// the list and is drawn in a cell like the rest.
    /// </summary>
    private void Fill(BattlePassPremiumBundleLotState state, List<IReward> rewards)
    {
        if (state.WarlordSkinLot != null)
        {
            var host = rewards.Find(reward => reward.RewardType == RewardType.avatar);
            state.WarlordSkinLotContainer.Live()?.SetActive(host != null);
            if (host != null)
                state.WarlordSkinLot.Init(host, "", VisualOptions.ShowInfo, () => ShowCustomization(host, [host.GetID()]), grade: 1);
            state.HasBigReward = host != null;
            rewards.RemoveAll(reward => reward.RewardType == RewardType.avatar);
        }
        // The cells are switched off first, so that a shorter list leaves none from an earlier
        // fill.
        foreach (var cell in state.TableElements)
            cell.Owner.SetActive(false);
        // Rewards beyond the number of cells are not shown. The cell depends on the count and the
        // large card as well as the index, which is why GetTableElement chooses it.
        for (var i = 0; i < Math.Min(state.TableElements.Count, rewards.Count); i++)
        {
            var cell = GetTableElement(i, rewards.Count, state.HasBigReward, state.TableElements);
            cell.Owner.SetActive(true);
            cell.Init(rewards[i], VisualOptions.HideMonsterPromote | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo);
        }
    }
}
