using System.Globalization;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Shop;

/// <summary>Price and rewards of a lot bought for money. A client that has missed the purchase gets these rewards.</summary>
internal sealed record LotContents(decimal Price, JsonArray Rewards)
{
    /// <summary>The first letter of the string id determines the lot's table. An unknown lot has no rewards.</summary>
    public static LotContents Of(string lotStringId, Profile buyer, ContentSet content)
    {
        var id = lotStringId.Split('_')[0] is [_, .. var rest] ? rest : "";
        return lotStringId.FirstOrDefault() switch
        {
            'X' or 'T' or 'P' => OfBank(id, buyer.Pvp.player.league, content),
            'S' => OfSubscription(id, content),
            'G' => OfGemFund(id, content),
            'B' => OfOffer(lotStringId, buyer, content),
            'V' => OfEvent(lotStringId, buyer, content),
            _ => null,
        } ?? new(0, []);
    }

    private static LotContents? OfBank(string id, int league, ContentSet content)
    {
        var lots = content.Columns<BankItemConfigData>("BankItems");
        if (lots.id.IndexOf(id) is not (>= 0 and var row))
            return null;
        return new(Money(lots.price[row]),
        [
            .. Read(lots.reward_type[row], lots.reward_id[row], lots.reward_count[row]),
            .. Read(lots.extra_reward_type[row], lots.extra_reward[row], lots.extra_reward_value[row]),
        ]);

        IEnumerable<JsonObject> Read(string types, string ids, string counts) =>
            types.Split(',', StringSplitOptions.RemoveEmptyEntries).Select((type, i) =>
                Reward(
                    type, ids.Split(',').ElementAtOrDefault(i) ?? "",
                    GameConstants.Of(content).Quantity(counts.Split(',').ElementAtOrDefault(i) ?? "0", league)));
    }

    private static LotContents? OfSubscription(string id, ContentSet content)
    {
        var lots = content.Columns<SubscriptionsConfigData>("Subscriptions");
        return lots.id.IndexOf(id) is >= 0 and var row
            ? new(Money(lots.price[row]),
                [
                    Reward("chest", lots.instant_reward_id[row], 1),
                    Reward("subscription", id, int.Parse(lots.reward_qty[row], CultureInfo.InvariantCulture)),
                ])
            : null;
    }

    private static LotContents? OfGemFund(string id, ContentSet content)
    {
        var funds = content.Columns<GemFundConfigData>("GemFund");
        return funds.id.IndexOf(id) is >= 0 and var row ? new(Money(funds.price[row]), [Reward("gemfund", "gemfund", 1)]) : null;
    }

    /// <summary>
    /// As the player was shown it, also when its group has ended meanwhile. If that is long ago, what else the offer's chest may hold.
    /// </summary>
    private static LotContents? OfOffer(string uid, Profile buyer, ContentSet content)
    {
        if (BundleUniqueId.Read(uid) is not { } paid)
            return null;
        var offers = buyer.Peek("BundleBit");
        var running = offers?["actual_bundle_groups"]?.AsObject()
            .Select(group => group.Value?["bundles"]?[uid])
            .FirstOrDefault(offer => offer != null);
        return new(
            paid.Price, (running ?? offers?["generated_bundles"]?[uid])?["rewards"]?.DeepClone() as JsonArray ?? OfTable(paid, content));
    }

    /// <summary>The chest of the offer; if that is no longer sold, of the one whose price is nearest.</summary>
    private static JsonArray OfTable(BundleUniqueId paid, ContentSet content)
    {
        var offers = content.Columns<BundleConfigData>("Bundles");
        var row = offers.id.IndexOf(paid.BundleId.ToString(CultureInfo.InvariantCulture));
        if (row < 0)
            row = Enumerable.Range(
                0, offers.id.Count).Where(i => BankItemsDataHelper.ParseHandler(offers.price_resource[i]) == PaymentHandler.External)
                .OrderBy(i => Math.Abs(Money(offers.price[i]) - paid.Price)).Append(-1).First();
        return row < 0 ? [] : [Reward("chest", offers.reward_id[row], 1)];
    }

    /// <summary>What the player was shown; after the end of the event, what else the lot's chest may hold.</summary>
    private static LotContents? OfEvent(string lotStringId, Profile buyer, ContentSet content)
    {
        var lots = content.Columns<MiniEventShopLotLoadConfigData>("EventShopLots");
        if (lots.id.IndexOf(lotStringId[1..]) is not (>= 0 and var row))
            return null;
        var shown = (buyer.Peek("MiniEventBit")?["shop_events"] as JsonObject)
            ?.Select(shop => shop.Value?["lots"]?[lotStringId])
            .FirstOrDefault(lot => lot != null);
        return new(Money(lots.price[row]), shown?["rewards"]?.DeepClone() as JsonArray ?? [Reward("chest", lots.reward[row], 1)]);
    }

    private static JsonObject Reward(string type, string id, int quantity) =>
        new() { ["type"] = type, ["id"] = id, ["quantity"] = quantity };

    private static decimal Money(string price) => price.Length == 0 ? 0 : (decimal)BankLotUtils.ParsePrice(price);
}
