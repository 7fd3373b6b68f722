/*
 * Handles purchases from announcement to credit. The client announces a lot, then sends a receipt,
 * which uses up a matching announcement and becomes a purchase row with its price and rewards. The
 * list returns the rows not yet marked as delivered, and a check looks one up by its transaction.
 * Announcements and purchases are in the database and survive a restart; the store prices that
 * clients report are only in memory, and without them the price comes from the content.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Shop;

/// <summary>
/// The store of a game that takes no money: it accepts any receipt for a lot that its player has announced. Purchases are kept here
/// until the client has credited them.
/// </summary>
internal sealed class PaymentCalls(Store store, LiveContent content, TimeProvider time)
{
    private const int MostPrices = 300;
    /// <summary>
    /// How many profiles' price lists are held before all are dropped.
    /// </summary>
    private const int MostPriceLists = 2000;

    /// <summary>Of one profile. Cancelled purchases leave theirs behind.</summary>
    private const int MostAnnouncements = 50;

    /// <summary>By profile, then by lot: one player's store prices say nothing about another's.</summary>
    private readonly ConcurrentDictionary<string, Dictionary<string, decimal>> _prices = [];

    /// <summary>
    /// Both stores' routes lead to the same handlers, so nothing below may depend on which store a
    /// call names.
    /// </summary>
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

    /// <summary>Stored, because the receipt may come after a restart of this server.</summary>
    private async Task<JsonNode?> Announce(Call call)
    {
        // The lengths are checked before anything is stored, as both texts come from the client.
        if (call.Text("lot_id") is not { Length: > 0 and <= 200 } lot || call.Text("lot_string_id").Length > 300)
            throw new RefusedException(400, "There is no such lot");
        return await store.Write<JsonNode?>(db =>
        {
            // The database assigns the id. Later queries take the highest id for the latest
            // announcement.
            db.Run("INSERT INTO announcement VALUES (NULL, $1, $2, $3)", call.ProfileId, lot, call.Text("lot_string_id"));
            // SQLite accepts OFFSET only after a LIMIT, and -1 means no limit. The newest 50 are
            // skipped and the rest deleted, so a 51st announcement removes the oldest.
            db.Run("DELETE FROM announcement WHERE id IN (SELECT id FROM announcement WHERE profile_id = $1 ORDER BY id DESC LIMIT -1 OFFSET $2)",
                call.ProfileId, MostAnnouncements);
            return null;
        });
    }

    /// <summary>A repeated receipt gets the same response.</summary>
    private async Task<JsonNode?> Buy(Call call)
    {
        var transaction = call.Text("transaction_id");
        if (transaction.Length is 0 or > 200)
            throw new RefusedException(400, "A purchase needs a transaction");
        // Null when the receipt names no lot, which TakeAnnouncement then treats as a match for
        // any.
        var paidFor = new StoreReceipt(call.Text("receipt")).LotStringId;
        return await store.Write(db =>
        {
            // This must come before the announcement is taken: the first receipt has used that up,
            // so a repeat would otherwise be refused.
            if (Find(db, call.ProfileId, transaction) is { } known)
                return known;
            // The lookup above found nothing for this player, so a row with this transaction
            // belongs to another profile. The order of the two conditions matters: such a receipt
            // is refused without using up an announcement.
            if (db.One("SELECT 1 FROM purchase WHERE transaction_id = $1", _ => true, transaction)
                || TakeAnnouncement(db, call.ProfileId, paidFor) is not { } lot)
                return new JsonObject
                {
                    ["transaction_id"] = transaction, ["lot_id"] = "", ["result"] = "refused", ["profile_id"] = call.ProfileId,
                    ["purchase_datetime"] = Answers.Date(time.GetUtcNow().UtcDateTime), ["price"] = 0,
                };
            var contents = LotContents.Of(lot.LotStringId, Profile.Get(db, call.ProfileId), content.Now);
            // The client's price wins if it is positive. With 4.99 reported and 3.99 in the
            // content, the purchase is stored at 4.99; after a restart, before the client reports
            // again, at 3.99.
            var asked = _prices.GetValueOrDefault(call.ProfileId)?.GetValueOrDefault(lot.LotId) ?? 0;
            var price = asked > 0 ? asked : contents.Price;
            // The rewards are stored as they are now, so later changes to the content don't alter
            // what this purchase owes. The final NULL is the delivery mark that List looks for.
            db.Run("INSERT INTO purchase VALUES ($1, $2, $3, $4, $5, $6, $7, $8, NULL)",
                Secrets.NewId(), call.ProfileId, transaction, lot.LotId, lot.LotStringId, price,
                contents.Rewards.ToJsonString(), Answers.Date(time.GetUtcNow().UtcDateTime));
            // Read back from the row, so that the first response is built in the same way as a
            // repeated one.
            return Find(db, call.ProfileId, transaction);
        });
    }

    /// <summary>The announcement of the lot that a receipt names; for a receipt that names none, the latest.</summary>
    private static Announcement? TakeAnnouncement(Db db, string profileId, string? lotStringId)
    {
        // Newest first, so if a lot was announced twice, the later announcement is taken.
        var found = db.All(
                "SELECT id, lot_id, lot_string_id FROM announcement WHERE profile_id = $1 ORDER BY id DESC",
                row => new Announcement(row.GetInt64(0), row.GetString(1), row.GetString(2)), profileId)
            .FirstOrDefault(announced => lotStringId == null || announced.LotStringId == lotStringId);
        // One announcement covers one purchase; a second receipt for the same lot needs another.
        if (found != null)
            db.Run("DELETE FROM announcement WHERE id = $1", found.Id);
        return found;
    }

    /// <summary>
    /// Looks for the profile as well, so a transaction of another player counts as not found.
    /// </summary>
    private static JsonObject? Find(Db db, string profileId, string transaction) => db.One(
        "SELECT lot_id, bought, price FROM purchase WHERE transaction_id = $1 AND profile_id = $2",
        row => new JsonObject
        {
            ["transaction_id"] = transaction, ["lot_id"] = row.GetString(0), ["result"] = "success", ["profile_id"] = profileId,
            ["purchase_datetime"] = row.GetString(1), ["price"] = row.GetDouble(2),
        },
        transaction, profileId);

    /// <summary>
    /// Both outcomes have the same fields, and "exists" is a text, not a JSON boolean. A missing
    /// purchase is an answer here, not an error.
    /// </summary>
    private Task<JsonNode?> Check(Call call)
    {
        var transaction = call.Text("transaction_id");
        var found = store.Read(db =>
            db.One("SELECT lot_string_id, bought, price FROM purchase WHERE transaction_id = $1 AND profile_id = $2",
                row => new JsonObject
                {
                    ["exists"] = "true", ["lot_string_id"] = row.GetString(0), ["transaction_id"] = transaction,
                    ["purchase_datetime"] = row.GetString(1), ["price"] = row.GetDouble(2),
                },
                transaction, call.ProfileId));
        return Task.FromResult<JsonNode?>(found ?? new()
        {
            ["exists"] = "false", ["lot_string_id"] = "", ["transaction_id"] = transaction,
            ["purchase_datetime"] = Updates.Json.Never, ["price"] = 0,
        });
    }

    /// <summary>
    /// Listing marks nothing as delivered, so a purchase comes back in each list until its
    /// delivered column is filled. The rewards are those stored at the purchase.
    /// </summary>
    private Task<JsonNode?> List(Call call) => Task.FromResult<JsonNode?>(new JsonObject
    {
        ["purchases"] = new JsonArray([.. store.Read(db => db.All(
            "SELECT lot_id, lot_string_id, transaction_id, datastore_id, bought, rewards, price FROM purchase WHERE profile_id = $1 AND delivered IS NULL ORDER BY bought",
            row => new JsonObject
            {
                ["lot_id"] = row.GetString(0), ["lot_string_id"] = row.GetString(1), ["transaction_id"] = row.GetString(2),
                ["datastore_id"] = row.GetString(3), ["purchased_time"] = row.GetString(4),
                ["rewards"] = JsonNode.Parse(row.GetString(5)), ["price"] = row.GetDouble(6),
            },
            call.ProfileId))]),
        ["subscriptions"] = new JsonArray(),
    });

    private Task<JsonNode?> SavePrices(Call call)
    {
        // Without an array the prices known so far stay in place.
        if (call.Find("lots") is not { ValueKind: System.Text.Json.JsonValueKind.Array } lots)
            return Task.FromResult<JsonNode?>(null);
        var prices = new Dictionary<string, decimal>();
        // Each lot takes the place of the call's body, so that Text and Find read the lot's own
        // fields. Entries without a readable price are skipped, and the last of two with the same
        // id wins.
        foreach (var lot in lots.EnumerateArray().Take(MostPrices).Select(lot => call with { Body = lot }))
            if (lot.Text("lot_id") is { Length: <= 200 } id
                && decimal.TryParse(lot.Find("price")?.ToString(), CultureInfo.InvariantCulture, out var price))
                prices[id] = price;
        if (_prices.Count >= MostPriceLists)
            _prices.Clear(); // each start of a game brings its list again
        // The finished list replaces the old one as a whole, so a purchase handled at the same
        // time sees one or the other, not a half-filled one.
        _prices[call.ProfileId] = prices;
        return Task.FromResult<JsonNode?>(null);
    }

    /// <summary>
    /// LotId finds the client's price; LotStringId is matched with the receipt and determines the
    /// rewards.
    /// </summary>
    private sealed record Announcement(long Id, string LotId, string LotStringId);
}
