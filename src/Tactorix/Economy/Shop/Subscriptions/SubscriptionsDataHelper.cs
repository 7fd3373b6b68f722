/*
 * Reads the subscriptions table into one SubscriptionsData per row, keyed by id. The table is
 * stored by columns: each field is an array, and the row index picks the matching entry from all
 * of them. SubscriptionsModule.InitConfig turns these entries into lots.
 */
using System.Globalization;
using Tactorix.Config.Parsing;
using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Subscriptions;

public interface ISubscriptionsDataHelper
{
    /// <summary>By id, in the table's order.</summary>
    IReadOnlyDictionary<int, SubscriptionsData> MonthlyCardsData { get; }
}

/// <summary>The table "Subscriptions".</summary>
public sealed class SubscriptionsDataHelper(bool read_xml) : XMLHandler("Subscriptions", read_xml), ISubscriptionsDataHelper
{
    /// <summary>
    /// Empty until the table has been read.
    /// </summary>
    public IReadOnlyDictionary<int, SubscriptionsData> MonthlyCardsData { get; private set; } =
        new OrderedDictionary<int, SubscriptionsData>();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Filled apart and published at the end, so a reader doesn't meet a half-filled
        // dictionary. Ids must be unique, since Add throws on a duplicate.
        var cards = new OrderedDictionary<int, SubscriptionsData>();
        var table = ReadXmlObjectFromZipFile<SubscriptionsConfigData>();
        ReadRows(table?.id, "MonthlyCardConfigData :", i =>
        {
            var card = new SubscriptionsData(table!, i);
            cards.Add(card.Id, card);
        });
        MonthlyCardsData = cards;
    }
}

public sealed class SubscriptionsData(SubscriptionsConfigData table, int i)
{
    /// <summary>
    /// The key of the row, so a malformed id throws, whereas the other numbers are parsed with 0 as
    /// a default.
    /// </summary>
    public int Id { get; } = int.Parse(table.id[i], CultureInfo.InvariantCulture);

    public string RewardId { get; } = table.reward_id[i];

    /// <summary>How long it runs, in seconds.</summary>
    public int RewardQty { get; } = ParseUtility.TryParseInt(table.reward_qty[i], 0);

    public string InappId { get; } = table.inapp_id[i];

    public int Position { get; } = ParseUtility.TryParseInt(table.position[i], 0);

    /// <summary>"base" or "premium": its place on the page.</summary>
    public string Background { get; } = table.background[i];

    /// <summary>
    /// Name of the chest paid once per purchase. SubscriptionLotData throws if this chest or the
    /// daily one is missing or empty.
    /// </summary>
    public string InstantRewardId { get; } = table.instant_reward_id[i];

    public string DailyRewardId { get; } = table.daily_reward_id[i];

    public string PriceResource { get; } = table.price_resource[i];

    /// <summary>
    /// May be empty; SubscriptionLotData then sets the price to "0".
    /// </summary>
    public string Price { get; } = table.price[i];

    public IReadOnlyList<IUnlockData> UnlocksData { get; } = UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]);

    public string BadgeFlag { get; } = table.badge_flag[i];

    public string BadgeDiscount { get; } = table.badge_discount[i];

    /// <summary>"H:M": when each day's chest comes.</summary>
    public string RefreshTime { get; } = table.refresh[i];
}
