/*
 * Carries out the claim once the player taps the reward window. The first tap queues the cards on
 * show and starts a routine that takes them away, sends icons to the counters and closes the
 * window. Hide drains the same queue, so no queued card is taken away twice. Counters of other
 * windows may be held at earlier amounts and are released shortly after the tap. The routine runs
 * on Initializer and can outlast the window, hence its null checks. ResetClaim has to run before
 * new cards are claimed.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Effects.Flights;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Rewards.Windows;

// A tap takes the cards away one by one, while resources fly to their counters; a second tap hurries that up.
public sealed partial class BankRewardWindow
{
    private const float HurriedTimeScale = 3;
    private const float UntilArrival = 0.8f; // of the first icon

    private readonly Queue<RewardVisualContainer> _unclaimedCells = [];
    private readonly HashSet<IResourceBars> _heldBelow = [];

    // From the blueprint.
    private int _resourceCountInEffect = 10;
    private CanvasImage _goldIcon = null!;
    private CanvasImage _gemIcon = null!;
    private float delayEffects = 0.01f;
    private float delayBeforeClose = 0.1f;
    private float minPlayerInfoOnScreenTimeAfterClaim = 0.75f;

    private Routine? _claim;
    private bool _useMainWindowBarsPositions;
    private bool _isRankFlying;

    /// <summary>Whose counters a resource flies to.</summary>
    public enum CustomResourceBarsWindow
    {
        No = 0,
        MainWindow = 1,
        BankWindow = 2,
    }

    /// <summary>The player has claimed these rewards.</summary>
    internal bool IsClosing { get; private set; }

    /// <summary>
    /// An open bank or instant-buy window wins over the flag given at reset.
    /// </summary>
    private CustomResourceBarsWindow Bars =>
        WindowManager.instance.IsWindowShown("BankWindow") || WindowManager.instance.IsWindowShown("InstantBuyWindow")
        ? CustomResourceBarsWindow.BankWindow
        : _useMainWindowBarsPositions ? CustomResourceBarsWindow.MainWindow
        : CustomResourceBarsWindow.No;

    /// <summary>
    /// The time scale is global, so a hurried claim must not leave the rest of the game running at
    /// triple speed.
    /// </summary>
    protected override void OnDisabled() => Time.Scale = 1;

    private void ResetClaim(bool useMainWindowBarsPositions)
    {
        StopClaim();
        IsClosing = false;
        _unclaimedCells.Clear();
        _useMainWindowBarsPositions = useMainWindowBarsPositions;
    }

    private void StopClaim()
    {
        if (_claim == null)
            return;
        _claim.Stop();
        _claim = null;
        Time.Scale = 1;
    }

    private void OnTap()
    {
        if (!isShown)
            return;
        // Otherwise the reveal could animate a card in while the claim is taking it away.
        _reveal?.Stop();
        if (IsClosing)
        {
            Time.Scale = HurriedTimeScale;
            return;
        }
        IsClosing = true;
        _activeCells.ForEach(_unclaimedCells.Enqueue);
        _claim = Initializer.instance.RunRoutine(Claim());
        // Also fires when the window has closed by then, so EndShowing releases these counters
        // itself only if nothing was claimed.
        Initializer.WaitForSeconds(UntilArrival, ReleaseCountersBelow);
        OnStartAnimatingResources?.Invoke();
    }

    /// <summary>
    /// Remembers the windows it held, so that the release reaches the same ones even if others have
    /// opened since.
    /// </summary>
    private void HoldCountersBelow(ResourceType resource, int amount)
    {
        foreach (var bars in WindowManager.instance.windows.Values.OfType<IResourceBars>())
        {
            bars.HoldResource(resource, amount);
            _heldBelow.Add(bars);
        }
    }

    private void ReleaseCountersBelow()
    {
        foreach (var bars in _heldBelow)
        {
            bars.HoldResource(ResourceType.gold, null);
            bars.HoldResource(ResourceType.gems, null);
        }
        _heldBelow.Clear();
    }

    private IEnumerator Claim()
    {
        _resourceContainerGold.Release(animate: true, effect: true);
        _resourceContainerGem.Release(animate: true, effect: true);
        while (this != null && _unclaimedCells.TryDequeue(out var cell))
        {
            TakeAway(cell);
            yield return Wait.Seconds(delayEffects);
        }
        if (_rewards.Count > 0)
            yield return Wait.Seconds(delayBeforeClose);
        // Stands outside the null check, so that normal speed returns even when the window is
        // gone.
        Time.Scale = 1;
        if (this != null)
            Close();
    }

    private void TakeAway(RewardVisualContainer cell)
    {
        cell.AnimateHide(onComplete: null, delayBeforeClose);
        if (cell.CurrentReward is ResourceReward { ResourceType: var resource })
            ResourceFlyController.ShowEffect(
                resource, _resourceCountInEffect, cell.Transform.Position, FindTarget(resource), "RewardWindowResourceFly");
        else if (cell.CurrentReward is RankReward)
            FlyExperience(cell.Transform.Position);
    }

    /// <summary>
    /// The enum's names double as window names in this lookup, so renaming a member would break it.
    /// If the chosen window is missing or gives no icon position, the target is this window's own
    /// icon: the gold one for gold, the gem one for any other resource.
    /// </summary>
    private Vector3 FindTarget(ResourceType resource)
    {
        var windows = WindowManager.instance;
        var owner = Bars != CustomResourceBarsWindow.No ? Bars.ToString() : windows.IsWindowShown("SectorView") ? "SectorView" : "";
        return windows.windows.GetValueOrDefault(owner) is IResourceBars bars && bars.TryGetResourceIconPosition(resource, out var position)
            ? position
            : (resource == ResourceType.gold ? _goldIcon : _gemIcon).Transform.Position;
    }

    private void FlyExperience(Vector3 from)
    {
        ResourceFlyController.ShowExperienceEffect(
            _resourceCountInEffect, from, ClaimRewardWindow.PlayerAvatarTransform().Position, "ClaimQuestPreset");
        _isRankFlying = true;
        var seen = new Deferred();
        Initializer.WaitForSeconds(minPlayerInfoOnScreenTimeAfterClaim, () => seen.Resolve());
        // The panel goes only when both the rank animation and the minimum time are over: with
        // 0.75 seconds set, an animation of 0.5 still leaves it up for 0.75.
        ClaimRewardWindow.AnimateRank().Surely(this).Done(() => seen.Done(() =>
        {
            _isRankFlying = false;
            HidePlayerInfo();
        }));
    }

    /// <summary>Also for a panel that no experience has flown to: nothing else would close it.</summary>
    private void HidePlayerInfo()
    {
        // Does nothing during a flight; the flight's end clears the flag and calls this again.
        if (!_isRankFlying)
            ClaimRewardWindow.HideRankIncrease();
    }
}
