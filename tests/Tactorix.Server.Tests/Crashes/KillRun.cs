using Earner;

namespace Tactorix.Server.Tests.Crashes;

/// <summary>Kills now the server, now the game of one of its players while they earn items, and counts what is wrong afterwards.</summary>
public static class KillRun
{
    private const int Players = 3;

    /// <summary>A game reports two steps for each item, so it always gets this far. A new one reports its start first.</summary>
    private const int MostSteps = 2 * EarningGame.ItemsPerLine - 4;

    /// <param name="Confirmed">Items whose arrival the server has confirmed.</param>
    /// <param name="Lost">Of these, and of all others that had left a game.</param>
    /// <param name="Refusals">Errors other than that of a server that is gone.</param>
    public sealed record Outcome(int Confirmed, int Lost, int Doubled, int Refusals);

    public static async Task<Outcome> Run(string contentFolder, int kills, int seed)
    {
        var (folder, chance) = (Directory.CreateTempSubdirectory("tactorix-kills").FullName, new Random(seed));
        var games = Enumerable.Range(0, Players).Select(i => new GameProcess(Path.Combine(folder, $"game{i}"))).ToList();
        var hitsServer = Enumerable.Range(0, kills).Select(i => i % 2 == 0).ToArray();
        chance.Shuffle(hitsServer);
        ServerProcess? server = null;
        try
        {
            foreach (var isServer in hitsServer)
            {
                await Play();
                var game = games[chance.Next(Players)];
                await game.WaitForSteps(1 + chance.Next(MostSteps));
                await Task.Delay(chance.Next(8)); // somewhere between two steps
                if (isServer)
                {
                    server!.Dispose();
                    server = null;
                }
                else
                {
                    game.Kill();
                }
            }
            await Play();
            await Task.WhenAll(games.Select(game => game.WaitForSteps(MostSteps)));
            return Count([.. games.Zip(await Task.WhenAll(games.Select(game => game.End())))]);
        }
        finally
        {
            games.ForEach(game => game.Dispose());
            server?.Dispose();
            Directory.Delete(folder, true);
        }

        async Task Play()
        {
            server ??= await ServerProcess.Start(Path.Combine(folder, "server"), contentFolder);
            games.ForEach(game => game.Play(server.Address));
        }
    }

    private static Outcome Count(List<(GameProcess Game, Dictionary<string, int> Items)> players) => new(
        Confirmed: players.Sum(player => player.Game.Told(EarningGame.Confirmed).Count()),
        Lost: players.Sum(player => player.Game.Told(EarningGame.Sent).Except(player.Items.Keys).Count()),
        Doubled: players.Sum(player => player.Items.Values.Count(count => count > 1)),
        Refusals: players.Sum(player => player.Game.Told(EarningGame.Failed).Count(code => code != "0")));
}
