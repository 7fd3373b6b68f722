/*
 * Registers the windows that may open by themselves in the hub. Each entry pairs a condition with
 * an action that opens the window and receives a callback, done. The action must see to it that
 * done is called on each path, even when nothing opens, because the queue learns from it that the
 * entry has finished. Time may pass between condition and action, so several actions look up their
 * data again.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Hub.RateUs;
using Tactorix.Net.Maintenance;
using Tactorix.Net.Matches;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Config.Unlocks.FeatureUnlockData;
using static Tactorix.Meta.Hub.PopUps.WindowQueueHelper;

namespace Tactorix.Meta.Hub.PopUps;

/// <summary>The entries with which the <see cref="WindowQueueHelper"/> begins: when each is due, and how it opens.</summary>
internal static class HubPopUps
{
    private const string EventsWindow = "MiniEventsMainWindow";

    private static IBattlePassEventVisualResolver? BattlePassEvents => Locator.GetService<IBattlePassController>()?.GetEventResolver();

    /// <summary>
    /// Null unless the planned maintenance is due, so callers need not test that themselves.
    /// </summary>
    private static MaintenanceData? Maintenance =>
        Locator.GetService<IMaintenanceController>()?.CurrentMaintenanceData is { IsDue: true } planned ? planned : null;

    public static void AddAll()
    {
        AddDailyBonus(isShort: true);
        AddDailyBonus(isShort: false);
        AddModeUnlock(ModeType.Ranked, UnlockBuildingsWindow.Rating);
        AddModeUnlock(ModeType.Rush, UnlockBuildingsWindow.Rush);
        AddBuildingUnlock(FeatureType.forge);
        AddBuildingUnlock(FeatureType.journey);
        AddNextWindow("BankRewardWindow", ClaimSeasonRewards, deleteAfterShow: false, () =>
            ServerRewardModule.instance.LastSeasonRewardsExists());
        AddNextWindow(nameof(RateUsWindow), done => Locator.Require<IRateUsService>().Show(done), deleteAfterShow: false, TakeReasonToRate);
        AddNextWindow(EventsWindow, PushNews, deleteAfterShow: false, HasNewsToPush);
        AddForcedOffers();
        AddNextWindow(
            "BattlePassInfoWindow", ShowBattlePassEvents, deleteAfterShow: false, () => BattlePassEvents?.HasEventsToPerform == true);
        AddNextWindow(FameInfoWindow, ShowFameLost, deleteAfterShow: true, () => FightHandler.Instance.lastMatchInfo != null);
        AddNextWindow(MaintenanceInfoWindow, ShowMaintenance, deleteAfterShow: true, () => Maintenance != null);
    }

    public static void AddForcedOffers()
    {
        // One entry for each offer allowed: a limit of 3 adds three entries, and a limit of 0 adds
        // none. Each tests anew whether an offer is waiting, so surplus entries do not open
        // anything.
        for (var i = 0; i < Constants.MaxBundlesPerMainWindow; i++)
            AddNextWindow(IBundleForceShowWindow.Name, ShowForcedOffer, deleteAfterShow: true, () =>
                BundleUtils.ShowForceWindow && WindowManager.CanMake(IBundleForceShowWindow.Name));
    }

    public static void ShowDailyBonus(IDailyBonus bonus, bool isShort, Action? onHide)
    {
        if (isShort)
            ShortDailyBonusWindow.ShowDailyBonus(bonus, onHide);
        else
            DailyBonusWindow.ShowDailyBonus(bonus, onHide);
    }

    /// <summary>
    /// Throws both when no window has this name and when the one found is of another type.
    /// </summary>
    private static T Window<T>(string name)
        where T : class => WindowManager.instance.FindWindow(name) as T
        ?? throw new InvalidOperationException($"{name} is no {typeof(T).Name}");

    /// <summary>
    /// A window that fails to open calls done as well, otherwise the queue would wait for a window
    /// that nobody can close.
    /// </summary>
    private static void Open(string window, Action done) =>
        WindowManager.ShowWindow(window, hide_other_windows: false, showFade: false, onHide: done).Fail(done);

    private static void AddDailyBonus(bool isShort)
    {
        // The bonus is fetched anew for the condition and for the action. The action relies on the
        // condition having just held, since it does not check for null. The short form also waits
        // for its own lock.
        AddNextWindow(
            isShort ? ShortDailyBonusWindow.NAME : DailyBonusWindow.NAME, done => ShowDailyBonus(Bonus()!, isShort, done),
            deleteAfterShow: false, () => Bonus() is { CanCollect: true } && (!isShort || Constants.mainWindowDailyBonusLock.IsUnlocked()));

        IDailyBonus? Bonus() => Locator.GetService<IDailyBonusRoot>()?.DailyBonusProvider.GetCurrentDailyBonus(isShort);
    }

    private static void AddModeUnlock(ModeType mode, string unlockName)
    {
        // A mode already recorded as unlocked gets no entry. The condition tests the record again,
        // because it may have changed since the entry was added.
        if (!IsRecorded())
            AddNextWindow(UnlockBuildingsWindow.NAME, Show, deleteAfterShow: true, () =>
                !GameModeUtils.ModeIsLocked(mode) && !IsRecorded());

        bool IsRecorded() => LeagueModule.instance.GetModeMatchesInfo(mode).is_unlocked;

        void Show(Action done)
        {
            // Reported before the window opens, so the unlock does not depend on the player
            // closing it.
            LeagueModule.instance.UnlockMode(mode);
            UnlockBuildingsWindow.instance.Init(unlockName, Constants.GetUnlockedModeRewards(mode));
            Open(UnlockBuildingsWindow.NAME, done);
        }
    }

    private static void AddBuildingUnlock(FeatureType type)
    {
        // Buildings that are open at registration are left out, so just those that open later are
        // announced.
        if (!PveActivityServerDataController.instance.FeatureIsUnlocked(type.ToString()))
            AddNextWindow(UnlockBuildingsWindow.NAME, Show, deleteAfterShow: true, () => ConditionForUnlockingBuilding(type));

        void Show(Action done)
        {
            UnlockBuildingsWindow.instance.Init(type);
            Open(UnlockBuildingsWindow.NAME, done);
        }
    }

    private static void ClaimSeasonRewards(Action done)
    {
        var rewards = ServerRewardModule.instance.GetLastSeasonRewards();
        // ToList makes the claims happen here, once; the lazy query would otherwise claim when it
        // is read, and again on a second reading.
        var claimed = rewards.SelectMany(reward => ServerRewardModule.Claim(reward)).ToList();
        // The first reward names the league for the title. This needs at least one reward, which
        // the entry's condition ensures.
        var title =
            Localization.Localize("#season_end_title").Replace("%val%", rewards[0].Extra.league.ToString(CultureInfo.InvariantCulture));
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(claimed, done, customTitle: title);
    }

    /// <summary>Resets the reason, whether or not the question is shown then.</summary>
    private static bool TakeReasonToRate()
    {
        if (!RateUsWindow.LeagueUp && !RateUsWindow.SummonLegendary)
            return false;
        // This condition has a side effect: asked twice after one league rise, it can be true the
        // first time but not the second.
        RateUsWindow.LeagueUp = RateUsWindow.SummonLegendary = false;
        return Locator.GetService<IRateUsService>()?.CanBeShown() == true;
    }

    /// <summary>
    /// The order matters: the event module is required to exist, and that is asked last, once the
    /// feature is open and the lock has passed.
    /// </summary>
    private static bool HasNewsToPush() =>
        HubFeatures.IsOpen(FeatureType.activities) && UnlockDataUtils.Unlocked(Constants.push_news_lock)
        && Locator.Require<IMiniEventModule>().ShouldPushNews();

    private static void PushNews(Action done)
    {
        Locator.Require<IMiniEventModule>().PushNews();
        Open(EventsWindow, done);
    }

    private static void ShowForcedOffer(Action done)
    {
        // The window is asked to prepare its offer first, and the need for one is tested again
        // after that. If either fails, done is called directly.
        if (Window<IBundleForceShowWindow>(IBundleForceShowWindow.Name).ShowBundleForceShowWindow() && BundleUtils.ShowForceWindow)
            Open(IBundleForceShowWindow.Name, done);
        else
            done();
    }

    private static void ShowBattlePassEvents(Action done)
    {
        if (BattlePassEvents is { } events)
            events.PerformEventsVisual().Always(done);
        else
            done();
    }

    /// <summary>
    /// Relies on the entry's condition for a last match that is not null.
    /// </summary>
    private static void ShowFameLost(Action done) => InfoWindow.ShowFameLost(FightHandler.Instance.lastMatchInfo!.delta_fame, done);

    private static void ShowMaintenance(Action done)
    {
        // Maintenance may have been called off since the condition was tested. One that starts at
        // 14:00 counts as running from 14:00 exactly and shows its end; before that, its start is
        // shown.
        if (Maintenance is not { } maintenance)
            done();
        else if (maintenance.MaintenanceStartTime <= DateTimeModule.ServerNow)
            InfoWindow.ShowEndingMaintenance(maintenance.MaintenanceEndTime, done);
        else
            InfoWindow.ShowUpcomingMaintenance(maintenance.MaintenanceStartTime, done);
    }
}
