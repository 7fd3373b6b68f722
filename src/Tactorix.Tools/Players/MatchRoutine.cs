/*
 * Plays ranked matches on the server without their screens and checks the fame after each. Play
 * enters a match, lets it act on every step of the game and waits for a result, while HouseWits
 * makes the moves of each preparation. Live then turns the cards, records league changes and
 * compares the client's fame with the stored profile.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Player.Leagues;

namespace Tactorix.Tools.Players;

/// <summary>Ranked matches with a computer player's decisions.</summary>
internal sealed class MatchRoutine : DailyRoutine
{
    private const float Frame = 1, LongestMatch = 2 * 60 * 60;

    /// <summary>In two days.</summary>
    public int Matches { get; set; } = 3;

    public override TimeOfVisit When => TimeOfVisit.Playing;

    public override string Standing() => $"{LeagueModule.instance.OnlinePlayerLeagueData!.fame} fame";

    /// <summary>Plays a match on the server to its end, without its screens. The cards after it are not turned over yet.</summary>
    public static IMatchResult Play(ServedGame game, ModeType mode)
    {
        // The controller registered before the match is kept, so that the finally block can put it
        // back.
        var onScreen = Locator.GetService<IBattleController>();
        // The callback below uses this variable, so it must exist before the constructor runs; it
        // is assigned by the time GoOn needs it.
        HeadlessServerMatch match = null!;
        match = new((_, player) =>
        {
            // True means that new offers are on their way. GoOn then resumes the preparation when
            // they arrive, and unsubscribes first so that it runs once for each request.
            if (new HouseWits(Locator.Require<IBattleController>().GetCurrentMatch()!).Prepare())
                player.OnRefreshShop += GoOn;

            void GoOn()
            {
                player.OnRefreshShop -= GoOn;
                match.PrepareAgain();
            }
        });
        game.Stepped += match.Act;
        try
        {
            match.Enter(mode).Done(entered => BattleLauncher.TellQuests(entered.GetModeDataProvider())); // as the battle's screen would
            game.Until(() => match.Result != null, LongestMatch, Frame);
            return match.Result!;
        }
        finally
        {
            game.Stepped -= match.Act;
            // The match is reached through the registered controller, so it has to be disposed of
            // before that is unregistered.
            Locator.Require<IBattleController>().GetCurrentMatch()?.Dispose();
            Locator.Unregister<IBattleController>();
            if (onScreen != null)
                Locator.Register(onScreen);
        }
    }

    protected override void Live()
    {
        // Spreads an odd number over two days: with 3 matches, day 1 gives (3 + 0) / 2 = 1 and day
        // 2 gives (3 + 1) / 2 = 2.
        for (var left = (Matches + (Day + 1) % 2) / 2; left > 0; left--)
        {
            var league = LeagueModule.instance.CurLeagueNum;
            var result = Play(Game, ModeType.Ranked);
            CardsRoutine.Turn(result.RewardController, Chance);
            Did(result.Result == ResultType.Victory ? "match won" : "match");
            if (LeagueModule.instance.CurLeagueNum > league)
                Did("league-up");
            // As the window of the new league would.
            LeagueModule.instance.SetupPlayerLastRewardedLeague(LeagueModule.instance.MaxReachedLeagueEver);
            CheckFame();
        }
    }

    private void CheckFame()
    {
        var (ours, theirs) = (LeagueModule.instance.OnlinePlayerLeagueData!.fame, Game.StoredProfile().Pvp.player.fame);
        Game.Check(ours == theirs, $"The client has {ours} fame, the server {theirs}");
    }
}
