using System.Text;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Keeps the lines of one fight, so that two runs of it can be compared.</summary>
public static class BattleLogger
{
    private static List<string>? _currentSample;

    /// <summary>While set, lines stay out of the game's log.</summary>
    public static bool SkipLogs { get; private set; }

    public static void Log(string text)
    {
        _currentSample?.Add(text);
        if (!SkipLogs)
            Enginekit.Log.Info("[Battle]" + text);
    }

    public static void BeginSample(bool realBattle) => (_currentSample, SkipLogs) = ([], !realBattle);

    /// <summary>The lines since <see cref="BeginSample"/>.</summary>
    public static List<string>? EndSample()
    {
        var sample = _currentSample;
        _currentSample = null;
        SkipLogs = false;
        return sample;
    }

    /// <summary>Logs the lines that both have with "+", and those that differ with "-", as far as the shorter one goes.</summary>
    public static void CompareLogs(List<string>? logs1, List<string>? logs2)
    {
        if (logs1 is not { Count: > 0 } || logs2 is not { Count: > 0 })
            return;
        var text = new StringBuilder();
        foreach (var (i, (first, second)) in logs1.Zip(logs2).Index())
            text.Append(first == second ? $"[{i}] + {first} \n" : $"[{i}] - {first} \n[{i}] - {second} \n");
        Enginekit.Log.Info(text.ToString());
    }
}
