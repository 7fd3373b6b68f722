using Tactorix.Tools;
using Tactorix.Tools.Monkeys;

namespace Benchmarks.Game;

public sealed class MonkeySuite : Suite
{
    private const int ActionsOfASeed = 10_000;

    public override void Run()
    {
        var reached = new SortedSet<string>();
        foreach (var (days, seeds) in ((int?, int)[])[(null, 6), (10, 7), (120, 7)])
        {
            var failures = Enumerable.Range(1, seeds).Count(seed => QuietCommand.Run("", _ => reached.UnionWith(MonkeyCommand.Play(ActionsOfASeed, seed, days))) != 0);
            Report($"{seeds * ActionsOfASeed} actions, {(days == null ? "a newcomer" : $"a player of {days} days")}", failures, "failures", 0);
        }
        Console.WriteLine($"Reached: {string.Join(", ", reached)}");
    }
}
