/*
 * Works out the most gems that the bank asks for one unit of league gold and uses that as the
 * ceiling everywhere else. Run takes this rate from BankItems, then passes the gem lots of the
 * other shops and the battle pass levels to Compare, which reports a price above rate times
 * amount. Amount turns whatever isn't league gold into 0, and both the rate and Compare rely on
 * that to leave such lots out.
 */
using System.Globalization;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds gold that costs more gems than in the bank, where each lot has its amount by the player's league, as in "pay_gold:2".</summary>
internal sealed class GoldPrices : IContentCheck
{
    private const string Measure = "pay_gold:";

    private static readonly string[] _shops = ["Bundles", "EventShopLots", "EventChainLots"];

    public void Run(ContentSet content, Report report)
    {
        // A lot without league gold divides by 0, gives infinity and is dropped by IsFinite. 100
        // gems for "pay_gold:2" make a rate of 50, so "pay_gold:3" may cost up to 150 elsewhere.
        // With no usable lot the rate is double.MaxValue and nothing is reported.
        var usual = content.Table("BankItems").Rows
            .Where(lot => lot["price_resource"] == "gems" && lot.Number("price") > 0)
            .Select(lot => lot.Number("price") / Amount(lot["reward_id"], lot["reward_count"]))
            .Where(double.IsFinite).DefaultIfEmpty(double.MaxValue).Max();
        foreach (var lot in _shops.SelectMany(shop => content.Table(shop).Rows).Where(lot => lot["price_resource"] == "gems"))
        {
            foreach (var chest in content.Table("Rewards").Find(lot[lot.Table == "Bundles" ? "reward_id" : "reward"]))
                if (chest["rew_type"].Length == 0 && chest["guaranteed_type"] == "resource")
                    Compare(lot.Cell("price"), Amount(chest["guaranteed_id"], chest["guaranteed_qty"]));
        }
        foreach (var pass in content.Table("BattlePass").Rows)
            Compare(pass.Cell("buy_level"), Amount(pass["endless_reward_id"], pass["endless_reward_qty"]));

        void Compare(Cell price, double amount)
        {
            if (amount > 0 && price.Row.Number(price.Column.Name) > usual * amount)
                report.Error(price, $"{price.Text} gems for {Measure}{amount.ToString(CultureInfo.InvariantCulture)}: the bank takes {usual * amount:0}");
        }
    }

    /// <summary>0 for anything else than gold by league.</summary>
    private static double Amount(string resource, string amount) =>
        resource == "gold" && amount.StartsWith(Measure, StringComparison.Ordinal)
        && double.TryParse(amount[Measure.Length..], CultureInfo.InvariantCulture, out var number) ? number : 0;
}
