/*
 * Decides which state the promotion area shows and carries out a promotion. A press goes through
 * OnPromoteClick, which checks for a stopped profile, the souls and then the other resources, and
 * either leads to a place to get what is missing or calls TryPromote. That changes the data,
 * starts the view's animation and refreshes the window once. Whatever stands in the way of a held
 * button's series also switches the series off.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Info;

// Seasoning: what the button offers, and what pressing it does.
public sealed partial class MonsterInfoPresenter
{
    /// <summary>
    /// Begun by each promotion, so that taps which follow the last affordable one do not throw the
    /// player into the bank.
    /// </summary>
    private readonly ClickPause _pauseBeforeBank = new(Constants.promote_go_to_bank_delay);

    /// <summary>Changes of the friend are ignored during a promotion: the page is refreshed once, afterwards.</summary>
    public bool IsPromoting { get; private set; }

    private void UpdatePromote(bool monsterIdChanged)
    {
        _view.InitPromoteBar(_data, monsterIdChanged);
        _view.UpdatePromoteButton(_data, AvailableToActions);

        var isOwn = AvailableToActions && _data.Unlocked;
        // Having no current league counts as being at the limit, since null is not true.
        var isAtLimit = isOwn && LeagueModule.instance.GetCurrentLeague()?.CanPromote(_data) != true;
        var isMax = isAtLimit && LeagueDataHelper.MonsterIsMaxLeague(_data);
        _view.SetPromoteLockedContainerState(!isOwn);
        _view.SetMaxPromoteContainerState(isMax);
        // The containers exclude each other. A monster that is not the player's own shows the
        // lock; one at its limit shows either the maximum or the first league that holds it back;
        // otherwise the promotion itself appears, if CanPromote allows it.
        _view.SetPromoteLockedByRankContainerState(isAtLimit && !isMax ? LeagueDataHelper.GetFirstLockedLeague(_data) : null);
        _view.SetPromoteContainerState(isOwn && !isAtLimit && _data.CanPromote());
    }

    private void OnPromoteHold(bool isPressed)
    {
        if (!UserArmyModule.instance.MultiPromoteLockedByTutorial)
            _view.AutoPromote(_data, isPressed);
    }

    private void OnPromoteClick(bool isAuto)
    {
        if (ProfileHandler.IsStopped) // an error was shown while the button was held down
        {
            _view.SetAutoPromoteState(false);
            return;
        }
        if (!_data.CanPromote())
        {
            Log.Error("Can't promote!");
            return;
        }
        if (!_data.HasSoulsToPromote())
        {
            _view.SetAutoPromoteState(false);
            TryOpenBank();
            return;
        }
        Initializer.WaitForOneFrame(() => Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.PromoteButtonClicked));
        foreach (var (resource, amount) in _data.PromotePrice)
        {
            // The first resource that falls short ends the attempt. With a price of 500 and 420 in
            // the wallet, the deficit is 80, and the instant purchase is offered for those 80.
            if (amount - UserResourceModule.instance[resource] is not (> 0 and var deficit))
                continue;
            _view.SetAutoPromoteState(false);
            WindowSwitcher.TryToOpenInstantBuy(resource, deficit, MonsterInfoWindow.NAME);
            return;
        }
        TryPromote(isAuto);
    }

    // Not right after a promotion: the player was only tapping on.
    private void TryOpenBank()
    {
        if (_pauseBeforeBank.Swallows())
            return;
        // When the player came from summoning monsters, closing this window is enough to get back
        // there. Another kind of reward window is hidden first, and then the bank opens.
        if (SummonRewardWindow.IsInstantiatedAndShown())
        {
            if (SummonRewardWindow.instance.IsMonsterSummon)
            {
                _eventReceiver.CloseWindow();
                return;
            }
            WindowManager.HideWindow(SummonRewardWindow.NAME);
        }
        WindowSwitcher.GoToBank(BankVisualUtils.Page.SummonMonsters);
    }

    private void TryPromote(bool isAuto)
    {
        // Remembered before CheckFoil can change it, so that the foil effect plays only for the
        // promotion that brings the foil.
        var wasFoiled = _data.IsFoiled;
        _pauseBeforeBank.Begin();
        AudioLibrary.GameUiSounds.Promote();
        IsPromoting = true;
        try
        {
            MetaGameAdapter.Promote(_data);
            if (_shown != _data)
                _shown.Promote(realMonster: false, null); // the gains that fly up are those of the previewed grade
            _view.AnimatePromote(_shown, isAuto, _eventReceiver.OnMonsterUpdated);
            _data.CheckFoil();
        }
        finally
        {
            // Reset even when the promotion throws; otherwise later changes of the monster would
            // go on being ignored. It must also happen before the refresh below.
            IsPromoting = false;
        }
        _eventReceiver.OnMonsterUpdated();
        _view.CreatePromoteEffect(_data.rarity);
        if (!wasFoiled && _data.IsFoiled)
            _view.StartFoilStepper();
    }
}
