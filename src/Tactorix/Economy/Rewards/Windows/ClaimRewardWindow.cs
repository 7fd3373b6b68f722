using System.Collections;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Hub.PlayerPanel;
using Tactorix.Ui.Effects.Flights;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>
/// Nothing but counters: lets the icons of granted resources and battle pass points fly into them, and closes by itself. It is also the
/// stage of the player's panel while the rank rises.
/// </summary>
public sealed class ClaimRewardWindow : CNVSBaseWindow<ClaimRewardWindow>
{
    // From the blueprint.
    private BattlePassPointsContainer _battlePassPointsContainer = null!;
    private readonly List<AutoResourceContainerCNVS> _resourceContainers = [];
    private float _increasedTimeScale = 2;
    private int _lowestResourceAmount = 14;
    private int _flyBattlePassPointsLowestAmount = 10;
    private int _flyBattlePointsHighestAmount = 14;
    private int _battlePointsGap = 10;
    private float _chestDelay;
    private float _closeDelay;
    private float _resourceClaimDelay;
    private Vector2 _resourceFlyEndScale = Vector2.One;
    private Vector2 _battlepassFlyEndScale = Vector2.One;
    private PlayerInfoElementCNVS _playerInfo = null!;

    private Claim? _next;
    private Action? _onComplete;
    private int _animatingRewards;
    private bool _canIncreaseTimeScale;

    /// <inheritdoc cref="AnimateClaim(IReadOnlyList{IReward}, Vector3, string?, Action?)"/>
    public static void AnimateClaim(IReward reward, Vector3 position, string? presetName = null, Action? onComplete = null) =>
        AnimateClaim([reward], position, presetName, onComplete);

