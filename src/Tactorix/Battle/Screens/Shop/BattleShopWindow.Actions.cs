/*
 * Handles what the player does in the shop during a match: buying, refreshing, locking, and
 * holding a monster to read about it. A purchase is checked against the current offers, and
 * MergeOnlyInHand decides by the phase whether monsters on the board may take part in a merge.
 * RefreshClick empties the slots and sets _refreshLock until new offers come, with GiveUpLater as
 * the timeout. A hold and a click start with the same press, so _showingMonsterInfo keeps a long
 * hold from ending as a purchase.
 */
using System.Collections;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Battle.Screens.Shop;

// The player's actions in the shop.
public sealed partial class BattleShopWindow
{
    private const float RefreshPatience = 5;

    private readonly int _refreshShopAnimation = Animator.Hash("RefreshBattleShop");
    private LocalTimer? _refreshButtonTimer;
    private Routine? _showInfoRoutine;
    private bool _showingMonsterInfo;
    private bool _refreshLock; // new offers have been requested
    /// <summary>
    /// Numbers the requests, so that a timeout can tell whether its own is still the latest.
    /// </summary>
    private int _refreshes;

    private static float refreshButtonCooldown => Constants.refreshButtonCooldown;

    public void BuyMonsterClick(ShopMonsterVisual slot)
    {
        if (slot.Data is not { } offer || _showingMonsterInfo
            || !_battleShopController!.GetAvailableMonsters(_participant!).Contains(offer))
            return; // replaced by new offers that are not shown yet
        var mergeOnlyInHand = MergeOnlyInHand();
        if (!_participant!.CanBuyMonster(offer, mergeOnlyInHand))
        {
            // A full hand is named as the reason only if the coins suffice. With a price of 3 and
            // 2 coins the message is about gold, even if the hand is full too.
            var isHandFull = !_participant.HasPlacesInHand && _participant.GetParticipant().GetCoins() >= offer.Price;
            Refuse(isHandFull ? "#notification_full_hand" : "#notification_not_gold");
            return;
        }
        AudioLibrary.GameUiSounds.CoinPay();
        _battleShopController.BuyMonster(offer, ShopMonsters.IndexOf(slot), _participant, mergeOnlyInHand);
        // Emptied at once, so that another click finds no offer in this slot.
        slot.Init(null, _participant.GetParticipant(), _currentMode!, useLoading: false);
        _fieldController!.UpdateSynergies();
    }

    public void RefreshClick()
    {
        if (_refreshLock)
            return;
        // Checked before anything is changed, so a refusal leaves offers and lock as they are.
        if (_participant!.GetParticipant().GetCoins() < _battleShopController!.GetRefreshCost())
        {
            Refuse("#notification_not_gold");
            return;
        }
        AudioLibrary.BattleSounds.RefreshShopClicked();
        if (_battleShopController.IsShopLocked(_participant))
            _battleShopController.SetShopLocked(_participant, false);
        _refreshButtonTimer ??= new();
        // The cooldown is separate from _refreshLock: it still holds back clicks when the offers
        // have arrived quickly.
        if (_refreshButtonTimer.IsRunning())
            return;
        _refreshButtonTimer.SetTime(refreshButtonCooldown);
        _refreshButtonTimer.StartTimer();
        // Without data the slots cannot be bought from while the new offers are on their way.
        foreach (var slot in ShopMonsters)
            slot.Init(null, _participant.GetParticipant(), _currentMode!, useLoading: true);
        RefreshShopAnimator.Play(_refreshShopAnimation);
        _refreshLock = true; // before the request: a local match may respond immediately
        _participant.RefreshShop(_battleShopController);
        GiveUpLater(++_refreshes);
    }

    public void LockMonstersClick()
    {
        var locked = _battleShopController!.IsShopLocked(_participant!);
        _battleShopController.SetShopLocked(_participant!, !locked);
        if (locked)
            AudioLibrary.BattleSounds.ShopLockedClick();
        else
            AudioLibrary.BattleSounds.ShopUnlockedClick();
    }

