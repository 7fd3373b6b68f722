/*
 * Plays twenty short lives of the game and checks that each change reported as complete is on the
 * server exactly once. The test's thread finishes numbered actions and shuts the engine down at
 * random moments, while Take, on the server's thread, applies batches and loses some. DataFolder
 * stays the same through all lives, so unsent batches can survive a kill. At the end, confirmed,
 * the game's view, is compared with _applied, the server's.
 */
using System.Text.Json.Nodes;
using Enginekit.Platform.Headless;
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Tests.Net;

/// <summary>The game is killed again and again, at any moment, while the line to the server breaks now and then.</summary>
public sealed class KilledGameTests : ServerTest
{
    private const int Kills = 20;
    private const int MostActions = 12; // in one life

    /// <summary>
    /// Fixed seeds make the draws repeatable. The line has its own generator because Take draws on
    /// the server's thread, and a Random of one's own must not be shared between threads.
    /// </summary>
    private readonly Random _chance = new(4);
    private readonly Random _luck = new(5); // of the line
    private readonly HashSet<string> _taken = []; // batches
    private readonly List<int> _applied = [];
    private int _revision;

    [Fact]
    public void Confirmed_changes_survive_kills_and_count_once()
    {
        Answers["/gs_api/profile/load"] = _ => new($$$"""{"result":{"update_revision":{{{_revision}}},"redeem_code":"code"}}""");
        Answers["/gs_api/profile/update"] = Take;
        var (number, confirmed) = (0, new List<int>());
        for (var life = 0; life < Kills; life++)
        {
            Start();
            // Zero to eleven actions; an error window ends the life early.
            for (var left = _chance.Next(MostActions); left > 0 && Shown.Count == 0; left--)
            {
                Do(number++, confirmed);
                if (_chance.Next(2) == 0)
                    Until(() => !ProfileHandler.Instance.HasPendingUpdates || Shown.Count > 0);
                else
                    Frames(_chance.Next(5));
            }
            Engine.Shutdown(); // as in a crash
        }
        Start();
        Assert.True(confirmed.Count > Kills);
        Assert.Empty(confirmed.Except(_applied));
        // Equal only if no number was applied twice and the numbers rose.
        Assert.Equal(_applied.Distinct().Order(), _applied);
    }

    private static void Do(int number, List<int> confirmed)
    {
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.SeenNews);
        ProfileHandler.Instance.AddData(action, "number", number);
        action.AddCompleteCallback(() => confirmed.Add(number));
        ProfileHandler.Instance.FinishAction(action);
    }

    /// <summary>Each batch counts once, and its response may get lost.</summary>
    private HttpGameServer.Answer Take(HttpGameServer.Request request)
    {
        if (_luck.Next(8) == 0)
            return new("", Status: 502); // before it has arrived
        var batch = JsonNode.Parse(request.Body)!;
        var revision = (int)batch["update_revision"]!;
        if (_taken.Add(request.Body))
        {
            // A new batch must carry the next number: after 4, 5 passes and 6 is refused with 703.
            if (revision != _revision + 1)
                return new("""{"error":{"code":703}}""");
            _revision = revision;
            _applied.AddRange(batch["update"]!.AsArray().Select(action => (int)action!["data"]!["number"]!));
        }
        // A loss here comes after the batch was applied. When the same bytes arrive again, _taken
        // knows them, and the batch is confirmed without being applied twice.
        return _luck.Next(8) == 0 ? new("", Status: 502) : new($$$"""{"result":{"update_revision":{{{revision}}}}}""");
    }

    /// <summary>The player starts the game until it has reached the server.</summary>
    private void Start()
    {
        do
        {
            Engine.Shutdown();
            FreshServices.Make();
            Engine.Start(new HeadlessHost(), new() { DataFolder = DataFolder });
            Place<Initializer>();
            Shown.Clear();
            Locator.Register<IServerState>(ServerStateController.Of(Server.Address));
            Locator.Register<INetworkErrorWindow>(this);
            MvlClient.InitNew();
            MvlClient.instance.SetSession("me", "secret");
            ProfileHandler.Instance.LoadProfile(() => { });
            Until(() => ProfileHandler.Instance.IsLoaded || Shown.Count > 0);
        }
        while (Shown.Count > 0);
    }
}
