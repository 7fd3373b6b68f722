using Tactorix.Config.Unlocks;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Config.Tutorials;

/// <summary>One tutorial: what starts it and the steps it goes through.</summary>
public interface ITutorialData
{
    string Id { get; }
    bool IsUnlocked { get; }
    IReadOnlyList<ITutorialStepData> Steps { get; }
    List<ITutorialCondition> Conditions { get; set; }
    string StartTrigger { get; }

    /// <summary>A chest; may be empty.</summary>
    string RewardId { get; }
    bool IsRepeatable { get; }

    /// <summary>Whether its end completes the whole tutorial.</summary>
    bool IsFinal { get; }
}

public sealed class TutorialData : ITutorialData
{
    public required string Id { get; init; }
    public required IReadOnlyList<ITutorialStepData> Steps { get; init; }
    public required List<ITutorialCondition> Conditions { get; set; }
    public required string StartTrigger { get; init; }
    public required string RewardId { get; init; }
    public required bool IsRepeatable { get; init; }
    public required bool IsFinal { get; init; }
    public required BinaryUnlock Unlock { private get; init; }

    public bool IsUnlocked => Unlock.IsUnlocked();
}