    /// <summary>Returns whether a purchase may only merge with monsters in the hand, because those on the board are fighting.</summary>
    public bool MergeOnlyInHand()
    {
        var phase = _turnController!.GetCurrentPhase();
        // A missing phase is treated as Empty, so phase is not null in the other cases.
        switch (phase?.PhaseType ?? PhaseType.Empty)
        {
            case PhaseType.Battle or PhaseType.BattleStartGap:
                return true;
            case PhaseType.Prepare:
                // Merging with the board is allowed while time is left or if the phase has no
                // timer. At 0 seconds left the fight is about to start, and the hand alone may
                // merge.
                if (phase!.GetTimer() is not { } timer || timer.GetTimeLeft() > float.Epsilon)
                    return false;
                Log.Warning("Lock prepare behaviour because timer is finished!"); // a normal timing: the player may click at that moment
                return true;
            case PhaseType.BattleEndGap:
                return false;
            case PhaseType.Empty:
                // Between phases the last real one decides: after BattleStartGap the monsters are
                // already in the fight.
                return _lastNotEmptyPhase == PhaseType.BattleStartGap;
            default:
                Log.Error("Not supported PhaseType!!! " + phase!.PhaseType);
                // An unknown phase gets the stricter answer, which leaves the board untouched.
                return true;
        }
    }

    public void MonsterHoldStart(ShopMonsterVisual slot)
    {
        _showingMonsterInfo = false; // buttons that were locked meanwhile do not report a release
        if (slot.HaveMonster)
            _showInfoRoutine = RunRoutine(WaitForInfo(slot));
    }

    public void MonsterHoldEnd()
    {
        // A release before the hold time stops the wait, so no info appears and the press can
        // count as a click.
        _showInfoRoutine?.Stop();
        _showInfoRoutine = null;
        if (_showingMonsterInfo)
            Initializer.WaitForOneFrame(() => _showingMonsterInfo = false); // the click of this release must not buy the monster
    }

    private static void Refuse(string reason)
    {
        Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize(reason));
        AudioLibrary.TechUiSounds.Error();
    }

    private void OnMonsterPressed(bool pressedDown, ShopMonsterVisual slot)
    {
        if (pressedDown)
            MonsterHoldStart(slot);
        else
            MonsterHoldEnd();
    }

    private IEnumerator WaitForInfo(ShopMonsterVisual slot)
    {
        yield return Wait.Seconds(requiredHoldTime);
        // The wait is over, so MonsterHoldEnd has no routine left to stop.
        _showInfoRoutine = null;
        // Set even if ShowInfo then shows nothing, so a long hold does not buy in modes without
        // monster info either.
        _showingMonsterInfo = true;
        ShowInfo(slot);
    }

    private void ShowInfo(ShopMonsterVisual slot)
    {
        if (slot.Data is not { } offer || CurrentMatch is not { } match || !match.GetModeDataProvider().CanShowShopMonsterInfo)
            return;
        // An info window that is already open is kept and just gets the new monster from Init
        // below.
        if (!BattleMonsterInfo.IsInstantiatedAndShown())
            BattleMonsterInfo.TryShowBattleMonsterInfo(match.GetModeDataProvider(), fromShop: true, () => { });
        var monster = MonsterDataUtils.CreateMonsterInBattle(offer.Monster.monsterId, 1, _currentMode!);
        BattleMonsterInfo.instance.Init(monster, null, match.GetTurnController(), unitInHand: false);
    }

    /// <summary>Unlocks the shop after a timeout, in case there is no response.</summary>
    private void GiveUpLater(int refresh) => Initializer.WaitForSeconds(RefreshPatience, () =>
    {
        // The callback may outlive the window or its request. If request 1 was answered and
        // request 2 is pending when the first timeout fires, 1 differs from 2 and the lock stays
        // for the second.
        if (this == null || !_refreshLock || refresh != _refreshes)
            return;
        Log.Warning("The shop's new offers have not come");
        _refreshLock = false;
        UpdateData();
        Locator.GetService<IBattleWindow>()?.AnimateCoinsChange(); // they were kept until the price was paid
    });
}
