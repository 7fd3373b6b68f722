/*
 * Reads the options, sets up a seeded lab, and plays one match between computer players while a
 * report writes it to the console. Returns 0 after a match and 2, with the usage, for options that
 * can't be used; other exceptions pass through.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Headless;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport.Local;

namespace Tactorix.Tools.Matches;

/// <summary>The word "match": lets computer players play a whole match, and describes it.</summary>
internal static class MatchCommand
{
    private const string Usage = """
        match [--mode classic] [--seed 5]

        Each round tells what the shops offer, the boards as "fight" takes them, and how the battles end; then come the
        places. The same seed gives the same match.
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        try
        {
            var options = NamedOptions.Read(args, "mode", "seed");
            var name = options.GetValueOrDefault("mode", "classic");
            // Comes before the mode is checked, because it starts the engine and reads the tables
            // that the check needs. It is disposed on a wrong mode, too.
            using var lab = new MatchLab(Play.Settings([]).ContentFolder, NamedOptions.Number(options, "seed", 5));
            if (!Enum.TryParse<ModeType>(name, ignoreCase: true, out var type) || type == ModeType.PVE
                || Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(type, true) == null)
                throw new FormatException($"Computer players don't play {name}");
            var mode = new ConfigModeDataProvider();
            mode.Init(type, ignoreLockIfNeeded: true);
            var match = new ComputerMatch(mode, new DefaultRandomProvider(), new LocalServerAi(mode));
            var report = new MatchReport(match.Data, Console.Out);
            // Subscribed before Play, which runs the whole match; later, no round would be told.
            match.OnPhaseStarted += report.Tell;
            match.Play();
            report.TellPlaces();
            return 0;
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{Usage}");
            return 2;
        }
    }
}
