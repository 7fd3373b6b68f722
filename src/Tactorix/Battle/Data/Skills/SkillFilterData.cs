namespace Tactorix.Battle.Data.Skills;

/// <summary>The steps that choose a skill's targets, in the order in which they run.</summary>
public sealed class SkillFilterData(string cell)
{
    public IReadOnlyList<string> filterParams { get; } = cell.Length == 0 ? [] : cell.Split(';');
}
