/*
 * Lives a scripted player through a run of game days and writes one report line for each day. Run
 * turns the options into a list of routines, a served game and the time of its first visit, then
 * passes them to Live. Live starts the game, checks that it agrees with the server, lets the
 * routines act in turn, and kills the game before the next day. It takes its first day and hour
 * from the game's clock, so the clock has to be set before the call.
 */
using System.Globalization;

namespace Tactorix.Tools.Players;

/// <summary>The word "player": a scripted player lives through some days of the game.</summary>
internal static class PlayerCommand
{
    private const string Usage = """
        player [--days 1] [--from 2026-03-02] [--seed 1] [--data FOLDER] [--only ROUTINE,ROUTINE] [--pays yes] [--matches 3] [--mishaps yes]

        Lives through some days without a window, one visit a day, with the real game on a real server: by default through the last ones up to
        now. If the folder has a player already, that one goes on, by default on the next day. Ends with 1 when game and server disagree, or an
        error is logged. "./play --data FOLDER" goes on with that player. Three Ranked matches in two days are usual; with more or fewer the player
        climbs the leagues faster or more slowly. With mishaps the game or its server is killed now and then, or the line between them cut.
        """;

    /// <summary>More than a visit takes, so that the last one has ended by now.</summary>
    private static readonly TimeSpan Visit = TimeSpan.FromHours(2);

    private static readonly TimeOnly UsualHour = new(18, 0);

    public static int Run(IReadOnlyList<string> args) => QuietCommand.Run(Usage, report =>
    {
        var options = NamedOptions.Read(args, "days", "seed", "data", "only", "pays", "matches", "from", "mishaps");
        var days = NamedOptions.Number(options, "days", 1);
        var folder = options.TryGetValue("data", out var data) ? Path.GetFullPath(data) : null;
        var routines = DailyRoutine.MakeAll();
        // A name is compared with the start of the class name, ignoring case: "quests" fits
        // QuestsRoutine, while "season" fits both SeasonRoutine and SeasonMenuRoutine.
        if (options.TryGetValue("only", out var only))
            routines.RemoveAll(routine =>
                !only.Split(',').Any(name => routine.GetType().Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)));
        routines.ForEach(routine => routine.PaysMoney = options.ContainsKey("pays"));
        foreach (var ranked in routines.OfType<MatchRoutine>())
            ranked.Matches = NamedOptions.Number(options, "matches", ranked.Matches);
        // Without a date, three days begin two days and two hours before now, so that the third
        // visit starts two hours ago.
        var first = !options.TryGetValue("from", out var date) ? TimeProvider.System.GetUtcNow().UtcDateTime.AddDays(1 - days) - Visit
            : DateOnly.TryParseExact(date, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? day.ToDateTime(
                UsualHour, DateTimeKind.Utc)
            : throw new FormatException($"Not a date: {date}");
        using var game = new ServedGame(folder) { Seed = NamedOptions.Number(options, "seed", 1), FramesForOneDrawn = 20 };
        // GoOn stands on the left so that it also runs when a date is given; the clock it leaves
        // is overwritten only for a new player or a given date.
        if (!game.GoOn() || options.ContainsKey("from"))
            game.Now = first;
        // Declared after the game, so it is disposed before the game it works on.
        using var mishaps = options.ContainsKey("mishaps") ? new Mishaps(game) : null;
        Live(game, days, routines, report, mishaps);
    });

    /// <summary>The first day is the game's present one. The game is closed between the visits.</summary>
    /// <exception cref="InvalidOperationException">Something went wrong.</exception>
    public static void Live(ServedGame game, int days, List<DailyRoutine> routines, TextWriter report, Mishaps? mishaps = null)
    {
        // One random source serves the routines in turn over the whole run, so leaving one out can
        // shift what the later ones draw.
        var (first, chance) = (game.Now, new Random(game.Seed));
        for (var day = game.Day; day < game.Day + days; day++)
        {
            // Measured from the first visit, not from the last, so the time that visits take does
            // not push the hour later day by day.
            game.Skip(first.AddDays(day - game.Day) - game.Now);
            mishaps?.BeginVisit();
            var deeds = Do(Begin);
            // The filter is asked as the loop reaches a routine, so a line that turns weak during
            // the visit still keeps later matches out.
            foreach (var routine in routines.Where(routine => mishaps?.HasWeakLine != true || routine is not MatchRoutine))
                deeds.AddRange(Do(() => routine.Live(game, day, chance)));
            // This runs only when the next line joins it, which must stay before the kill:
            // standings are read from the running game.
            var standing = routines.Select(routine => routine.Standing()).Where(words => words.Length > 0);
            report.WriteLine($"Day {day}, {game.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)}: {string.Join(", ", standing)} | {string.Join(", ", deeds)}");
            Preferences.Save();
            game.Kill();
        }

        // Survive gets the function, not its result, so the part runs under its control; without
        // mishaps it runs to its end here.
        List<string> Do(Func<IEnumerable<string>> part) => mishaps?.Survive(part) ?? [.. part()];

        IEnumerable<string> Begin()
        {
            game.Start();
            game.CheckAgreement();
            return [];
        }
    }
}
