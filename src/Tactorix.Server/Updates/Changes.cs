using Tactorix.Server.Content;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;
using Tactorix.Server.Updates.Rules;

namespace Tactorix.Server.Updates;

/// <summary>A profile while a batch of changes is applied to it.</summary>
internal sealed record Changes(Db Db, Profile Profile, ContentSet Content, string Now)
{
    /// <summary>When the client made the change that is being applied.</summary>
    public string Made { get; private set; } = Now;

    /// <summary>A save bit for changing. A new one gets the initial values that clients assume.</summary>
    public JsonObject Bit(string name)
    {
        var isNew = Profile.Peek(name) == null;
        var bit = Profile.Bit(name, Made);
        if (isNew && name == "NameBit")
        {
            bit["currentAvatar"] = FirstLooks.Of(Content).Avatar;
            bit["currentArena"] = FirstLooks.Of(Content).Arena;
        }
        return bit;
    }

    /// <summary>Changes that no honest client makes. A batch may still be valid: the tables may have changed meanwhile.</summary>
    public List<string> Breaches { get; } = [];

    /// <summary>
    /// Whether the client's values take in all that the profile has; otherwise another game of the player has changed it meanwhile.
    /// </summary>
    public bool KnowsAll { get; init; } = true;

    public GameConstants Constants => GameConstants.Of(Content);

    public int League => Profile.Pvp.player.league;

    public JsonObject Monster(string id)
    {
        var monsters = Bit("ArmyBit").Map("collection");
        if (monsters[id] is JsonObject known)
            return known;
        var monster = new JsonObject
        {
            ["monster_id"] = Json.Number(id), ["promote_num"] = 1, ["promote_power"] = StartMight.Of(Content, id), ["equip_power"] = 0,
            ["equip_set_multiplier"] = 1.0, ["souls"] = 0, ["is_unlocked"] = false, ["applied_items"] = new JsonObject(),
        };
        monsters[id] = monster;
        return monster;
    }

    /// <summary>A batch may come long after its changes were made. A change without a time counts as made now.</summary>
    public void Begin(UpdateAction action) => Made = action.Time == Json.Never ? Now : action.Time;

    /// <summary>Changes how much the player has of a resource, wherever it is counted.</summary>
    public void AddResource(string name, int change)
    {
        if (change < 0 && Count(name) + change < 0)
            Breaches.Add($"{-change} {name} spent, {Count(name)} there");
        if (CountedItems.Names.Contains(name))
            Bit("ItemBit").Map("itemCollection").Raise(name, change);
        else
            Bit("ResourceBit").Map("resources").Raise(name, change, Constants.Number("max_resource_" + name) ?? int.MaxValue);
    }

    public void UseItem(string id, int count)
    {
        var items = Bit("ItemBit").Map("itemCollection");
        if (Json.Number(items[id]) < count)
            Breaches.Add($"{count} {id} used, {Json.Number(items[id])} there");
        items.Raise(id, -count);
    }

    private int Count(string resource) =>
        Json.Number(
            (CountedItems.Names.Contains(resource) ? Bit("ItemBit").Map("itemCollection") : Bit("ResourceBit").Map("resources"))[resource]);
}
