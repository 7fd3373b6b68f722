/*
 * Runs the server from its arguments to an orderly stop. RunAsync reads the options, catches the
 * signals, opens the log, and then starts a server or finds that another one already holds the
 * data folder. After printing the address it waits in WaitForEnd. One completion source, shared by
 * the signal handlers, the input reader and the start's retry loop, says that the program should
 * end. Standard output is a protocol with the game that started the server, so what is printed
 * there, and in which order, matters to its reader.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Runtime;
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using Tactorix.Server.Http;
using Tactorix.Server.Storage;
using Tactorix.Startup;

namespace Tactorix.Server;

/// <summary>The server as a program. Its first line of output is its address. It stops when its standard input closes.</summary>
public static class ServerCommand
{
    /// <summary>Tells the game that has started the server to say in the player's language that it needs an update.</summary>
    public const string Outdated = "outdated";

    /// <summary>
    /// With the pause below this gives a server that holds the folder but has no address yet about
    /// ten seconds: 99 pauses of 100 ms, then the exception goes to the caller.
    /// </summary>
    private const int Attempts = 100;

    /// <summary>
    /// Also the pause between attempts to retire, once the input has closed.
    /// </summary>
    private static readonly TimeSpan TimeBetweenAttempts = TimeSpan.FromMilliseconds(100);

    private const string Usage = """
        server [--urls http://0.0.0.0:5080] [--data FOLDER] [--content FOLDER] [--test-accounts yes] [--lobby-wait 10] [--match-speed 1] [--min-version 1.0]
               [--certificate FILE.pfx] [--seed 1] [--stepped-clock FILE]

        Without an address it is for games on this machine only. It prints its address and runs until its input is closed.
        For an address with https:// it needs a certificate, whose password it takes from TACTORIX_CERTIFICATE_PASSWORD.
        A stepped clock is for scripted games, which set it. Each line of the input lets the server do what is due by then; the response says how many
        messages it has sent to the last player to connect, and received.
        """;

    /// <summary>
    /// Returns 2 for arguments it can't read, 1 for a failure, and 0 after an orderly stop or when
    /// another server serves the game.
    /// </summary>
    public static async Task<int> RunAsync(IReadOnlyList<string> args)
    {
        ServerOptions options;
        try
        {
            options = Read(args);
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine($"{error.Message}\n\n{Usage}");
            return 2;
        }
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        // No address and a redirected input are taken to mean that a game started this process and
        // reads its output. This decides where errors go and which signals count.
        var isForGame = options.Urls.Length == 0 && Console.IsInputRedirected;
        // Several sources may complete this, in any order, hence TrySetResult wherever it is set.
        var end = new TaskCompletionSource();
        // Before the start, which resumes the last server's matches: only an orderly end stores them again.
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Stop);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        try
        {
            PrivateFiles.Begin(options.DataFolder);
            // A game's own server shares the player's console.
            using var log = new LogFile(options.DataFolder, options.Time, quietConsole: options.Urls.Length == 0);
            Log.Handler = log;
            RecordCode(options.DataFolder);
            await using var server = await StartOrFindOther(options, end.Task);
            if (server == null)
                return 0;
            Log.Info($"The server listens at {server.Address}");
            Log.Print(Console.Out, $"{server.Address}");
            await WaitForEnd(server, options, end);
            // Disposed here, and not just at the end of the scope, so that the next log line is
            // written after the stop and while the log is still open. The scope disposes the
            // server again, so a second call must do no harm.
            await server.DisposeAsync();
            Log.Info("The server has stopped");
            return 0;
        }
        catch (Exception error)
        {
            // Made a single line, because a game reads one line where it expects the address.
            var reason = Describe(error, options).ReplaceLineEndings(" ");
            Log.Print(Console.Error, reason);
            if (isForGame)
                Console.WriteLine(error is OutdatedGameException ? Outdated : reason); // in place of the address, for the game that has started it
            return 1;
        }

        void Stop(PosixSignalContext signal)
        {
            // Without this the runtime would end the process at once and skip the orderly stop.
            signal.Cancel = true;
            if (!isForGame || signal.Signal == PosixSignal.SIGTERM) // a game's terminal ends only that game, which then closes the input
                end.TrySetResult();
        }
    }

    /// <summary>
    /// The first arm that fits wins. Storage faults are tested before the exception types, so an
    /// SqliteException that counts as one gets that description.
    /// </summary>
    private static string Describe(Exception error, ServerOptions options) => error switch
    {
        _ when StorageFault.Is(error) => StorageFault.Describe(error, options.DataFolder),
        SqliteException => $"{error.Message} ({options.DataFolder})",
        SocketException => $"The server can't listen at {options.Urls}: {error.Message}",
        _ => error.Message,
    };

    /// <summary>The runtime records which code the server needs. In the next run it compiles that while the game's window opens.</summary>
    private static void RecordCode(string folder)
    {
        // The root must be set before the profile starts, as the file name is relative to it.
        // StartProfile uses the record of the last run and begins a new one, which WaitForEnd
        // closes.
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("server.jit");
    }

    /// <summary>Null after printing where another server listens, which serves this game, too.</summary>
    private static async Task<GameServer?> StartOrFindOther(ServerOptions options, Task end)
    {
        // Allows one request for a handover. If the other server still has the folder and an
        // address afterwards, the last handler uses that server instead of asking again.
        var hasAsked = false;
        // The filters are tried from top to bottom: wait for a server without an address, ask an
        // older one to make room, or join the one that runs. An exception that fits none of them
        // leaves the loop and ends the program with its message.
        for (var attempt = 1; ; attempt++)
            try
            {
                return await GameServer.StartAsync(options);
            }
            catch (FolderInUseException other) when (other.Address == null && attempt < Attempts && !end.IsCompleted)
            {
                await Task.Delay(TimeBetweenAttempts);
            }
            catch (FolderInUseException other) when (!hasAsked && other.MakesRoomFor(options))
            {
                Store.CheckVersion(options.DataFolder); // otherwise this server couldn't take over
                await Handover.Ask(options.DataFolder);
                hasAsked = true;
            }
            catch (FolderInUseException other) when (other.Address != null && options.Urls.Length == 0) // or it must listen where asked
            {
                // Still true here only after the request for a handover was made, so the other
                // server has stayed.
                if (other.MakesRoomFor(options))
                    Console.Error.WriteLine("Somebody plays a match on the server of an earlier build, which serves this game, too.");
                Console.WriteLine(other.Address);
                return null;
            }
    }

    /// <summary>
    /// Ends when the shared completion source is set or another server replaces this one. With an
    /// address given, the input isn't read, so closing it has no effect.
    /// </summary>
    private static async Task WaitForEnd(GameServer server, ServerOptions options, TaskCompletionSource end)
    {
        // ReadLine blocks for as long as the game runs, so it gets a thread of its own instead of
        // holding one of the pool's.
        if (options.Urls.Length == 0)
            _ = Task.Factory.StartNew(WaitForGame, TaskCreationOptions.LongRunning);
        await Task.WhenAny(end.Task, server.Replaced);
        ProfileOptimization.StartProfile(null); // writes the record
        void WaitForGame()
        {
            while (Console.ReadLine() != null)
            {
                // Without a stepped clock the lines are read and dropped; only the end of the
                // input matters.
                if (options.Time is not SteppedClock clock)
                    continue;
                // Due work comes first, so that the counts in the response include what it has
                // sent.
                clock.RunDue();
                Console.WriteLine(server.AwaitMatches());
            }
            // Tries to retire every 100 ms until that succeeds or a signal completes the end,
            // which makes Wait return true. The notice is printed after the first failure only.
            for (var isFirst = true; !server.TryRetire() && !end.Task.Wait(TimeBetweenAttempts); isFirst = false)
                if (isFirst)
                    Console.WriteLine("The server stays for another game or a running match."); // so that its own game doesn't wait for it
            end.TrySetResult();
        }
    }

    private static ServerOptions Read(IReadOnlyList<string> args)
    {
        // A server with an address waits 10 seconds for other players by default, one for a single
        // machine not at all. A later --lobby-wait replaces either.
        var options = new ServerOptions { LobbyWait = TimeSpan.FromSeconds(args.Contains("--urls") ? 10 : 0) };
        // Options come in pairs of name and value. If one is repeated, the last wins.
        for (var i = 0; i < args.Count; i += 2)
        {
            var value = i + 1 < args.Count ? args[i + 1] : throw new FormatException($"{args[i]} is no option, or lacks its value");
            // A value that fails its guard falls through to the last arm: "--match-speed 0" is
            // reported as not understood, just like an unknown name.
            options = args[i] switch
            {
                "--urls" => options with { Urls = value },
                "--data" => options with { DataFolder = value },
                "--content" => options with { ContentFolder = value },
                "--test-accounts" => options with { TestAccounts = value == "yes" },
                "--match-speed" when float.TryParse(value, CultureInfo.InvariantCulture, out var speed) && speed > 0 =>
                    options with { MatchSpeed = speed },
                "--seed" when int.TryParse(value, CultureInfo.InvariantCulture, out var seed) => options with { Seed = seed },
                "--stepped-clock" => options with { Time = new SteppedClock(value) },
                "--min-version" when ClientVersion.Read(value) is { } version => options with { MinVersion = version },
                "--certificate" => options with { Certificate = value },
                "--lobby-wait" when int.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds >= 0 =>
                    options with { LobbyWait = TimeSpan.FromSeconds(seconds) },
                _ => throw new FormatException($"Not understood: {args[i]} {value}"),
            };
        }
        return options;
    }
}
