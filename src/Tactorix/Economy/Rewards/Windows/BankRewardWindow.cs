using System.Numerics;
using Tactorix.Assets.Sounds;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Journey;
using Tactorix.Journey.Claim;
using Tactorix.Journey.Services;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using Tactorix.Player.Items;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>
/// Shows rewards that the player has been granted; it grants nothing itself. The cards turn up one by one, new monsters and magic items
/// are presented, and a tap lets everything fly to its counter.
/// </summary>
public sealed partial class BankRewardWindow : CNVSBaseWindow<BankRewardWindow>, IRewardVisualization, IRewardClaimView
{
    // From the blueprint.
    private CanvasText _title = null!;
    private CNVSButtonListener _mainBackgroundButton = null!;
    private CNVSButtonListener _blackBackgroundButton = null!;
    private CNVSButtonListener _blackBackgroundButtonGrid = null!;
    private CNVSButtonListener _titleButton = null!;
    private AutoResourceContainerCNVS _resourceContainerGold = null!;
    private AutoResourceContainerCNVS _resourceContainerGem = null!;
    private JourneyAutoResourceContainerAnimator _goldAnimator = null!;
    private RewardClaimAnimationSettings _animationSettings = null!;
    private OpeningChest _chest = null!;
    private float _newMonsterDelay = 1;
    private Vector2 _itemSize = new(100, 100);

    private const float TimeToCover = 0.5f;

    private ILocalizationService? _localization;
    private List<IReward> _rewards = [];
    private Action? _onHidden;
    private bool _isLeaving;

    public static event Action? OnBankRewardsWindowShow;

    public static event Action? OnBankRewardsWindowHide;

    /// <summary>Runs when the player claims. Each show replaces it.</summary>
    public static Action? OnStartAnimatingResources { get; private set; }

    public Vector2 ItemSize => _itemSize;

    /// <param name="rewardsList">As they were applied. Chests show their contents, and equal rewards share a card.</param>
    /// <param name="onHideAction">Runs once: when the window has gone, or when it can't be shown.</param>
    /// <param name="customTitle">A text key; without one the usual title.</param>
    /// <param name="showResourcesBar">
    /// Whether the window shows counters of its own. Otherwise those below it rise when what was claimed arrives.
    /// </param>
    /// <param name="useMainWindowBarPositions">Resources fly to the hub's counters.</param>
    /// <param name="showPlayerInfo">Shows the player's panel, to which rank experience flies.</param>
    public static void ShowBankRewardWindowWithMonsterWindow(
        IReadOnlyList<IReward> rewardsList, Action? onHideAction = null, Action? onStartAnimatingResourcesAction = null,
        string? customTitle = null, bool showResourcesBar = true, bool useMainWindowBarPositions = false,
        bool showPlayerInfo = false, Action? onShowAction = null, Func<SoundPromise>? customRewardSound = null)
    {
        var window = instance;
        if (window._isLeaving)
            window.OnHidden(); // now, or the end of the last showing would take the new cards away
        Localization.Localize(window._title, string.IsNullOrEmpty(customTitle) ? "#bank_reward" : customTitle);
        window.Init(rewardsList, showResourcesBar, useMainWindowBarPositions, showPlayerInfo, customRewardSound).Done(window.Animate);
        OnBankRewardsWindowShow?.Invoke();
        OnStartAnimatingResources = onStartAnimatingResourcesAction;
        window._onHidden += onHideAction; // a caller whose rewards are being replaced still waits for its own
        var rewards = window._rewards;
        WindowManager.ShowWindow(NAME, OnShown, hide_other_windows: false, showFade: false).Fail(window.EndIfNotShown);
        if (showPlayerInfo)
            ClaimRewardWindow.ShowRankIncrease();

        void OnShown()
        {
            onShowAction?.Invoke();
            ButtonListener.SetAllButtonsInteractive(false);
            Initializer.WaitForSeconds(window._newMonsterDelay, () =>
            {
                ButtonListener.SetAllButtonsInteractive(true);
                if (window != null)
                    PresentNewMonsters(rewards);
            });
        }
    }

    public void ShowBankRewardWindow(
        IReadOnlyList<IMiniEventReward> rewardsList, Action? onHideAction = null, string? customTitle = null) =>
        ShowBankRewardWindowWithMonsterWindow(
            [.. rewardsList.Select(reward => RewardFactory.CreateReward(reward))], onHideAction, customTitle: customTitle);

    /// <summary>Arranges the cards, and holds the counters at the amounts from before the rewards.</summary>
    /// <param name="showPlayerInfo">Not used here.</param>
    /// <returns>Resolves when the cards are in place.</returns>
    public IPromise Init(
        IReadOnlyList<IReward> rewardsList, bool showResourcesBar, bool useMainWindowBarsPositions,
        bool showPlayerInfo, Func<SoundPromise>? customRewardSound)
    {
        ResetClaim(useMainWindowBarsPositions);
        _rewards = Merge(rewardsList.SelectMany(Unpack));
        var placed = PlaceCards();
        _chest.Open(rewardsList.OfType<ChestReward>()
            .Select(chest => chest.Container.VisualInfo.animationName)
            .FirstOrDefault(name => name.Length > 0));
        (customRewardSound ?? AudioLibrary.GameUiSounds.AwardAppear)();
        HoldCounter(_resourceContainerGold, ResourceType.gold, showResourcesBar);
        HoldCounter(_resourceContainerGem, ResourceType.gems, showResourcesBar);
        return placed;
    }

