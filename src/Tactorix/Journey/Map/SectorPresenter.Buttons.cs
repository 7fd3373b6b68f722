/*
 * Answers presses on the map and keeps its buttons, badges and timers current. Many presses open
 * another window; when the map has the focus again, OnWindowFocused refreshes what may have
 * changed in between. OnWindowUpdated renews the timers while the map is open, at most once a
 * second by _nextTimerUpdate. Callbacks handed to other windows can come after the map's window
 * has been unloaded, so HideView, ShowView and UpdateGemFundButton look whether it is still there.
 */
using Tactorix.Battle.Screens.Settings;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Journey.Map;

// What the player presses on the map, and the badges and timers of its buttons.
public sealed partial class SectorPresenter
{
    private DateTime _nextTimerUpdate;
    /// <summary>
    /// Set by a callback of the gem fund's window and used up at the next focus, so the finger
    /// shows once.
    /// </summary>
    private bool _needShowFingerOnFight;

    public void OnCloseAction() => View.AnimatedClose().Done(View.Close);

    public void OnOpenFastRewardsAction() => _windowSwitcher.ShowFastRewards();

    public void OnOpenIslandMapAction() => _windowSwitcher.ShowIslandsMapWindow();

    public void OnOpenTrophyAction() =>
        _windowSwitcher.ShowTrophy(new TrophyWindowActions(null, HideView, ShowView), isLastChance: false, holdPremiumState: false);

    public void OnGemFundAction() => _windowSwitcher.ShowGemFund(CreateGemFundActions(null), null);

    public void OnShowHeroesAction() => _services.ExternalWindowService.ShowArmy();

    public void OnSettingsAction(SceneItem button, Animator? animator) => BattleSettingsWindow.ShowSettingsWindow(null, button, animator);

    public void OnOpenStartFightAction()
    {
        // Ruled out first, because after the last win the current cell lies outside the cells, and
        // its data is read below.
        if (IsFinished)
            View.AnimatedHideFightButton();
        else if (_mapCellsCollection.GetCellData(CurrentCell).IsPuzzle())
            _windowSwitcher.ShowMergeTacticsStartFightWindow(OnAccepted);
        else
            _windowSwitcher.ShowStartFightWindow(OnAccepted);

        void OnAccepted()
        {
            // The block lasts until ReleaseRankUpWindow, on the next focus or after the steps that
            // follow a win.
            _services.ExternalWindowService.BlockProjectWindows();
            View.AnimatedHideFightButton();
        }
    }

    public void OnSectorCellClickAction(EFlagState itemState, Transform cellTransform)
    {
        // A finished journey has no fight left, so a current cell then gets the notice for passed
        // cells. A cell that is coming soon gives no answer.
        if (itemState == EFlagState.Current && !IsFinished)
            OnOpenStartFightAction();
        else if (itemState != EFlagState.ComingSoon)
            FlyText.ShowNotice(itemState == EFlagState.NotReached ? _sectorViewData.LockedCellFlyText : _sectorViewData.PassedCellFlyText);
    }

    public void OnWarlordPointClickAction() => OnSectorCellClickAction(EFlagState.Current, _warlordPoint.Transform);

    public void OnWindowShown() => TryShowFightButton();

    public void OnWindowFocused()
    {
        ReleaseRankUpWindow(); // the player may have closed the fight's window without fighting
        FillStaticData();
        UpdateIdleChest();
        SetWarlordPortrait();
        TryShowFightButton();
        UpdateGemFundButton();
        UpdateFastRewardsButton();
        View.SetTrophyPimpActive(_trophyController.UnclaimedRewardExists());
        CheckMetaPimps();
        // Makes the next update refresh the timers at once instead of up to a second later.
        _nextTimerUpdate = DateTime.MinValue;
        if (_needShowFingerOnFight)
            View.SetFingerOnFightActive(true);
        _needShowFingerOnFight = false;
    }

    public void OnLanguageChanged() => FillStaticData();

    public void OnWindowUnfocused()
    {
        View.GetCellPointer().Hide();
        View.SetFingerOnFightActive(false);
    }

    // Once a second: making the texts allocates, and they show no less than seconds.
    public void OnWindowUpdated()
    {
        var now = _services.DateTimeModule.ServerNow;
        // A refresh at 10.4 seconds sets the limit to 11.4, and frames up to then end here.
        if (now <= _nextTimerUpdate)
            return;
        _nextTimerUpdate = now.AddSeconds(1);
        if (_trophyController.IsTrophyExists())
            View.SetTrophyTimer(_sectorViewData.GetTrophyTime(_trophyController.GetLeftTime(), _trophyController.GetSecondsNearEnd()));
        UpdateGemFundTimer();
    }

    private static bool AnyMonsterCanImprove()
    {
        var army = UserArmyModule.instance.GetCollection();
        // Clears the equipment cached by an earlier search; within this one the monsters share the
        // cache.
        CreateBestSetUtils.ResetCachedEquipCollection();
        return army.Any(monster => monster.CanPromoteAndHasSouls()) || army.Any(CreateBestSetUtils.HasBestSet_WithCache);
    }

    private void HideView() => _sectorView.Live()?.SetActive(false);

    private void ShowView() => _sectorView.Live()?.SetActive(true);

    private void UpdateGemFundTimer()
    {
        // A bought fund needs no countdown. Otherwise the button goes as soon as a timer refresh
        // finds no time left, without waiting for a new focus.
        if (_gemFundController.IsGemFundBought)
            return;
        var left = _gemFundController.GetLeftTime();
        if (left > TimeSpan.Zero)
            View.SetGemFundTimer(_sectorViewData.GetGemFundTimerLabel(left, _gemFundController.NearEndDuration));
        else
            View.SetGemFundButtonActive(false);
    }

    private void TryShowFightButton()
    {
        if (IsFinished)
            View.AnimatedHideFightButton();
        else
            View.AnimateShowFightButton();
    }

    private void UpdateGemFundButton()
    {
        if (_sectorView == null)
            return;
        var isUnlocked = _services.GemFundConstants.GemFundUnlock.IsUnlocked();
        // Comes before the question whether the fund is available, so an offer that starts now can
        // show at once.
        if (isUnlocked)
            _gemFundController.TrySetOfferStartShow();
        var isShown = isUnlocked && _gemFundController.IsGemFundAvailable();
        View.SetGemFundButtonActive(isShown);
        View.SetGemFundPimpActive(isShown && _gemFundController.ShouldShowPimp());
        View.SetGemFundTimerActive(!_gemFundController.IsGemFundBought);
    }

    private void UpdateFastRewardsButton()
    {
        var isUnlocked = _services.FastRewardsConstants.FastRewardsUnlock.IsUnlocked();
        View.SetFastRewardsButtonActive(isUnlocked);
        View.SetFastRewardsPimpActive(isUnlocked && _fastRewardsController.GetRewardsState() == FastRewardsState.Free);
    }

    private void CheckMetaPimps()
    {
        var hasBadges = TutorialUtils.IsMainTutorialCompleted();
        var hasNew = hasBadges && AttributeModule.instance.MetaNewPimpIsActive();
        View.SetHeroesPimpNewActive(hasNew);
        // The badge for new things wins over this one, and the army is searched only when that
        // badge is off.
        View.SetHeroesPimpActive(hasBadges && !hasNew && AnyMonsterCanImprove());
    }

    private GemFundWindowActions CreateGemFundActions(Action? onClose) =>
        new(onClose, null, UpdateGemFundButton, () => _needShowFingerOnFight = true);
}
