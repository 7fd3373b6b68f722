using System.Text;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Collects the log lines of a fight, so that two runs can be compared.</summary>
public static class BattleLogger
{
    private static List<string>? _currentSample;

    /// <summary>While true, lines are not written to the game's log.</summary>
    public static bool SkipLogs { get; private set; }

    public static void Log(string text)
    {
        _currentSample?.Add(text);
        if (!SkipLogs)
            Enginekit.Log.Info("[Battle]" + text);
    }

    public static void BeginSample(bool realBattle)
    {
        _currentSample = [];
        SkipLogs = !realBattle;
    }

    /// <summary>The lines since <see cref="BeginSample"/>.</summary>
    public static List<string>? EndSample()
    {
        var sample = _currentSample;
        _currentSample = null;
        SkipLogs = false;
        return sample;
    }

    /// <summary>Logs equal lines with "+" and different ones with "-", up to the length of the shorter list.</summary>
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
