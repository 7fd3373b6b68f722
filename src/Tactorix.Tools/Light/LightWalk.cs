/*
 * Plays scenarios of the real game on one host and reports what chosen moments cost. Apart from
 * the bare floor, each scenario runs through Play, which gives it a new ServedGame, draws now and
 * then while it steps, and turns an exception into a FAULT line, so that the next scenario can
 * still run. Weigh lets Scales repeat and time a frame of the current state, and Tell writes the
 * result as a multiple of the bare window's cost.
 */
using System.Globalization;
using Enginekit.Platform;
using Enginekit.Platform.Sdl;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Meta.Hub.Home;
using Tactorix.Tools.Matches;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Light;

/// <summary>
/// Leads the real game to the moments that are measured. On the way pictures are loaded and unloaded as in play, but nothing is drawn.
/// </summary>
internal sealed class LightWalk(SdlHost host, TextWriter report)
{
    public const string InMatch = "round", AfterMatch = "after the match";

    private const int FramesToFree = 30; // the driver may still need a picture that has been dropped

    /// <summary>
    /// In seconds. With steps of 0.2 a match is weighed about every 155 frames and may last 36,000.
    /// </summary>
    private const float Frame = 1 / 60f, DrawEvery = 0.9f, WeighEvery = 31, MatchFrame = 0.2f, LongestMatch = 2 * 60 * 60;

    private readonly Scales _scales = new(host);

    public bool HasFailed { get; private set; }

    private static IBattleController Battles => Locator.Require<IBattleController>();

    public void WeighFloor() => Tell(LightCommand.Floor, _scales.WeighFloor());

    public void WeighHub() => Play(LightCommand.Hub, isTester: true, game =>
    {
        game.Start();
        // The start may end at another window, and the wait below would then not be met.
        if (!MainWindow.IsInstantiatedAndShown())
            WindowSwitcher.GoToMainWindow();
        game.UntilShown<MainWindow>();
        game.Rest(10);
        Weigh(LightCommand.Hub, game);
    });

    /// <summary>One after another in one run of the game, with full boards.</summary>
    public void WeighMatches(int count) => Play(InMatch, isTester: true, game =>
    {
        game.Start();
        for (var match = 1; match <= count; match++)
        {
            // Only the first match is weighed while it runs, but the state after each one is, so
            // the lines show whether memory grows from match to match.
            PlayMatch(game, weighs: match == 1);
            game.Rest(10);
            Tidy(game);
            Weigh(AfterMatch, game);
        }
    });

    public void WeighTours(IEnumerable<Type> tours)
    {
        foreach (var tour in tours.Select(type => (Tour)Activator.CreateInstance(type)!))
        {
            // A game for each tour, so a tour that fails takes only its own remaining stops with
            // it.
            Play(Tour.NameOf(tour.GetType()), tour.IsTester, game => tour.Walk(game, stop =>
            {
                if (stop.HasPicture)
                    Weigh(stop.Name, game);
            }));
        }
    }

    private void PlayMatch(ServedGame game, bool weighs)
    {
        var mode = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Classic, true)!.Id;
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), mode, showLobby: true, matchStartedAction: null);
        game.UntilShown<BattlefieldWindow>();
        var player = new ClickingPlayer(game.Hand, game.Seed, hasty: false, helped: true, rich: true);
        // More than one loaded scene means that the match is still on; the loop ends when a single
        // one is left.
        for (var frame = 1; Scenes.Count > 1; frame++)
        {
            game.Check(frame * MatchFrame < LongestMatch, "The match doesn't end");
            game.Step(MatchFrame);
            player.Play();
            // If there is no match or turn controller at such a frame, the weighing is left out,
            // not made up for on the next frame.
            if (weighs && frame % (int)(WeighEvery / MatchFrame) == 0 && Battles.GetCurrentMatch()?.GetTurnController() is { } turns)
                Weigh($"{InMatch} {turns.GetCurrentRound()?.GetRoundNumber()} {turns.GetCurrentPhase()?.PhaseType}", game);
        }
    }

    private void Play(string what, bool isTester, Action<ServedGame> play)
    {
        // Megabytes are read from the whole process, so garbage of the last game would be charged
        // to this one.
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true); // the game before this one
        using var game = new ServedGame { Host = host, IsTester = isTester };
        var drawn = 0f;
        game.Stepped += () =>
        {
            // The absolute difference also lets a draw through when the clock has jumped back,
            // instead of waiting until it passes the old time.
            if (MathF.Abs(Time.RealNow - drawn) < DrawEvery)
                return;
            drawn = Time.RealNow;
            // Set for this one draw only: Weigh draws through the same host, and there the real
            // cost counts.
            host.Lean.DrawsNothing = true;
            Engine.Draw();
            host.Lean.DrawsNothing = false;
        };
        try
        {
            play(game);
        }
        catch (Exception error)
        {
            // Kept for the exit code. Only the message's first line is written, so a fault takes
            // one line of the report.
            HasFailed = true;
            report.WriteLine($"FAULT {what}: {error.Message.Split('\n')[0]}");
        }
    }

    /// <summary>
    /// Frees what the game would free by and by. Else it depends on chance how much garbage is left when two moments are compared.
    /// </summary>
    private void Tidy(ServedGame game)
    {
        host.Tidy();
        for (var frame = 0; frame < FramesToFree; frame++)
        {
            Show(game);
            host.Present();
        }
        // Comes after the frames, so that memory they let go is covered as well.
        NativeHeap.Trim();
    }

    private void Weigh(string what, ServedGame game) => Tell(what, _scales.Weigh(() => Show(game)));

    /// <summary>
    /// Moves the game's clock and the engine by the same 1/60 second and draws. It leaves Present
    /// to the callers: Tidy calls it, and Scales does so within the measured time.
    /// </summary>
    private static void Show(ServedGame game)
    {
        game.Now = game.Now.AddSeconds(Frame);
        Engine.Step(Frame);
        Engine.Draw();
    }

    /// <summary>
    /// A frame of 6 ms on a floor of 4 ms gives "1.50 floors (6.0 ms". The ratio makes runs
    /// comparable when the machine's speed differs, and the shift by 20 turns bytes into megabytes.
    /// </summary>
    private void Tell(string what, Weight weight) => report.WriteLine(string.Create(CultureInfo.InvariantCulture,
        $"{what + ":",-36} {weight.Frame / weight.Floor:0.00} floors ({weight.Frame:0.0} ms, fills {weight.Windows:0.0}), {weight.WholeFrame / weight.Floor:0.00} whole; "
        + $"{weight.Megabytes:0} MB ({GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} objects, {weight.PictureMegabytes:0} pictures: {_scales.NamePictures()})"));
}
