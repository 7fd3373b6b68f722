/*
 * Copies the state of the match into the slots, the buttons, the refresh price and the rarity
 * percentages. Updates arrive through UpdateData, OnShopUpdated and PhaseChanged, which the window
 * subscribes to the participant, the shop and the turn controller. While _refreshLock or
 * _lockedByAnimation is set, UpdateData leaves the display as it is. New offers that were waited
 * for are shown after their figures have been preloaded.
 */
using System.Globalization;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Shop;

// Display of the offers.
public sealed partial class BattleShopWindow
{
    /// <summary>
    /// Differs from the round being played, so storing it in _currentRound makes UpdateShopPercents
    /// run again.
    /// </summary>
    private const int UnknownRound = -1;

    private int _currentRound;
    private PhaseType _lastNotEmptyPhase;

    /// <summary>Updates the offers from the match, unless the display is locked or new offers have been requested.</summary>
    public void UpdateData()
    {
        if (_refreshLock || _lockedByAnimation || CurrentMatch == null)
            return;
        // Goes first, because it also sets _currentRound, which InitAvaliableRaces reads.
        InitMonstersInternal();
        InitAvaliableRaces();
    }

    private void OnShopUpdated()
    {
        if (!_refreshLock)
        {
            UpdateData();
            return;
        }
        // Released before loading, since UpdateData in the callback would otherwise return at
        // once.
        _refreshLock = false;
        var packages = Locator.GetService<IBundleManager>();
        var figures = _battleShopController!.GetAvailableMonsters(_participant!)
            .Where(offer => offer != null && packages != null)
            .Select(offer => packages!.PreloadBundle(offer!.Monster.GetAnimationName().ToLowerInvariant()));
        Deferred.All([.. figures]).Always(() => // a figure that fails to load must not block the others
        {
            // The window may have been destroyed while the bundles were loading.
            if (this != null)
                UpdateData();
        });
    }

    private void InitMonstersInternal()
    {
        var (shop, controller, mode) = (_battleShopController!, _participant!, CurrentMatch!.GetModeDataProvider());
        var (offers, participant) = (shop.GetAvailableMonsters(controller), controller.GetParticipant());
        UpdateShopPercents();
        if (offers.Count != ShopMonsters.Count)
            Log.Error($"BattleShopWindow: monstersForShow.Length != ShopMonsters.Count:  | {offers.Count} != {ShopMonsters.Count} ");
        var isEmpty = true;
        for (var i = 0; i < ShopMonsters.Count; i++)
        {
            // With 3 offers and 5 slots, slots 3 and 4 get null and appear empty; offers beyond
            // the last slot are not shown.
            ShopMonsters[i].Init(i < offers.Count ? offers[i] : null, participant, _currentMode!, useLoading: false);
            isEmpty &= !ShopMonsters[i].HaveMonster;
        }
        shopEmptyText.Owner.SetActive(isEmpty);
        lockButton.SetChosen(shop.IsShopLocked(controller));
        lockButton.Owner.SetActive(mode.CanLockShop);
        ShowRefreshCost(shop.GetRefreshCost(), participant.GetCoins());
        refreshButton.Owner.SetActive(mode.CanRefreshShop);
        // Comes after the slots are filled, as the hints are chosen for the new offers.
        UpdateEffects();
    }

    private void ShowRefreshCost(int cost, int coins)
    {
        // Coins equal to the cost are enough: 2 coins for a cost of 2 leaves the button unlocked.
        refreshButton.SetLocked(coins < cost);
        refreshCostText.Text = cost.ToString(CultureInfo.InvariantCulture);
        refreshCostText.Color = coins < cost ? unableToBuyColor : canBuyPriceColor;
    }

    private void PhaseChanged()
    {
        if (_turnController!.GetCurrentPhase() is { PhaseType: not PhaseType.Empty } phase)
            _lastNotEmptyPhase = phase.PhaseType;
        UpdateShopPercents();
    }

    private void UpdateShopPercents()
    {
        // Runs on each data update and phase change, but the percentages depend only on round and
        // mode, so an unchanged round ends here.
        if (_turnController?.GetCurrentRound()?.GetRoundNumber() is not { } round || round == _currentRound || _currentMode == null)
            return;
        _currentRound = round;
        foreach (var element in ShopPercentElements)
            element.Init(round, _currentMode);
    }

    private void InitAvaliableRaces()
    {
        var hasRaces = _currentMode!.modeType == ModeType.PVE && _currentMode.GetSynergyToUse() != SynergyType.No;
        _synergyController.Owner.SetActive(hasRaces);
        if (hasRaces)
            _synergyController.Init(_currentMode.AvaliableRaces(_currentRound));
    }
}
