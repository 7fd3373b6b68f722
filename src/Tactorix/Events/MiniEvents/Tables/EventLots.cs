/*
 * Reads the lots that shops and chains sell from two tables and answers what a lot costs the
 * player right now. Both kinds of row pass their cells to MiniEventLotConfigData, which parses
 * them once on creation. A lot can have two prices, one in PriceResource and one in the event's
 * essence. The members that choose between them ask ItemModule and UserResourceModule on each
 * access, so their answers change with what the player owns.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

public interface IEventShopLotsDataHelper
{
    IReadOnlyDictionary<int, MiniEventShopLotConfigData> MiniEventShopLots { get; }
}

/// <summary>The table "EventShopLots".</summary>
public sealed class EventShopLotsDataHelper(bool read_xml) : RowsById<MiniEventShopLotLoadConfigData, int, MiniEventShopLotConfigData>(
    "EventShopLots", "MiniEventShopLot", table => table.id, (table, i) => new(table, i), lot => lot.Id, read_xml), IEventShopLotsDataHelper
{
    public IReadOnlyDictionary<int, MiniEventShopLotConfigData> MiniEventShopLots => Rows;
}

public interface IEventChainLotsDataHelper
{
    IReadOnlyDictionary<int, MiniEventChainLotConfigData> MiniEventChainLots { get; }
}

/// <summary>The table "EventChainLots".</summary>
public sealed class EventChainLotsDataHelper(bool read_xml) : RowsById<EventChainLotsConfigData, int, MiniEventChainLotConfigData>(
    "EventChainLots", "EventChainLots", table => table.id, (table, i) => new(table, i), lot => lot.Id, read_xml), IEventChainLotsDataHelper
{
    public IReadOnlyDictionary<int, MiniEventChainLotConfigData> MiniEventChainLots => Rows;
}

/// <summary>A lot that an event sells, and what it costs: a resource, money, or the event's own currency.</summary>
public abstract class MiniEventLotConfigData(
    string id, string category, string reward, string priceResource, string price,
    string essenceType, string essenceValue, string buyTimes, string name)
{
    /// <summary>
    /// The id is required: a cell that isn't a number throws, while the numeric cells read through
    /// Cells fall back to a default.
    /// </summary>
    public int Id { get; } = int.Parse(id, CultureInfo.InvariantCulture);

    /// <summary>That of the event that sells it.</summary>
    public string Category { get; } = category;

    /// <summary>The name of a chest.</summary>
    public string Reward { get; } = reward;

    public PaymentHandler Handler { get; } = BankItemsDataHelper.ParseHandler(priceResource);

    public ResourceType PriceResource { get; } = UserResourcesUtil.GetResourceTypeByString(priceResource);

    public float ResourceValue { get; } = Cells.FloatOr(price, 0);

    /// <summary>The item that can pay for it; empty for none.</summary>
    public string EssenceType { get; } = essenceType;

    public int EssenceValue { get; } = Cells.IntOr(essenceValue, 0);

    /// <summary>How often it can be bought until it is renewed; 0 without a limit.</summary>
    public int BuyTimes { get; } = Cells.IntOr(buyTimes, 0);

    /// <summary>
    /// Parses the id again because an initializer can't read the Id property. A lot with id 12 and
    /// an empty name becomes "lot_12".
    /// </summary>
    public string SKU { get; } = LotCells.Sku(name, int.Parse(id, CultureInfo.InvariantCulture));

    public bool CanBuyWithEssence => EssenceType.Length > 0;

    /// <summary>
    /// False for a lot without essence, even though its EssenceValue of 0 would pass the
    /// comparison.
    /// </summary>
    public bool HaveEssenceForBuy => CanBuyWithEssence && ItemModule.instance.GetAvailableConsumableCount(EssenceType) >= EssenceValue;

    /// <summary>
    /// The check keeps an empty name away from the lookup and gives no instead.
    /// </summary>
    public ResourceType EssenseResource => CanBuyWithEssence ? UserResourcesUtil.GetResourceTypeByString(EssenceType) : ResourceType.no;

    /// <summary>The event's currency, unless only the other price can be paid.</summary>
    public ResourceType CurrentResourceForBuy =>
        !CanBuyWithEssence || (!Has(EssenseResource, EssenceValue) && PriceResource != ResourceType.no && Has(PriceResource, ResourceValue))
            ? PriceResource
            : EssenseResource;

    /// <summary>
    /// With an EssenceValue of 5 and a ResourceValue of 100, a player with 5 essence sees 5 and one
    /// with 3 sees 100. If ResourceValue is 0, the essence price is shown even when the player
    /// can't pay it.
    /// </summary>
    public float Price => !HaveEssenceForBuy && ResourceValue > 0 ? ResourceValue : EssenceValue;

    /// <summary>
    /// Owning exactly the price is enough.
    /// </summary>
    private static bool Has(ResourceType resource, float count) => UserResourceModule.instance.GetResourceCount(resource) >= count;
}

/// <summary>
/// The table holds one array per column, so i must be the same row in all of them.
/// </summary>
public sealed class MiniEventShopLotConfigData(MiniEventShopLotLoadConfigData table, int i) : MiniEventLotConfigData(
    table.id[i], table.category[i], table.reward[i], table.price_resource[i], table.price[i],
    table.essence_type[i], table.essence_value[i], table.buy_times[i], table.name[i])
{
    public float PrevResourceValue { get; } = Cells.FloatOr(table.prev_price[i], 0);

    public int PrevEssenceValue { get; } = Cells.IntOr(table.prev_essence_value[i], 0);

    /// <summary>What its sticker says.</summary>
    public string Sale { get; } = table.sale[i];

    public string Visual { get; } = table.visual[i];

    /// <summary>
    /// Parsed from two cells that belong together, the types and their values, in the same way as
    /// the conditions of an event.
    /// </summary>
    public IReadOnlyList<IMiniEventUnlockData> UnlockData { get; } = MiniEventUtils.ParseUnlockList(
        table.unlock_type[i], table.unlock_value[i]);
}

/// <summary>
/// Adds only the link to the next lot, from which MiniEventChainData builds the order.
/// </summary>
public sealed class MiniEventChainLotConfigData(EventChainLotsConfigData table, int i) : MiniEventLotConfigData(
    table.id[i], table.category[i], table.reward[i], table.price_resource[i], table.price[i],
    table.essence_type[i], table.essence_value[i], table.buy_times[i], table.name[i])
{
    /// <summary>The lot that it opens; -1 for none.</summary>
    public int NextLot { get; } = Cells.IntOr(table.next_lot[i], -1);
}
