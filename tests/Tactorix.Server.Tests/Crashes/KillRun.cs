namespace Tactorix.Server.Tests.Crashes;

/// <summary>Kills the server again and again while players earn coins, and counts what is wrong afterwards.</summary>
public static class KillRun
{
    private const int Clients = 5;
    private const int StartCoins = 500;
    private const int LongestLife = 100; // requests

    public sealed record Outcome(int Coins, int Lost, int Doubled);

    public static async Task<Outcome> Run(string contentFolder, int kills, int seed)
    {
        var (folder, chance, isOver) = (Directory.CreateTempSubdirectory("tactorix-kills").FullName, new Random(seed), false);
        var clients = Enumerable.Range(0, Clients).Select(i => new SturdyClient($"AND{i}")).ToList();
        var (left, end, back) = (0, new TaskCompletionSource(), new TaskCompletionSource<Uri>(TaskCreationOptions.RunContinuationsAsynchronously));
        clients.ForEach(client => client.Server = back.Task);
        clients.ForEach(client => client.Asking += () =>
        {
            if (Interlocked.Decrement(ref left) == 0)
                end.SetResult();
        });
        try
        {
            var work = clients.Select((client, i) => Task.Run(() => client.Work(() => isOver, new(seed + i)))).ToList();
            for (var i = 0; i < kills; i++)
            {
                using var server = await ServerProcess.Start(folder, contentFolder);
                (left, end) = (1 + chance.Next(LongestLife), new(TaskCreationOptions.RunContinuationsAsynchronously));
                Open(server);
                await end.Task;
                back = new(TaskCreationOptions.RunContinuationsAsynchronously);
                clients.ForEach(client => client.Server = back.Task);
                server.Kill();
            }
            using var last = await ServerProcess.Start(folder, contentFolder);
            isOver = true;
            Open(last);
            await Task.WhenAll(work);
            var differences = new List<int>();
            foreach (var client in clients)
                differences.Add((await client.Look()).Coins - StartCoins - client.Coins);
            return new(clients.Sum(client => client.Coins), -differences.Where(difference => difference < 0).Sum(), differences.Where(difference => difference > 0).Sum());
        }
        finally
        {
            clients.ForEach(client => client.Dispose());
            Directory.Delete(folder, true);
        }

        void Open(ServerProcess server)
        {
            back.SetResult(server.Address);
        }
    }
}
