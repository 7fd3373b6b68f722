/*
 * Decides which red dots and occasional buttons the hub shows. Each check asks the modules for
 * their present state and sets the items to match, so it can be repeated at will; only the bank's
 * answer is cached. The daily bonus is also checked on the refresher's event, for which
 * WatchDailyBonus subscribes and unsubscribes, and that event gives the popup windows a chance
 * too.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Hub.Castle;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Meta.Hub.Home;

// The red dots, and the buttons that are only shown at times.
public sealed partial class MainWindow
{
    // From the blueprint.
    private SceneItem _miniEventsPimp = null!, _battlePassPimp = null!, _shopPimp = null!, _heroesPimp = null!, _heroesPimpNew = null!;
    private ShopCastleElements _shopCastleElement = null!;
    private MainWindowDailyBonusButtonController? _dailyBonusButton;

    /// <summary>
    /// Null means not worked out yet. A false is kept just like a true, so the pages are not asked
    /// again until this is null once more.
    /// </summary>
    private bool? _cachedBankPimpIsActive;

    /// <summary>Whether a page of the bank has something waiting. Kept until the hub loses focus.</summary>
    public bool HasBankPimp() => _cachedBankPimpIsActive ??= Enum.GetValues<BankVisualUtils.Page>().Any(BankVisualUtils.PageNeedsPimp);

    private static bool AnyMonsterCanImprove()
    {
        var collection = UserArmyModule.instance.GetCollection();
        var magicItems = MagicItemModule.instance;
        // The best-set check below works with a cache, which is emptied here so that it does not
        // answer from an earlier call.
        CreateBestSetUtils.ResetCachedEquipCollection();
        // Each check goes through the collection before the next one starts, so the search for a
        // best set runs only if no monster has passed the others.
        return collection.Any(monster => monster.CanPromoteAndHasSouls())
            || collection.Any(monster =>
                magicItems.MonsterCanUpgradeMagicEquip(monster.monsterId) || magicItems.MonsterHasUnequippedMagicEquip(monster.monsterId))
            || collection.Any(CreateBestSetUtils.HasBestSet_WithCache);
    }

    private void CheckShopPimp()
    {
        // While the main tutorial is unfinished HasBankPimp is not called, so nothing is cached
        // then.
        var isActive = TutorialUtils.IsMainTutorialCompleted() && HasBankPimp();
        _shopPimp.SetActive(isActive);
        _shopCastleElement.SetPimpActive(isActive);
    }

    private void CheckMetaPimps()
    {
        var mayShow = TutorialUtils.IsMainTutorialCompleted();
        var hasNew = mayShow && AttributeModule.instance.MetaNewPimpIsActive();
        _heroesPimpNew.SetActive(hasNew);
        // The dot for something new takes precedence: at most one of the two is on, and the
        // collection is not searched when the other has won.
        _heroesPimp.SetActive(mayShow && !hasNew && AnyMonsterCanImprove());
    }

    private void WatchDailyBonus(bool on)
    {
        if (Locator.GetService<IDailyBonusRoot>()?.DailyBonusRefreshController is not { } refresher)
            return;
        // Removing first keeps a single subscription however often this is called with true; with
        // false, the removal is all that happens.
        refresher.OnUpdated -= OnDailyBonusUpdated;
        if (on)
            refresher.OnUpdated += OnDailyBonusUpdated;
    }

    /// <summary>The next day's gift has arrived.</summary>
    private void OnDailyBonusUpdated()
    {
        CheckDailyBonus();
        TryShowPopupWindows();
    }

    private void CheckDailyBonus()
    {
        if (_dailyBonusButton == null)
            return;
        // While the feature is locked there is no provider, so both lookups below give null and
        // the button is hidden.
        var bonuses = Constants.mainWindowDailyBonusLock.IsUnlocked() ? Locator.GetService<IDailyBonusRoot>()?.DailyBonusProvider : null;
        // A single track hides the button once it is finished. With two tracks the button is shown
        // even if both are finished.
        var isShown = (bonuses?.GetCurrentDailyBonus(isShort: true), bonuses?.GetCurrentDailyBonus(isShort: false)) switch
        {
            (null, null) => false,
            ({ } only, null) => !only.IsFinished,
            (null, { } only) => !only.IsFinished,
            _ => true,
        };
        _dailyBonusButton.Owner.SetActive(isShown);
        if (isShown)
            _dailyBonusButton.RefreshTimer();
        // Comes after SetActive, so the grid is arranged with the button's new state.
        Arrange(_leftElementsGrid);
    }

    private void CheckMiniEventsButton()
    {
        _miniEventsButton.SetActive(HubFeatures.IsOpen(FeatureType.activities));
        UpdateActivities();
        _miniEventsPimp.SetActive(Locator.GetService<IMiniEventModule>()?.ShouldShowMainWindowPimp() == true);
    }

    private void CheckBattlePassPimp()
    {
        var isOpen = HubFeatures.IsOpen(FeatureType.battle_pass);
        _battlePassButton.SetActive(isOpen);
        // A closed feature turns the dot off without asking the battle pass, and a missing battle
        // pass counts as having nothing to show.
        _battlePassPimp.SetActive(isOpen && _battlePass?.NeedsPimp() == true);
        Arrange(_rightElementsGrid);
    }
}
