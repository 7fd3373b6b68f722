/*
 * Plays the battle pass for one visit: it checks that there is one, perhaps buys the premium row
 * and a level, then collects. Buying comes before Collect, so that what it unlocks can be taken on
 * the same day.
 */
using Tactorix.Config.Currencies;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Hub;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Tools.Players;

/// <summary>Collects what the Season Menu gives, buys a level now and then, and in every other season the golden row, too.</summary>
internal sealed class SeasonMenuRoutine : DailyRoutine
{
    private const int DaysBetweenLevels = 9, Savings = 400;

    public override TimeOfVisit When => TimeOfVisit.Collecting;

    private static IBattlePass? Pass => MenuShortcuts.Passes.GetCurrentBattlePass();

    public override string Standing() => Pass is { } pass ? $"menu {pass.GetData().ID}: {pass.Level}" : "";

    protected override void Live()
    {
        // A pass is demanded only once everything is open; then one must exist and the server's
        // time must not be past its end.
        Game.Check(!AllIsOpen || Pass is { } menu && DateTimeModule.ServerNow <= EndOf(menu), "The day has no Season Menu");
        if (!HubFeatures.IsOpen(FeatureType.battle_pass) || Pass is not { } pass)
            return;
        // Pass 4 gets the golden row from level 6 on, pass 5 never does.
        if (pass.GetData().ID % 2 == 0 && !pass.IsPremium && pass.Level > 5 && !pass.BattlePassExpired())
        {
            Game.Await(pass.BuyPremium());
            Did("golden row");
        }
        // Days 9, 18 and 27 qualify, with at least 401 gems.
        if (Day % DaysBetweenLevels == 0 && UserResourceModule.instance.GetResourceCount(ResourceType.gems) > Savings)
            BuyLevel(pass);
        Collect(pass);
    }

    /// <summary>Before it comes an hour in which the golden row isn't sold any more.</summary>
    private static DateTime EndOf(IBattlePass pass) => pass.StartTime.AddSeconds(pass.GetData().Duration);

    /// <summary>
    /// Whether the endless part is open is read once, before buying, so the deed names what was
    /// bought even if the purchase itself opens that part. A null from the pass means that it
    /// refused.
    /// </summary>
    private void BuyLevel(IBattlePass pass)
    {
        var isEndless = pass.EndlessRewardOpened();
        Game.Check((isEndless ? pass.BuyEndlessLevels(1) : pass.BuyLevels(1)) != null, "The level could not be bought");
        Did(isEndless ? "helping bought" : "menu level bought");
    }

    private void Collect(IBattlePass pass)
    {
        var lots = pass.GetUnclaimedLots();
        if (lots.Count == 1)
            pass.BuyLot(lots[0]);
        else if (lots.Count > 1)
            pass.ApplyUnclaimedRewards(LotType.None);
        if (lots.Count > 0)
            Did("menu gifts");
        if (pass.TryClaimFinalReward())
            Did("last course");
        // Helpings are claimed one at a time until the pass refuses, each as a deed of its own.
        while (pass.TryClaimEndlessReward())
            Did("helping");
    }
}
