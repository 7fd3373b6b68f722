using Tactorix.Server.Http;

namespace Tactorix.Server.Profiles;

/// <summary>Features that this server doesn't have, where an error would leave the asking screen waiting.</summary>
internal static class QuietCalls
{
    private static readonly string[] GuildLists = ["guilds/assortment", "ratings/get_guild_ratings", "guilds/search"];

    public static void AddTo(Router router)
    {
        foreach (var list in GuildLists)
            router.Add(list, _ => Task.FromResult<JsonNode?>(new JsonObject { ["top"] = new JsonArray(), ["my"] = null }));
    }
}
