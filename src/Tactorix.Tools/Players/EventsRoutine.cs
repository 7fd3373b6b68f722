/*
 * Works through the live events of a visit in a fixed order: the activities are brought up to
 * date, events are marked as seen, login days and finished quests are collected, and only then is
 * anything spent on roulettes, shops and chains. Live sets _events before it calls a helper, and
 * the helpers rely on that. Shop and Climb both let Renew refresh lots that are due before they
 * read them, and both pay through Buy, whose answer steers their loops.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.MiniEvents.LoginBonus;
using Tactorix.Events.Timers;
using Tactorix.Events.Views.Roulette;
using Tactorix.Meta.Hub;
using Tactorix.Tools.Tours;

namespace Tactorix.Tools.Players;

/// <summary>Takes part in every live event: collects, spins, and buys all that the player can afford.</summary>
internal sealed class EventsRoutine : DailyRoutine
{
    private IMiniEventDataController _events = null!;

    public override TimeOfVisit When => TimeOfVisit.Collecting;

    public override string Standing() =>
        Locator.GetService<IActivitiesController>() is { ActiveActivities: { Count: > 0 } running } ? string.Join(" and ", running) : "";

    protected override void Live()
    {
        if (!HubFeatures.IsOpen(FeatureUnlockData.FeatureType.activities))
            return;
        _events = Locator.Require<IMiniEventDataController>();
        var activities = Locator.Require<IActivitiesController>();
        // The chain data are requested first and Settle runs before the update, so the event lists
        // below are read only after these steps.
        activities.UpdateChainActivitiesDataFromServer();
        Game.Settle();
        activities.UpdateActivities();
        Game.CheckAgreement();
        // An empty day is an error only when AllIsOpen is set; otherwise the loops below simply
        // find nothing to do.
        Game.Check(!AllIsOpen || All().Count > 0, "The day has no event");
        foreach (var running in All())
            See(running);
        foreach (var running in All().OfType<MiniEventLoginBonusData>())
            TakeDays(running);
        // ToList copies the values, here and below, because handling an event may change the
        // dictionary, which would break a running enumeration.
        foreach (var running in _events.ActiveQuestDatas.Values.ToList())
            Collect(running);
        foreach (var roulette in _events.ActiveRouletteDatas.Values.ToList())
            Spin(roulette);
        foreach (var shop in _events.ActiveShopDatas.Values.ToList())
            Shop(shop);
        foreach (var chain in _events.ActiveChainDatas.Values.ToList())
            Climb(chain);
    }

    private static IUniversalModuleController Modules => Locator.Require<IUniversalModuleController>();

    /// <summary>
    /// Builds a new list at each call, so a caller may change the events while walking through it.
    /// Live picks the login bonuses out of it by their type.
    /// </summary>
    private List<MiniEventData> All() =>
    [
        .. _events.ActiveShopDatas.Values, .. _events.ActiveChainDatas.Values, .. _events.ActiveQuestDatas.Values,
        .. _events.ActiveRouletteDatas.Values, .. Modules.AllModules.SelectMany(module => module.Events.Values),
    ];

    private void See(MiniEventData running)
    {
        if (running.IsSeen)
            return;
        _events.SetEventShown(running.MiniEventConfigData.EventType, running.Id);
        Did("event seen");
    }

    private void TakeDays(MiniEventLoginBonusData running)
    {
        var module = (ILoginBonusModule)Modules.GetModule(MiniEventType.LoginBonus)!;
        // Days up to and including the current one are visited, so missed days are caught up: on
        // day 3, days 1 to 3 are looked at, and those already collected are skipped. The limit
        // compares day.Day, while the saved state is looked up by day.Id.
        foreach (var day in running.RewardsConfigData.Values.Where(day => day.Day <= module.GetCurrentDay(running.Id)))
        {
            if (running.LoginBonusSaveData.RewardsOfDays[$"{day.Id}"].is_collected)
                continue;
            module.TryApplyRewards(running.Id, day.Id, null);
            Game.ClaimRewards();
            Did("event's day");
        }
    }

    private void Collect(MiniEventQuestData running)
    {
        // Searches afresh after each collection, so a quest that becomes ready through the last
        // one is found too. The loop ends only because a collected quest no longer matches.
        while (running.ActualQuestsData.Find(quest => quest is { IsCompleted: true, IsCollected: false }) is { } done)
        {
            Locator.Require<IMiniEventQuestModule>().CollectQuest(done);
            Did(running.IsAQuestChain ? "event's chain" : "event's quest");
        }
    }

    private void Spin(MiniEventRouletteData roulette)
    {
        var purchases = new RoulettePurchaseModule(Locator.Require<ILoadingVisualization>(), () => null);
        purchases.Init(roulette);
        var (one, ten) = (roulette.Lot, roulette.Lot.GetMultipliedLot());
        // True with 23 hours left, false with exactly 24. It is worked out once, before the spins.
        var isLastDay = _events.ActivitiesFinishDate[roulette.Action_ID] - DateTimeModule.ServerNow < TimeSpan.FromDays(1);
        // Essence is saved for the lot of ten, and goes into single spins only on the last day,
        // when saving has no more use. Each spin must use up the free turn or some essence, or the
        // loop would not end.
        while (one.IsFreeNow || ten.HaveEssenceForBuy || (isLastDay && one.HaveEssenceForBuy))
        {
            // A free spin goes first, even when the essence would pay for ten.
            var lot = !one.IsFreeNow && ten.HaveEssenceForBuy ? ten : one;
            Game.Await(purchases.SummonRoulette(roulette.Id, lot, roulette.RouletteSaveData));
            Did(lot.IsMultiplied ? "ten spins" : "spin");
        }
    }

    private void Shop(MiniEventShopData shop)
    {
        Renew(shop, shop.EventShopSaveData.refresh);
        // The same lot is bought until Buy refuses, so lots early in the list have first call on
        // the currency.
        foreach (var lot in shop.MiniEventShopLotDatas.Where(lot => !lot.IsLocked))
            while (Buy(shop, lot))
                Did("event's lot");
    }

    private void Climb(MiniEventChainData chain)
    {
        Renew(chain, chain.EventChainSaveData!.refresh);
        // Rungs are climbed in order with one attempt each. A rung sold out earlier is passed
        // over, as Buy returns false but IsSoldOut is true; one that is still not sold out after
        // the attempt ends the climb.
        foreach (var lot in chain.ActualChain)
        {
            if (Buy(chain, lot))
                Did("rung");
            if (!lot.IsSoldOut)
                return;
        }
    }

    /// <summary>As the events' window does when the hour comes.</summary>
    private void Renew(MiniEventData running, DateTime last)
    {
        var timer = new TimerBuilder(DateTime.MaxValue).SetRefresh(last, running.MiniEventConfigData.TimeToReset).Build();
        // A refresh time equal to the server's present time already counts as due; only a later
        // one returns here.
        if (!timer.IsRefreshed || timer.NextRefreshTime > DateTimeModule.ServerNow)
            return;
        _events.RefreshEvent(running.MiniEventConfigData.EventType, running.Id, DateTimeModule.ServerNow);
        Did("fresh lots");
    }

    private bool Buy(MiniEventData running, IMiniEventLotData lot)
    {
        var isBought = false;
        // Nothing waits for the verdict here, so isBought tells only what the callback reported
        // before BuyLot returned. A lot that is not in sync is left alone, and the empty callback
        // means that it is not retried from here.
        if (!lot.IsSoldOut && _events.LotIsSyncAlready(lot.StringId, () => { }))
            BankModule.instance.BuyLot(lot, paymentVerifiedCallback: verdict => isBought = verdict);
        if (isBought)
            _events.OnBuyLotFinish($"{running.Id}", lot);
        return isBought;
    }
}
