using System.Collections;

namespace Tactorix.Meta.Quests.Modulations;

/// <summary>A quest's filters. Enumerates their kinds in the order in which they were first named.</summary>
public interface IModulationData : IEnumerable<QuestModulation>
{
    int Count { get; }

    /// <summary>Whether the row names a filter that doesn't exist. Nothing fits then.</summary>
    bool HasUnknownFilter { get; }

    bool Contains(QuestModulation type);

    /// <summary>The accepted values; throws for a kind that is absent.</summary>
    IReadOnlyList<string> GetValues(QuestModulation type);
}

public sealed class ModulationStaticData : IModulationData
{
    private readonly OrderedDictionary<QuestModulation, List<string>> _values = [];

    public int Count => _values.Count;

    public bool HasUnknownFilter { get; init; }

    public void Add(QuestModulation type, string value)
    {
        _values.TryAdd(type, []);
        _values[type].Add(value);
    }

    public void AddRange(QuestModulation type, IEnumerable<string> values)
    {
        foreach (var value in values)
            Add(type, value);
    }

    public bool Contains(QuestModulation type) => _values.ContainsKey(type);

    public IReadOnlyList<string> GetValues(QuestModulation type) => _values[type];

    public IEnumerator<QuestModulation> GetEnumerator() => _values.Keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
