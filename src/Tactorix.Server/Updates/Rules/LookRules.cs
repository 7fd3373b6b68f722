using System.Globalization;
using Tactorix.Net;
using Tactorix.Serialization.Tables;

namespace Tactorix.Server.Updates.Rules;


/// <summary>Hosts and arenas that a player takes for himself. The generic rule has paid and credited already.</summary>
internal static class LookRules
{
    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.ClaimAvatar] = (changes, action) =>
        {
            var hosts = changes.Content.Columns<WarlordsConfigData>("Warlords");
            CheckClaim(changes, action, hosts.id, hosts.gem_cost, hosts.only_as_reward);
        },
        [UpdateActionType.ClaimArena] = (changes, action) =>
        {
            var arenas = changes.Content.Columns<ArenaConfigData>("Arenas");
            CheckClaim(changes, action, arenas.id, arenas.gem_cost, arenas.only_as_reward);
        },
    };

    private static void CheckClaim(Changes changes, UpdateAction action, List<string> ids, List<string> prices, List<string> onlyAsReward)
    {
        var id = action.Text("id");
        var row = ids.IndexOf(id);
        if (row < 0 || bool.TryParse(onlyAsReward[row], out var isReward) && isReward)
            changes.Breaches.Add($"{id} claimed, which can't be");
        else if (int.TryParse(prices[row], CultureInfo.InvariantCulture, out var price) && Json.Number(action.Map("resources_spent")["gems"]) < price)
            changes.Breaches.Add($"{id} claimed below its price");
    }
}
