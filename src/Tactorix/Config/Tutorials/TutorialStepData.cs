using Tactorix.Meta.Tutorial;

namespace Tactorix.Config.Tutorials;

/// <summary>What happens until the player has done something.</summary>
public interface ITutorialStepData
{
    List<ITutorialAction> Actions { get; }

    /// <summary>Whether these triggers, all since the step began, end it.</summary>
    bool IsEndTriggerSatisfied(IReadOnlyList<string> triggers);

    /// <summary>Whether the player goes on from here after a restart.</summary>
    bool CheckPoint { get; }

    /// <summary>One trigger, or several joined by "&amp;" (all) or "|" (any). Letter case does not count.</summary>
    string EndTrigger { get; }
}

public sealed class TutorialStepData(string endTrigger, bool checkPoint, List<ITutorialAction> tutorialActions) : ITutorialStepData
{
    private readonly bool _needsAll = endTrigger.Contains('&');

    // A text with both signs is split at "|" and needs every part.
    private readonly string[] _endTriggers = endTrigger.Contains('|') ? endTrigger.Replace(" ", "").Split('|')
        : endTrigger.Contains('&') ? endTrigger.Replace(" ", "").Split('&')
        : [endTrigger];

    public List<ITutorialAction> Actions { get; set; } = tutorialActions;

    public bool CheckPoint { get; set; } = checkPoint;

    public string EndTrigger => endTrigger;

    public bool IsEndTriggerSatisfied(IReadOnlyList<string> triggers)
    {
        bool Came(string trigger) => triggers.Contains(trigger, StringComparer.InvariantCultureIgnoreCase);
        return _needsAll ? _endTriggers.All(Came) : _endTriggers.Any(Came);
    }
}
