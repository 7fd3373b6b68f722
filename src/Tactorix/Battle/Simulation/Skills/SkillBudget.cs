namespace Tactorix.Battle.Simulation.Skills;

/// <summary>
/// Keeps a fight going whatever its skills say. Skills that set each other off could run for ever: two units whose thorns
/// answer thorns, a skill that gives itself. The limits lie far above what sound skills need, and a skill that fails rests
/// for the remainder of the fight.
/// </summary>
public sealed class SkillBudget
{
    /// <summary>What a unit or token can hold; more are not added.</summary>
    public const int MaxSkillsOfUnit = 100;

    /// <summary>What lies on a board; the oldest makes room.</summary>
    public const int MaxTokens = 200;

    private const int MaxPeriodicEffects = 500;
    private const int MaxUses = 20_000;
    private const int MaxDepth = 32;

    private readonly HashSet<string> _failed = [];
    private int _uses;
    private int _depth;
    private int _periodicEffects;

    /// <summary>Call it when a fight begins.</summary>
    public void Reset()
    {
        _uses = _depth = _periodicEffects = 0;
        _failed.Clear();
    }

    /// <summary>Whether the skill may go off, or act once it has. If so, <see cref="Leave"/> must follow.</summary>
    public bool TryEnter(string skillName)
    {
        if (_depth >= MaxDepth || _uses >= MaxUses || HasFailed(skillName))
            return false;
        if (++_uses == MaxUses)
            Log.Warning($"Skills have gone off {MaxUses} times in one fight, the last one {skillName}: from now on they rest");
        _depth++;
        return true;
    }

    public void Leave() => _depth--;

    /// <summary>Whether one more effect over time may begin; tell with <see cref="EndPeriodicEffect"/> when it ends.</summary>
    public bool TryBeginPeriodicEffect()
    {
        if (_periodicEffects == MaxPeriodicEffects)
            return false;
        _periodicEffects++;
        return true;
    }

    public void EndPeriodicEffect() => _periodicEffects--;

    public bool HasFailed(string skillName) => _failed.Count > 0 && _failed.Contains(skillName);

    /// <summary>Logs the first error of a skill.</summary>
    public void Report(string skillName, Exception e)
    {
        if (_failed.Add(skillName))
            SkillErrors.Report(skillName, e);
    }
}
