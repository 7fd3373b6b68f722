/*
 * Runs through the client's request handlers in one test, one call at a time. Ask starts a call,
 * keeps stepping the game until the callback has come, and stores the answer under a short name.
 * The closing assertion joins the answers into one line, so a failure shows them side by side.
 */
using Tactorix.Net;
using Tactorix.Net.Logins;
using Tactorix.Net.Matches;
using Tactorix.Net.Payments;
using Tactorix.Net.Players;
using Tactorix.Net.Rewards;
using Tactorix.Net.Summons;
using Tactorix.Net.Support;
using Tactorix.Player.Leagues;
using Tactorix.Startup;

namespace Tactorix.Screens.Tests;

/// <summary>Sends each request of the client to a real server, and reads the response.</summary>
public sealed class ServerCallTests : ScreenTest
{
    /// <summary>
    /// The closing line lists the answers in the order of the calls, so a new call needs the same
    /// place in the expected text.
    /// </summary>
    private readonly Dictionary<string, object?> _answers = [];

    [Fact]
    public void Every_call_is_understood_on_both_sides()
    {
        Game.Settle();
        var me = MvlClient.instance.ProfileId;
        Ask("season", answer => FightHandler.Instance.LoadSeasonStats(() => answer(LeagueModule.instance.CurSeasonNumber > 0)));
        // No match is running, so the id adds nothing and the text is just the mode, "Casual".
        Ask("match", answer => FightHandler.Instance.GetCurrentMatch((id, mode) => answer($"{id}{mode}")));
        Ask("seed", answer => PveHandler.Instance.GetPveSeed(seed => answer(seed.Length > 1)));
        Ask("chains", answer => ActivitiesRequestsHandler.Instance.GetChainActivities(chains => answer(chains.Count)));
        Ask("rewards", answer => RewardsHandler.Instance.GetRewards(rewards => answer(rewards.Count)));
        Ask("player", answer =>
            PlayerInfoHandler.Instance.LoadPlayerInfo(me, (player, _) => answer(player!.result.redeem_code == ProfileHandler.Redeem)));
        // The second id belongs to nobody, so its profile_id is empty. The answer is "True" and a
        // space, hence the two spaces before "ranking" in the expected text.
        Ask("preview", answer => PlayerInfoHandler.Instance.GetProfilePreview(
            new Dictionary<LoginType, string> { [LoginType.Local] = LoginHelper.GetLocalId(), [LoginType.Email] = "EMLx" },
            previews => answer($"{previews[LoginType.Local].profile_id == me} {previews[LoginType.Email].profile_id}")));
        Ask("ranking", answer =>
            RankingsHandler.Instance.GetRankings(RankingType.PvpWorld, () => answer(RankingsHandler.Instance.IsRankingError)));
        Ask("guilds", answer => RankingsHandler.Instance.GetRankings(RankingType.GuildRanking, () =>
            answer(RankingsHandler.Instance.GetRankings(RankingType.GuildRanking)!.top.Count)));
        Ask("summon", answer => SummonHandler.Instance.GetSummons(new(1, 10, "monster"), (_, draw) => answer(draw!.rewards.Count)));
        // There is no wheel.
        Ask("wheel", answer => SummonHandler.Instance.GetRouletteSummons(new(1, 1, 0), (error, _) => answer(error.noError)));
        // The check needs an opened transaction, so it is sent from the callback of the first
        // call.
        Ask("purchase", answer => PaymentsHandler.Instance.InitTransaction(PlatformKind.Android, "gems", "1_gems", _ =>
            PaymentsHandler.Instance.gpPurchaseCheck(
                "receipt", "transaction", "USD", (isGood, profile) => answer(isGood && profile == me))));
        // The first three letters of the login are compared, the rest is left open.
        Ask("account", answer =>
            LoginEmailHandler.Instance.RegisterUser("aunt@example.org", "scones and jam", isFromGame: true, login => answer(login[..3])));
        // The server sends no letters.
        Ask("reset", answer => LoginEmailHandler.Instance.ResetPassword("aunt@example.org", isSent => answer(isSent)));
        // Asks, inside the callback, whether requests are still blocked; they must not be.
        Ask("portal", answer =>
            PaymentsHandler.Instance.InitKongTransaction("gems", "1_gems", () => answer(MvlClient.instance.blockRequests)));
        Ask("ticket", answer => SupportHandler.Instance.SendSupportMessage(
            "The jam is gone.", "aunt@example.org", ["game"], isCheater: false, hasCome => answer(hasCome)));

        Assert.Equal(
            "season=True match=Casual seed=True chains=1 rewards=1 player=True preview=True  ranking=False guilds=0 summon=10 wheel=False "
            + "purchase=True account=EML reset=False portal=False ticket=True",
            string.Join(' ', _answers.Select(answer => $"{answer.Key}={answer.Value}")));
    }

    /// <summary>
    /// Waits for the name to appear and not for a value, so a null answer ends the wait too.
    /// </summary>
    private void Ask(string what, Action<Action<object?>> ask)
    {
        ask(answer => _answers[what] = answer);
        Game.Until(() => _answers.ContainsKey(what));
    }
}
