/*
 * Registers and answers the requests a client sends around the start of a game, from reachability
 * checks and settings to the profile itself and its season. AddTo ties each route to its handler.
 * Load and TellSeason first await a season change that may be due and only then read the profile,
 * so they answer from the state after it. Season, activity and maintenance dates are judged by the
 * injected SteadyClock, and content and operator settings are taken through Now at the time of the
 * request. The ping counter and the server's id are fields shared by all requests.
 */
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Leagues;
using Tactorix.Server.Logins;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Profiles;

/// <summary>The calls that a client makes before and while it loads its profile.</summary>
internal sealed class ProfileCalls(Store store, LiveContent content, SteadyClock time, SeasonChange seasons, OperatorFile operators)
{
    // Clients try a request again when its error contains one of these.
    private static readonly string[] PassingErrors =
    [
        "Could not resolve host", "Unknown SSL protocol error", "Failed to connect to", "Operation timed out after",
        "The network connection was lost", "A server with the specified hostname could not be found", "SSL connect error",
        "Could not connect to the server", "Couldn't connect to server", "The Internet connection appears to be offline",
        "502 Bad Gateway", "502", "bad gateway", "Unknown Error", "Unable to complete SSL connection",
    ];

    /// <summary>
    /// Requests may overlap, hence the interlocked increment in the handler. The first ping is
    /// answered with 1.
    /// </summary>
    private long _pings;
    /// <summary>
    /// Null until the first profile/nop, which gets it through a store write. Later requests reuse
    /// it without asking the store.
    /// </summary>
    private string? _serverId;

    public void AddTo(Router router)
    {
        router.AddPages("/sping", (context, _) => Answers.Plain(context, "pong"));
        // Echoes the request's own Host header, so the client is told the address by which it has
        // just reached the server.
        router.AddPages(
            "/api/v2/tactorix/states", (context, _) => Answers.Json(context, new() { ["release"] = context.Request.Host.ToString() }));
        router.AddOpen("profile/nop", async _ => new JsonObject
        {
            ["nop_constants"] = new JsonObject
            {
                ["server_id"] = _serverId ??= await store.Write(ServerKey.PublicId),
                ["emergency_get_assets_url_enabled"] = "true", ["local_bundle_loader_count"] = "4",
                ["max_count_together_loaded_assets"] = "4", ["asset_bundle_load_timeout"] = "30",
                ["support_facebook_url"] = operators.Now.group_url,
                ["support_discord_url"] = operators.Now.chat_url, ["support_site_url"] = operators.Now.support_url,
            },
        });
        router.AddOpen("profile/ping", _ => Task.FromResult<JsonNode?>(new JsonObject
        {
            ["pingNumber"] = Interlocked.Increment(ref _pings), ["errors_for_retry_request"] = new JsonArray([.. PassingErrors]),
        }));
        router.Add("profile/load", Load);
        router.Add("activities/get_activity_chain_status", _ => Task.FromResult<JsonNode?>(Chains()));
        router.Add("ratings/get_season_stats", TellSeason);
        router.AddOpen("maintenance/check_for_maintenance_time", _ => Task.FromResult<JsonNode?>(Maintenance()));
    }

    /// <summary>One that is over stays in the operator's file, but is not announced any more.</summary>
    private JsonObject Maintenance()
    {
        var lead = time.Lead; // operators go by the machine's date
        // The lead turns the operator's dates into those of the server's clock: with a lead of 2
        // hours, 10:00 in the file becomes 12:00 here. A missing date stays null through the
        // addition.
        var (start, end) = (operators.Now.maintenance_start + lead, operators.Now.maintenance_end + lead);
        // An end of exactly now counts as over. Comparing a null end gives false, so a maintenance
        // without an end stays announced.
        if (end <= time.GetUtcNow().UtcDateTime)
            (start, end) = (null, null);
        return new()
        {
            ["maintenance_start"] = Answers.Date(start ?? default), // without a date the client raises an alarm
            ["maintenance_end"] = end is { } known ? Answers.Date(known) : null,
        };
    }

    private async Task<JsonNode?> Load(Call call)
    {
        await seasons.ChangeIfDue();
        // Rewind marks players whose dates it has moved back, since a running game still holds the
        // former ones. This load hands out the moved dates, so the mark can go. Checking in a read
        // first spares the write when there is no mark.
        if (store.Read(db => Sessions.IsBehind(db, call.ProfileId)))
            await store.Write(db => Sessions.SetBehind(db, call.ProfileId, false));
        var profile = store.Read(db => Profile.Get(db, call.ProfileId));
        // A Profile is only a copy, so a fresh one is read and saved within the write. Save sets
        // the unreadable text aside in the meta table and stores what was recovered, so the next
        // load finds readable columns and skips this step.
        if (profile.IsDamaged)
            await store.Write(db => Profile.Get(db, call.ProfileId).Save(db));
        return new JsonObject
        {
            ["update_revision"] = profile.Revision,
            ["redeem_code"] = profile.Redeem,
            ["data"] = profile.Bits,
            ["is_qa_account"] = profile.IsTester,
            ["created_datetime"] = profile.Created,
            ["country"] = profile.Country,
            ["activity_chains"] = Chains(),
            ["abtest_group"] = profile.AbTest,
        };
    }

    /// <summary>
    /// Serves both profile/load and the separate status request, so the two agree for the same
    /// moment and content.
    /// </summary>
    private JsonObject Chains() => ActivityChains.Of(content.Now).At(time.GetUtcNow().UtcDateTime);

    private async Task<JsonNode?> TellSeason(Call call)
    {
        await seasons.ChangeIfDue(); // a game that was started in an earlier season asks only here
        return store.Read(db => WriteSeason(db, call.ProfileId));
    }

    /// <summary>
    /// Joins the stored record with figures made on request: the season comes from the clock, and
    /// both places are worked out from the fame in this copy. The previous season's stats go out as
    /// stored. A player who doesn't exist ends in the RefusedException of Profile.Get.
    /// </summary>
    private JsonObject WriteSeason(Db db, string id)
    {
        var pvp = Profile.Get(db, id).Pvp;
        var season = Season.At(time.GetUtcNow().UtcDateTime);
        var league = pvp.player.league;
        return new JsonObject
        {
            ["pvp_player"] = LeagueRecords.Write(pvp.player),
            ["prev_last_stats"] = Write(pvp.prev_last_stats),
            ["cur_last_stats"] = Write(new(league, pvp.player.fame, season.Number)), // the client takes its own league from here
            ["max_league"] = pvp.max_league,
            ["max_league_ever"] = pvp.max_league_ever,
            ["cur_season"] = season.Number,
            ["place"] = Ranking.PlaceOf(db, id, pvp.player.fame),
            ["league_place"] = Ranking.PlaceInLeague(db, id, pvp.player.fame, league),
            ["use_elo_system"] = false,
            ["elo_system_enabled"] = false,
            ["season_info"] = new JsonObject
            {
                ["number"] = season.Number,
                ["start_on"] = Answers.Date(season.Start),
                ["end_on"] = Answers.Date(season.End),
            },
            ["cur_season_participation"] = pvp.cur_season_participation,
        };
    }

    private static JsonObject Write(SeasonStats stats) =>
        new() { ["league"] = stats.league, ["fame"] = stats.fame, ["season"] = stats.season };
}
