using System.Collections;

namespace Tactorix.Meta.Quests.Modulations;

/// <summary>Decides whether the objects of a signal fit a quest: every kind of filter must pass, by any of its values.</summary>
public sealed class ModulationHandler(string? modulations, string? modulationValues) : IEnumerable<QuestModulation>
{
    private readonly IModulationData _modulations = QuestUtils.ParseModulationStrings(modulations, modulationValues);

    public bool ObjectFitsModulation(object?[]? objs) =>
        !_modulations.HasUnknownFilter
        && _modulations.All(kind => _modulations.GetValues(kind).Any(value => ModulationFitChecks.Fits(kind, objs ?? [], value)));

    public bool CustomCheckFitsModulation(QuestModulation modulationType, Func<string, bool>? func) =>
        func != null && TryGetModulationValue(modulationType, out var values) && values.Any(func);

    public bool HasModulationOfType(QuestModulation modulationToFind) => _modulations.Contains(modulationToFind);

    public bool HasAnyModulations() => _modulations.Count > 0;

    public bool TryGetModulationValue(QuestModulation modulationType, out IReadOnlyList<string> modValues)
    {
        modValues = GetValues(modulationType);
        return HasModulationOfType(modulationType);
    }

    /// <summary>The accepted values of a kind; none when it is absent.</summary>
    public IReadOnlyList<string> GetValues(QuestModulation kind) => HasModulationOfType(kind) ? _modulations.GetValues(kind) : [];

    public string? FirstValue(QuestModulation kind) => GetValues(kind) is [var first, ..] ? first : null;

    /// <summary>The same kinds with the same values, in any order.</summary>
    public override bool Equals(object? obj) =>
        obj is ModulationHandler other && other._modulations.Count == _modulations.Count
        && other.All(kind => GetValues(kind).Count == other.GetValues(kind).Count && GetValues(kind).All(other.GetValues(kind).Contains));

    public override int GetHashCode() => _modulations.Count;

    public IEnumerator<QuestModulation> GetEnumerator() => _modulations.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