    /// <summary>Shows rewards that have been applied already. A chest shows the resources in it; other kinds are not shown.</summary>
    /// <param name="position">Where the flights start, in the world.</param>
    /// <param name="onComplete">Runs once: when the window hides, or when it can't be shown.</param>
    public static void AnimateClaim(IReadOnlyList<IReward> rewards, Vector3 position, string? presetName = null, Action? onComplete = null)
    {
        var window = instance;
        window._onComplete += onComplete; // keeps the callback of an earlier claim that is still flying
        window._next = new([.. rewards], position, string.IsNullOrEmpty(presetName) ? "Default" : presetName);
        window._playerInfo.Owner.SetActive(false);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false).Fail(window.Complete);
    }

    /// <summary>Shows the player's panel with the rank from before the last experience. It stays until it is hidden.</summary>
    public static void ShowRankIncrease()
    {
        instance._playerInfo.Owner.SetActive(true);
        instance._playerInfo.Init(animateRank: false);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    /// <summary>Does nothing unless the window shows the player's panel.</summary>
    public static void HideRankIncrease()
    {
        if (IsInstantiatedAndShown() && instance._playerInfo.Owner.ActiveSelf)
            instance.Close();
    }

    /// <returns>Resolves when the rank's bar has reached its value.</returns>
    public static IPromise AnimateRank() => instance._playerInfo.Init(animateRank: true);

    public static Transform PlayerAvatarTransform() => instance._playerInfo.RankTransform;

    /// <summary>The icon of the resource's counter; null when it has none here.</summary>
    public static Transform? GetCurrentResourceTarget(ResourceType resourceType) =>
        instance.CounterOf(resourceType).Live()?.GetImageTransform();

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        if (_animatingRewards == 0)
            HideCounters();
        if (_next is not { } claim || _playerInfo.Owner.ActiveSelf)
            return;
        _next = null;
        _animatingRewards++;
        RunRoutine(AnimateRewards(claim));
    }

    public override void Hide()
    {
        StopRoutines();
        _animatingRewards = 0;
        EndHurry();
        HideCounters();
        base.Hide();
        Complete(); // last, because it may start the next claim
    }

    protected override void OnFrame()
    {
        if (!_canIncreaseTimeScale || !Input.PrimaryDown)
            return;
        Time.Scale = _increasedTimeScale;
        _canIncreaseTimeScale = false;
    }

    /// <summary>A window that covers this one ends its routines, so it must close.</summary>
    protected override void OnDisabled()
    {
        if (_animatingRewards == 0)
            return;
        _animatingRewards = 0;
        EndHurry();
        Initializer.OnNextUpdate(CloseIfIdle);
    }

    /// <summary>The cards of a multichest are not granted with it, and so are not shown.</summary>
    private static IEnumerable<IReward> Unpack(IReward reward) =>
        reward is ChestReward { Container.ContainerType: not ContainerType.Multichest }
            ? RewardUtils.GetChestRewardsList(reward)!.SelectMany(Unpack)
            : [reward];

    private IEnumerator AnimateRewards(Claim claim)
    {
        var rewards = claim.Rewards.SelectMany(Unpack).ToList();
        var resources = rewards.FindAll(reward => reward is ResourceReward && CounterOf(reward.ResourceType) != null);
        var hasPass = Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass() != null;
        var points = rewards.FindAll(reward => hasPass && reward.RewardType == RewardType.battle_pass);
        resources.ForEach(reward => ShowAmountBefore(reward));
        if (points.Count > 0)
            ShowPointsBefore(points[0]);
        yield return null; // the counters find their places

        _canIncreaseTimeScale = true;
        foreach (var reward in resources)
        {
            FlyResource(reward, claim);
            yield return Wait.Seconds(_resourceClaimDelay);
        }
        foreach (var reward in points)
        {
            FlyPoints(reward, claim);
            yield return Wait.Seconds(_resourceClaimDelay);
        }
        EndHurry();
        var hasChests = claim.Rewards.Any(reward => reward is ChestReward { Container.ContainerType: not ContainerType.RewardContainer });
        yield return Wait.Seconds(hasChests ? _chestDelay : _closeDelay);
        _animatingRewards--;
        CloseIfIdle();
    }

    private AutoResourceContainerCNVS ShowAmountBefore(IReward reward)
    {
        var counter = CounterOf(reward.ResourceType)!;
        counter.Owner.SetActive(true);
        counter.Init(counter.Resource);
        counter.ChangeCount(-reward.Quantity);
        return counter;
    }

    private void ShowPointsBefore(IReward reward)
    {
        _battlePassPointsContainer.Owner.SetActive(true);
        _battlePassPointsContainer.Init(reward.Quantity);
    }

    private void FlyResource(IReward reward, Claim claim)
    {
        var counter = ShowAmountBefore(reward);
        ResourceFlyController.ShowEffect(
            reward.ResourceType, ResourceFlyController.GetPartsCount(Math.Max(0, reward.Quantity), _lowestResourceAmount),
            claim.Position, counter.ResourcePosition, claim.PresetName,
            startResourceCollect: () => counter.UpdateResource(animate: true, useEffect: true, ignoreHolding: true),
            scale: _resourceFlyEndScale);
    }

    private void FlyPoints(IReward reward, Claim claim)
    {
        ShowPointsBefore(reward);
        ResourceFlyController.ShowEffect(
            BattlePassReward.PointsSprite,
            reward.Quantity < _battlePointsGap ? _flyBattlePassPointsLowestAmount : _flyBattlePointsHighestAmount,
            claim.Position, _battlePassPointsContainer.ResourcePosition, claim.PresetName,
            startResourceCollect: _battlePassPointsContainer.UpdateAnimated, scale: _battlepassFlyEndScale);
    }

    private AutoResourceContainerCNVS? CounterOf(ResourceType resource) =>
        _resourceContainers.Find(counter => counter.Resource == resource);

    private void HideCounters()
    {
        foreach (var counter in _resourceContainers)
            counter.Owner.SetActive(false);
        _battlePassPointsContainer.Owner.SetActive(false);
    }

    private void EndHurry()
    {
        Time.Scale = 1;
        _canIncreaseTimeScale = false;
    }

    private void CloseIfIdle()
    {
        if (this != null && isShown && _animatingRewards == 0)
            Close();
    }

    private void Complete()
    {
        var onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke();
    }

    private sealed record Claim(IReadOnlyList<IReward> Rewards, Vector3 Position, string PresetName);
}
