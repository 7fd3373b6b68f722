/*
 * Checks claims of hosts and arenas against the content tables and stores which of them the player
 * uses. Host and Arena each read one table row into a Look, so that the same two checks serve both
 * kinds. CheckClaim only notes breaches and writes nothing itself, while Choose writes the
 * selection to NameBit if it is accepted.
 */
using System.Globalization;
using Tactorix.Config.Unlocks;
using Tactorix.Net;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Updates.Rules;

/// <summary>Hosts and arenas that a player claims or selects. The generic rule has handled payment and credit already.</summary>
internal static class LookRules
{
    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.ClaimAvatar] = (changes, action) => CheckClaim(changes, action, Host(changes, action.Text("id"))),
        [UpdateActionType.ClaimArena] = (changes, action) => CheckClaim(changes, action, Arena(changes, action.Text("id"))),
        [UpdateActionType.ChangeAvatar] = (changes, action) =>
            Choose(changes, action.Text("avatar_id"), "avatarCollection", "currentAvatar", Host(changes, action.Text("avatar_id"))),
        [UpdateActionType.ChangeArena] = (changes, action) =>
            Choose(changes, action.Text("arena_id"), "arenaCollection", "currentArena", Arena(changes, action.Text("arena_id"))),
    };

    /// <summary>
    /// An id that isn't in the table gives null, which CheckClaim reports as a breach. Choose then
    /// accepts it only if the player's collection has it.
    /// </summary>
    private static Look? Host(Changes changes, string id)
    {
        var hosts = changes.Content.Columns<WarlordsConfigData>("Warlords");
        return hosts.id.IndexOf(id) is >= 0 and var row
            ? new(hosts.gem_cost[row], hosts.only_as_reward[row], hosts.unlock_type[row], hosts.unlock_value[row])
            : null;
    }

    private static Look? Arena(Changes changes, string id)
    {
        var arenas = changes.Content.Columns<ArenaConfigData>("Arenas");
        return arenas.id.IndexOf(id) is >= 0 and var row
            ? new(arenas.gem_cost[row], arenas.only_as_reward[row], arenas.unlock_type[row], arenas.unlock_value[row])
            : null;
    }

    private static void CheckClaim(Changes changes, UpdateAction action, Look? look)
    {
        // The comparison with true also catches a null look, so look is known to exist in the
        // branch below. There, a look for 200 gems is a breach with 150 spent and passes with 200
        // or more.
        if (look?.CanBeClaimed(changes.Profile) != true)
            changes.Breaches.Add($"{action.Text("id")} claimed, which can't be");
        else if (Json.Number(action.Map("resources_spent")["gems"]) < look.Price)
            changes.Breaches.Add($"{action.Text("id")} claimed below its price");
    }

    /// <summary>Hosts have party pieces, so only owned looks are accepted. A free look counts as owned even before it is claimed.</summary>
    private static void Choose(Changes changes, string id, string collection, string choice, Look? look)
    {
        var owned = changes.Profile.Peek("ItemBit")?[collection] as JsonArray;
        // Two ways lead to acceptance: the collection has the id, or the look costs nothing and
        // its locks hold for this profile. A refused choice leaves the former one in place.
        if (owned?.Any(item => Json.Text(item) == id) == true || look is { Price: 0 } && look.CanBeClaimed(changes.Profile))
            changes.Bit("NameBit")[choice] = id;
        else
            changes.Breaches.Add($"{id} chosen, which is not the player's");
    }

    /// <summary>
    /// Holds the table's cells as text and reads them only when asked.
    /// </summary>
    private sealed record Look(string GemCost, string OnlyAsReward, string UnlockType, string UnlockValue)
    {
        /// <summary>
        /// A cost that can't be read as a number counts as 0, which Choose takes for a free look.
        /// </summary>
        public int Price => int.TryParse(GemCost, CultureInfo.InvariantCulture, out var price) ? price : 0;

        /// <summary>
        /// Looks given only as a reward can't be claimed at all. For the others the unlock
        /// conditions are tested against the profile as it is at the time of the call.
        /// </summary>
        public bool CanBeClaimed(Profile profile) =>
            !(bool.TryParse(OnlyAsReward, out var isReward) && isReward)
            && ProfileLocks.Hold(UnlockDataUtils.ParseUnlockList(UnlockType, UnlockValue), profile);
    }
}