    // Called by the campaign's reward claim.
    public void Init(ILocalizationService localization) => _localization = localization;

    public void SetTitle(string title) => _localization!.Localize(_title, title);

    public IJourneyAutoResourceContainerAnimator GoldAnimator() => _goldAnimator;

    public IRewardClaimAnimationSettings GetAnimationSettings() => _animationSettings;

    public void HideViews()
    {
    }

    public IPromise Show(Action? onCompleteShow) => Show(onComplete: onCompleteShow);

    public override void LockButtons(bool isLock)
    {
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        OnHide += EndShowing;
    }

    public override void Hide()
    {
        _isLeaving = true;
        while (_unclaimedCells.TryDequeue(out var cell)) // the campaign closes the window as soon as the player claims
            TakeAway(cell);
        base.Hide();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _recyclingList.Source = this;
        foreach (var area in (CNVSButtonListener[])[
            _mainBackgroundButton, _blackBackgroundButton, _blackBackgroundButtonGrid, _titleButton])
            Ui.Framework.CanvasButtons.ButtonEventListener.SetFunctionToButton(area, OnTap);
    }

    private static IEnumerable<IReward> Unpack(IReward reward) => RewardUtils.GetChestRewardsList(reward)?.SelectMany(Unpack) ?? [reward];

    /// <summary>Many resources are items too, and may have been granted as either.</summary>
    private static List<IReward> Merge(IEnumerable<IReward> rewards) =>
    [
        .. rewards
            .GroupBy(reward => (reward.RewardType == RewardType.item ? RewardType.resource : reward.RewardType, reward.GetID()))
            .Select(equal =>
            {
                var sum = equal.First().Clone();
                sum.SetQuantity(new FixedQuantity(equal.Sum(reward => reward.Quantity)));
                return sum;
            }),
    ];

    private static void PresentNewMonsters(List<IReward> rewards)
    {
        if (rewards.Find(RewardUtils.IsNewMonster) is not { } reward)
        {
            PresentMagicItems(rewards);
            return;
        }
        UnlockMonsterWindow.TryShowUnlockMonsterWindow(
            MonsterDataUtils.CreateMonster(reward.MonsterId, 1, 1, 0, useFoil: true),
            onHideAction: () => PresentNewMonsters(rewards),
            onCloseAction: () => PresentMagicItems(rewards));
    }

    private static void PresentMagicItems(List<IReward> rewards)
    {
        if (rewards.Find(reward =>
            reward is MagicEquipReward && MagicItemModule.instance.NeedToShowUnlockAnimation(reward.idStr)) is { } item)
            MagicItemModule.instance.ShowUnlockAnimation(item.idStr, () => PresentMagicItems(rewards));
    }

    private void HoldCounter(AutoResourceContainerCNVS counter, ResourceType resource, bool isShown)
    {
        counter.Hold();
        counter.Owner.SetActive(isShown);
        ShowAmountBefore(counter, resource);
        if (!isShown)
        {
            HoldCountersBelow(resource, counter.DisplayedCount);
            return;
        }
        if (WindowManager.instance.TopOpenedWindow(exceptWindow: LoadingWindow.NAME) is not IResourceBars bars
            || !bars.TryGetResourceIconPosition(resource, out var below))
            return;
        counter.Transform.Position += (below - counter.ResourcePosition) with { Z = 0 }; // covers that counter, or it would be seen twice
        bars.HoldResource(resource, counter.DisplayedCount);
        Initializer.WaitForSeconds(TimeToCover, () => bars.HoldResource(resource, null));
    }

    private void ShowAmountBefore(AutoResourceContainerCNVS counter, ResourceType resource)
    {
        counter.Init(resource);
        var gained = _rewards.Where(reward => reward.ResourceType == resource).Sum(reward => reward.Quantity);
        if (gained <= counter.DisplayedCount) // a lesson grants its gift a moment later
            counter.ChangeCount(-gained);
    }

    /// <summary>A window that is on its way out reports its end by itself.</summary>
    private void EndIfNotShown()
    {
        if (this != null && !isShown && !Owner.ActiveSelf)
            EndShowing();
    }

    private void EndShowing()
    {
        OnHide -= EndShowing;
        _isLeaving = false;
        StopClaim();
        if (!IsClosing)
            ReleaseCountersBelow();
        HidePlayerInfo();
        PushCards();
        OnBankRewardsWindowHide?.Invoke();
        var onHidden = _onHidden;
        _onHidden = null;
        onHidden?.Invoke();
    }
}
