/*
 * Builds up to 100 invented players from the names, warlords and leagues of a content set. The
 * constructor fills All once, with fixed seeds, and Of obtains the instance through the content
 * set's Derived. RankingCalls mixes these players into short rankings and uses Find to describe
 * one of them by id.
 */
using System.Globalization;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Logins;

namespace Tactorix.Server.Leagues;

/// <summary>An invented player.</summary>
internal sealed record HousePlayer(string Id, string Redeem, NameBit Name, int Fame, int League, int Might);

/// <summary>
/// Invented players, always the same ones: they fill the rankings while few others are there, and take the free seats of matches.
/// </summary>
internal sealed class HousePlayers
{
    private const string IdEnding = "house0tactorix0ab";

    // Measured: players begin with 800, and have about 24,000 in league 10, 137,000 in 25 and 507,000 in 47.
    private const int FirstMight = 800, MightGrowth = 230;

    private const string Letters = "0123456789abcdefghijklmnopqrstuvwxyz";

    private static readonly string[] Countries =
    [
        "NZ", "BR", "JP", "SE", "CA", "IT", "FR", "IE", "DE", "MX", "PL", "IN", "GB", "ZA", "KR", "ES", "US", "RU", "NL",
    ];

    private HousePlayers(ContentSet content)
    {
        // Fixed seeds repeat the same players for the same content. The order of the draws matters
        // too: another call of chance.Next in the loop would change the avatars and might of those
        // that follow.
        var (constants, leagues, chance) = (GameConstants.Of(content), LeagueTable.Of(content), new Random(1));
        var names = new[] { "default_local_participant_names", "default_names", "default_player_names" }
            .SelectMany(list => (constants.Text(list) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)).Distinct()
            .Take(100).ToList();
        var warlords = content.Columns<WarlordsConfigData>("Warlords").id;
        var best = leagues.TopFame;
        var codes = new Random(2);
        for (var i = 0; i < names.Count; i++)
        {
            // With 100 names, the first gets 0.0025% of the top fame, the 51st about 25.5% and the
            // last about 99%.
            var fame = (int)(best * Math.Pow((i + 0.5) / names.Count, 2)); // many small ones, few great ones
            var league = leagues.ByFame(fame).Id;
            // The index becomes two digits in base 36, so 37 gives an id that begins with "z11".
            // Might varies by up to 10% around the curve: league 10 gives 800 + 23,000 * 90 / 100
            // = 21,500 at least and 26,100 at most.
            All.Add(new(
                string.Create(CultureInfo.InvariantCulture, $"z{Letters[i / Letters.Length]}{Letters[i % Letters.Length]}{IdEnding}"),
                Secrets.NewRedeemCode(codes),
                new()
                {
                    playerName = names[i],
                    currentAvatar = warlords[chance.Next(warlords.Count)],
                    currentArena = "",
                    country = Countries[i % Countries.Length],
                },
                fame, league, FirstMight + MightGrowth * league * league * chance.Next(90, 111) / 100));
        }
    }

    public List<HousePlayer> All { get; } = [];

    public static HousePlayers Of(ContentSet content) => content.Derived(set => new HousePlayers(set));

    public HousePlayer? Find(string id) => All.Find(player => player.Id == id);
}
