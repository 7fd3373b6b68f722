using System.Collections.Concurrent;
using System.Globalization;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Shop;

/// <summary>
/// The store of a game that takes no money: it believes a receipt for a lot that its player has announced. What was bought waits here
/// until the client has credited it.
/// </summary>
internal sealed class PaymentCalls(Store store, LiveContent content, TimeProvider time)
{
    private const int MostPrices = 300;
    private const int MostPriceLists = 2000;

    private readonly ConcurrentDictionary<string, (string LotId, string LotStringId)> _announced = [];

    /// <summary>By profile, and there by lot: what one player's store asks says nothing of another's.</summary>
    private readonly ConcurrentDictionary<string, Dictionary<string, decimal>> _prices = [];

    public void AddTo(Router router)
    {
        router.Add("payments/google_init_txn", Announce);
        router.Add("payments/apple_init_txn", Announce);
        router.Add("payments/process_googleplay_receipt", Buy);
        router.Add("payments/process_apple_receipt", Buy);
        router.Add("payments/check_purchase", Check);
        router.Add("payments/list_payments", List);
        router.Add("payments/save_prices", SavePrices);
    }

    private Task<JsonNode?> Announce(Call call)
    {
        if (call.Text("lot_id") is not { Length: > 0 and <= 200 } lot || call.Text("lot_string_id").Length > 300)
            throw new RefusedException(400, "There is no such lot");
        _announced[call.ProfileId] = (lot, call.Text("lot_string_id"));
        return Task.FromResult<JsonNode?>(null);
    }

    /// <summary>A receipt that comes again is answered as before.</summary>
    private async Task<JsonNode?> Buy(Call call)
    {
        var transaction = call.Text("transaction_id");
        if (transaction.Length is 0 or > 200)
            throw new RefusedException(400, "A purchase needs a transaction");
        var price = _prices.GetValueOrDefault(call.ProfileId)?.GetValueOrDefault(_announced.GetValueOrDefault(call.ProfileId).LotId ?? "") ?? 0;
        return await store.Write(db =>
        {
            if (Find(db, call.ProfileId, transaction) is { } known)
                return known;
            if (!_announced.TryRemove(call.ProfileId, out var lot) || db.One("SELECT 1 FROM purchase WHERE transaction_id = $1", _ => true, transaction))
                return new JsonObject
                {
                    ["transaction_id"] = transaction, ["lot_id"] = "", ["result"] = "refused", ["profile_id"] = call.ProfileId,
                    ["purchase_datetime"] = Answers.Date(time.GetUtcNow().UtcDateTime), ["price"] = 0,
                };
            db.Run("INSERT INTO purchase VALUES ($1, $2, $3, $4, $5, $6, $7, $8, NULL)",
                Secrets.NewId(), call.ProfileId, transaction, lot.LotId, lot.LotStringId, price, Rewards(lot.LotStringId).ToJsonString(), Answers.Date(time.GetUtcNow().UtcDateTime));
            return Find(db, call.ProfileId, transaction);
        });
    }

    private static JsonObject? Find(Db db, string profileId, string transaction) => db.One(
        "SELECT lot_id, bought, price FROM purchase WHERE transaction_id = $1 AND profile_id = $2",
        row => new JsonObject
        {
            ["transaction_id"] = transaction, ["lot_id"] = row.GetString(0), ["result"] = "success", ["profile_id"] = profileId,
            ["purchase_datetime"] = row.GetString(1), ["price"] = row.GetDouble(2),
        },
        transaction, profileId);

    private Task<JsonNode?> Check(Call call)
    {
        var transaction = call.Text("transaction_id");
        var found = store.Read(db => db.One("SELECT lot_string_id, bought, price FROM purchase WHERE transaction_id = $1 AND profile_id = $2",
            row => new JsonObject
            {
                ["exists"] = "true", ["lot_string_id"] = row.GetString(0), ["transaction_id"] = transaction, ["purchase_datetime"] = row.GetString(1), ["price"] = row.GetDouble(2),
            },
            transaction, call.ProfileId));
        return Task.FromResult<JsonNode?>(found ?? new()
        {
            ["exists"] = "false", ["lot_string_id"] = "", ["transaction_id"] = transaction, ["purchase_datetime"] = Updates.Json.Never, ["price"] = 0,
        });
    }

    private Task<JsonNode?> List(Call call) => Task.FromResult<JsonNode?>(new JsonObject
    {
        ["purchases"] = new JsonArray([.. store.Read(db => db.All(
            "SELECT lot_id, lot_string_id, transaction_id, datastore_id, bought, rewards FROM purchase WHERE profile_id = $1 AND delivered IS NULL ORDER BY bought",
            row => new JsonObject
            {
                ["lot_id"] = row.GetString(0), ["lot_string_id"] = row.GetString(1), ["transaction_id"] = row.GetString(2), ["datastore_id"] = row.GetString(3),
                ["purchased_time"] = row.GetString(4), ["rewards"] = JsonNode.Parse(row.GetString(5)),
            },
            call.ProfileId))]),
        ["subscriptions"] = new JsonArray(),
    });

    private Task<JsonNode?> SavePrices(Call call)
    {
        if (call.Find("lots") is not { ValueKind: System.Text.Json.JsonValueKind.Array } lots)
            return Task.FromResult<JsonNode?>(null);
        var prices = new Dictionary<string, decimal>();
        foreach (var lot in lots.EnumerateArray().Take(MostPrices).Select(lot => call with { Body = lot }))
            if (lot.Text("lot_id") is { Length: <= 200 } id && decimal.TryParse(lot.Find("price")?.ToString(), CultureInfo.InvariantCulture, out var price))
                prices[id] = price;
        if (_prices.Count >= MostPriceLists)
            _prices.Clear(); // each start of a game brings its list again
        _prices[call.ProfileId] = prices;
        return Task.FromResult<JsonNode?>(null);
    }

    /// <summary>What the bank's table gives for a lot. Offers are the client's own: it knows what it has made.</summary>
    private JsonArray Rewards(string lotStringId)
    {
        var lots = content.Now.Columns<BankItemConfigData>("BankItems");
        var row = lots.id.IndexOf(lotStringId.Split('_')[0]);
        if (row < 0)
            return [];
        var (ids, counts) = (lots.reward_id[row].Split(','), lots.reward_count[row].Split(','));
        return new([.. lots.reward_type[row].Split(',').Select((type, i) => new JsonObject
        {
            ["type"] = type, ["id"] = ids.ElementAtOrDefault(i) ?? "", ["quantity"] = GameConstants.Of(content.Now).Quantity(counts.ElementAtOrDefault(i) ?? "0", 1),
        })]);
    }
}
