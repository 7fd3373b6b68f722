namespace Tactorix.Battle.Simulation.Skills;

/// <summary>
/// Keeps skills that set each other off from running for ever: two units whose thorns answer thorns, a skill that
/// gives itself. Far above what sound skills do in a fight.
/// </summary>
public sealed class SkillBudget
{
    private const int MaxUses = 20_000;
    private const int MaxDepth = 32;

    private int _uses;
    private int _depth;

    public void Reset() => _uses = _depth = 0;

    /// <summary>Whether one more skill may go off now. If so, <see cref="Leave"/> must follow.</summary>
    public bool TryEnter(string skillName)
    {
        if (_depth >= MaxDepth)
            return false;
        if (_uses >= MaxUses)
            return false;
        if (++_uses == MaxUses)
            Log.Error($"Skills have gone off {MaxUses} times in one fight, the last one {skillName}: from now on they rest");
        _depth++;
        return true;
    }

    public void Leave() => _depth--;
}
