/*
 * Measures in game time how long a new player needs to open all features. A newcomer first walks
 * through the lessons; then rounds of campaign fights, matches and chores repeat until
 * DailyRoutine.AllIsOpen. The same routine objects serve all rounds, and one seed feeds the game
 * and the chance.
 */
using Enginekit.Platform.Headless;
using Tactorix.Journey;
using Tactorix.Tools.Newcomers;

namespace Tactorix.Tools.Players;

/// <summary>A newcomer who plays on until everything is unlocked.</summary>
internal static class Evening
{
    /// <summary>
    /// WantedWins must not be lower than the ten beaten fights that AllIsOpen asks for, or the
    /// fights would stop too early.
    /// </summary>
    private const int FightsBetweenMatches = 2, WantedWins = 10;

    /// <summary>Time that a person needs but a routine doesn't: to look at rewards, and to prepare a campaign fight.</summary>
    private static readonly TimeSpan Look = TimeSpan.FromSeconds(3), Preparation = TimeSpan.FromSeconds(45);

    /// <summary>Returns the play time.</summary>
    public static TimeSpan OpenAll(int seed)
    {
        using var game = new ServedGame { Host = new HeadlessHost(), Seed = seed, IsTester = false, ShowsPopups = true };
        var (begin, chance) = (game.Now, new Random(seed));
        new Newcomer(game, Habit.None, _ => { }).Walk();
        game.ShowsPopups = false;
        game.Start();
        DailyRoutine[] chores =
        [
            new BankRoutine(), new FriendsRoutine(), new ForgeRoutine(), new BasketRoutine(), new QuestsRoutine(),
            new EventsRoutine(), new SeasonMenuRoutine(), new OffersRoutine(), new TrophyRoutine(), new LeagueRoutine(),
        ];
        var (fight, match) = (new JourneyRoutine { Tries = FightsBetweenMatches }, new MatchRoutine());
        while (!DailyRoutine.AllIsOpen)
        {
            if (Locator.Require<IJourneyModule>().BeatenCount < WantedWins)
            {
                // Two fights cost 2 x 45 = 90 seconds of preparation.
                game.Skip(FightsBetweenMatches * Preparation);
                Do(fight);
                Array.ForEach(chores, Do);
            }
            Do(match);
            Array.ForEach(chores, Do);
        }
        return game.Now - begin;

        // Equal deeds are one entry: "3 x summon" and "free lot" take 2 x 3 = 6 seconds.
        void Do(DailyRoutine routine) => game.Skip(routine.Live(game, 1, chance).Count() * Look);
    }
}
