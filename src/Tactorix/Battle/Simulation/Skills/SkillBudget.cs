namespace Tactorix.Battle.Simulation.Skills;

/// <summary>
/// Limits what skills can do in a fight. Skills that trigger each other could run forever, such as two units that return
/// damage, or a skill that adds itself. The limits are far above what normal skills need. A skill that throws is disabled
/// for the rest of the fight.
/// </summary>
public sealed class SkillBudget
{
    /// <summary>Skills per unit or token; more are not added.</summary>
    public const int MaxSkillsOfUnit = 100;

    /// <summary>Tokens per board; a new one replaces the oldest.</summary>
    public const int MaxTokens = 200;

    private const int MaxPeriodicEffects = 500;
    private const int MaxUses = 20_000;
    private const int MaxDepth = 32;

    private readonly HashSet<string> _failed = [];
    private int _uses;
    private int _depth;
    private int _periodicEffects;

    /// <summary>Must be called when a fight begins.</summary>
    public void Reset()
    {
        _uses = _depth = _periodicEffects = 0;
        _failed.Clear();
    }

    /// <summary>Whether the skill may run its next stage. If true, <see cref="Leave"/> must follow.</summary>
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

    /// <summary>Whether one more periodic effect may begin. If true, <see cref="EndPeriodicEffect"/> must follow when it ends.</summary>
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
