/*
 * Answers the ranking calls and the lookup of a single player. Answer takes a list from Top, which
 * keeps each country's list for a minute, adds house players if the list is short, and appends the
 * caller's own place. Database rows, house players and the caller's profile become Rows first, so
 * that they can be sorted and written alike. Describe gives the same fields for a house player as
 * for a real one.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Tactorix.Foundation.Util;
using Tactorix.Player.SaveBits;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Leagues;

/// <summary>The rankings, and players' public records.</summary>
internal sealed class RankingCalls(Store store, LiveContent content, TimeProvider time)
{
    private const int RowsShown = 100;
    /// <summary>
    /// Compared with the rows of the requested ranking, so a country can have house players while
    /// the world's list has none.
    /// </summary>
    private const int FewPlayers = 50;
    private const int NoSuchPlayer = 80011;

    private static readonly TimeSpan TimeKept = TimeSpan.FromSeconds(60);

    /// <summary>
    /// Keyed by country, with "" for the world. Use it only under its own lock. The lists in it are
    /// handed out to callers without copying, so they must not be changed.
    /// </summary>
    private readonly Dictionary<string, (DateTimeOffset Made, List<Row> Rows)> _kept = [];

    public void AddTo(Router router)
    {
        // The three rankings differ only in the flags. The one for friends reads the world's list,
        // without house players.
        router.Add("ratings/get_by_pvp", call => Answer(call));
        router.Add("ratings/get_pvp_by_country", call => Answer(call, ofCountry: true));
        router.Add("ratings/get_pvp_by_friends", call => Answer(call, invents: false));
        router.Add("profile/get_player_info", Describe);
    }

    /// <param name="invents">Whether house players join while few people play here. Friends are people.</param>
    private Task<JsonNode?> Answer(Call call, bool ofCountry = false, bool invents = true)
    {
        // Read anew for each call, so the caller's own entry can show newer fame than the kept
        // list does.
        var profile = store.Read(db => Profile.Get(db, call.ProfileId));
        var country = ofCountry ? profile.Country : ""; // the whole world
        var rows = Top(country);
        // Makes a new list, as the old one may be shared. The sort is stable and real players come
        // first in it, so they stay ahead of house players with equal fame.
        if (invents && rows.Count < FewPlayers)
            rows = [.. rows.Concat(InventedFrom(country)).OrderByDescending(row => row.Fame).Take(RowsShown)];
        var mine = new Row(profile.Id, NameOf(profile), profile.Pvp.player.fame, profile.Pvp.player.league, MightOf(profile));
        // FindIndex gives -1 for a caller who isn't listed, which makes the place 0. The place is
        // then counted in the database, but put below the rows shown: with 100 rows and a counted
        // place of 25, it is 101.
        var place = 1 + rows.FindIndex(row => row.Id == profile.Id);
        return Task.FromResult<JsonNode?>(new JsonObject
        {
            ["top"] = new JsonArray([.. rows.Select((row, i) => Write(row, i + 1))]),
            ["my"] = Write(
                mine, place > 0 ? place : Math.Max(rows.Count + 1, store.Read(db => Ranking.PlaceOf(db, profile.Id, mine.Fame)))),
        });
    }

    private List<Row> Top(string country)
    {
        // The lock is held during the query too, so requests that arrive together after the time
        // is up wait for one query and share its result.
        lock (_kept)
        {
            var now = time.GetUtcNow();
            // Duration drops the sign. If the clock is set back by an hour, the list is an hour
            // off and gets read again; a negative age would pass as fresh until the clock had
            // caught up.
            if (_kept.TryGetValue(country, out var known) && (now - known.Made).Duration() < TimeKept)
                return known.Rows;
            // Invalid JSON becomes NULL here instead of failing the whole query, and Read replaces
            // it with defaults. Equal fame puts the older profile first, as in Ranking.
            var players = store.Read(db => db.All(
                """
                SELECT id, iif(json_valid(bits), bits -> '$.NameBit', NULL), fame, iif(json_valid(pvp), pvp ->> '$.player.league', NULL),
                    iif(json_valid(bits), bits ->> '$.ArmyBit.maxArmyPower', NULL)
                FROM profile WHERE $1 = '' OR country = $1 ORDER BY fame DESC, created LIMIT $2
                """,
                Read, country, RowsShown));
            _kept[country] = (now, players);
            return players;
        }
    }

    private IEnumerable<Row> InventedFrom(string country) => HousePlayers.Of(content.Now).All
        .Where(player => country.Length == 0 || player.Name.country == country)
        .Select(player => new Row(player.Id, player.Name, player.Fame, player.League, player.Might));

    private Task<JsonNode?> Describe(Call call)
    {
        var id = call.Text("profile_id");
        // House players are looked up first because their ids belong to no profile row that this
        // class reads.
        if (HousePlayers.Of(content.Now).Find(id) is { } invented)
            return Task.FromResult<JsonNode?>(new JsonObject
            {
                ["NameBit"] = WriteName(invented.Name),
                ["pvp_player"] = LeagueRecords.Write(new() { fame = invented.Fame, league = invented.League }),
                ["maxArmyPower"] = invented.Might, ["redeem_code"] = invented.Redeem,
            });
        var profile = store.Read(db => Profile.Find(db, id)) ?? throw new RefusedException(NoSuchPlayer, "There is no such player");
        return Task.FromResult<JsonNode?>(new JsonObject
        {
            ["NameBit"] = WriteName(NameOf(profile)), ["pvp_player"] = LeagueRecords.Write(profile.Pvp.player),
            ["maxArmyPower"] = MightOf(profile), ["redeem_code"] = profile.Redeem,
        });
    }

    /// <summary>
    /// Rows hold neither an earlier place nor a guild, so those two fields are constant.
    /// </summary>
    private static JsonObject Write(Row row, int place) => new()
    {
        ["position"] = place, ["delta_position"] = 0,
        ["subject"] = new JsonObject
        {
            ["profile_id"] = row.Id, ["name_bit"] = WriteName(row.Name), ["guild_name"] = "", ["maxArmyPower"] = row.Might,
        },
        ["data"] = new JsonObject { ["fame"] = row.Fame, ["league"] = row.League },
    };

    /// <summary>Unreadable data of one player must not fail the list.</summary>
    private static Row Read(SqliteDataReader row) =>
        new(row.GetString(0), Profile.ReadName(row[1] as string), row.GetInt32(2), Math.Max(1, Number(row[3])), Number(row[4]));

    /// <summary>
    /// SQLite integers arrive as long, while NULL, text and fractions give 0. Clamping before the
    /// cast prevents overflow: 5,000,000,000 becomes 2,147,483,647.
    /// </summary>
    private static int Number(object cell) => cell is long number ? (int)Math.Clamp(number, 0, int.MaxValue) : 0;

    private static NameBit NameOf(Profile profile) => Profile.ReadName(profile.Peek("NameBit")?.ToJsonString());

    private static JsonNode? WriteName(NameBit name) => JsonSerializer.SerializeToNode(name, MyUtil.JsonSerializeSettings);

    private static int MightOf(Profile profile) => Updates.Json.Number(profile.Peek("ArmyBit")?["maxArmyPower"]);

    private sealed record Row(string Id, NameBit Name, int Fame, int League, int Might);
}
