using System.Globalization;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Http;
using Tactorix.Server.Updates.Rules;

namespace Tactorix.Server.Updates;

/// <summary>Paid times that bring a chest a day.</summary>
internal static class Subscriptions
{
    private const int MostDays = 3650;

    /// <summary>Begins a subscription or makes it longer. Either owes a chest at once; what an old one owes stays owed.</summary>
    public static void Extend(Changes changes, string id, int seconds)
    {
        var all = changes.Bit("SubscriptionBit").Map("subscriptions");
        var now = Read(changes.Made); // if the change has come days later, those days are owed too
        var owed = 1;
        if (all[id] is JsonObject known)
        {
            var finish = Read(Json.Text(known["finish"]));
            owed += Json.Number(known["rewards_to_collect"]);
            if (finish > now)
            {
                known["finish"] = Answers.Date(finish.AddSeconds(seconds));
                known["rewards_to_collect"] = owed;
                return;
            }
            owed += CountRefreshes(changes, id, Read(Json.Text(known["last_applied"])), finish);
        }
        all[id] = new JsonObject
        {
            ["last_applied"] = Answers.Date(now),
            ["finish"] = Answers.Date(now.AddSeconds(seconds)),
            ["rewards_to_collect"] = owed,
        };
    }

    public static void Collect(Changes changes, UpdateAction action)
    {
        var all = changes.Bit("SubscriptionBit").Map("subscriptions");
        var id = action.Text("subscription_id");
        if (all[id] is not JsonObject known)
            return;
        var collected = Json.Date(action.Text("apply_time"));
        if (ShopRules.IsAhead(changes, collected))
            changes.Breaches.Add($"the subscription {id} collected in the future");
        if (Read(collected) >= Read(Json.Text(known["finish"])))
            all.Remove(id);
        else
        {
            known["rewards_to_collect"] = 0;
            known["last_applied"] = collected;
        }
    }

    /// <summary>How often the hour of the daily chest came strictly between the two times.</summary>
    private static int CountRefreshes(Changes changes, string id, DateTime from, DateTime to)
    {
        var table = changes.Content.Columns<SubscriptionsConfigData>("Subscriptions");
        var row = table.id.IndexOf(id);
        var hour = row >= 0 && TimeSpan.TryParse(table.refresh[row], CultureInfo.InvariantCulture, out var time) ? time : TimeSpan.Zero;
        var next = from.Date + hour;
        if (next <= from)
            next = next.AddDays(1);
        return next >= to ? 0 : (int)Math.Min(MostDays, 1 + (((to - next).Ticks - 1) / TimeSpan.TicksPerDay));
    }

    private static DateTime Read(string date) =>
        DateTime.TryParse(date, CultureInfo.InvariantCulture, out var time) ? time : DateTime.MinValue;
}
