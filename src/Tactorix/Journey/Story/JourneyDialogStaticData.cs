namespace Tactorix.Journey.Story;

public enum Side
{
    Left = 0,
    Right = 1,
}

/// <summary>What a character acts out while it speaks.</summary>
public enum ECharacterAnimationType
{
    /// <summary>The figure doesn't move.</summary>
    None = 0,
    Idle = 1,
    Angry = 2,
    Sad = 3,
    Smile = 4,
    Amaze = 5,
    Gloomy = 6,
    Point = 7,
}

/// <summary>A character in one step. Records that differ only in their position are the same character.</summary>
/// <param name="AnimationName">The name of its figure.</param>
/// <param name="PositionIndex">Its place in its side's list, from 0.</param>
public sealed record JourneyDialogCharacterStaticData(Side Side, string AnimationName, int PositionIndex)
{
    public bool Equals(JourneyDialogCharacterStaticData? other) =>
        other != null && Side == other.Side && AnimationName == other.AnimationName;

    public override int GetHashCode() => HashCode.Combine(Side, AnimationName);
}

/// <summary>One speech bubble, and who is on the stage meanwhile.</summary>
public sealed record JourneyDialogStepStaticData
{
    public required int StepNum { get; init; }

    /// <summary>The speaker: one of the records of the two lists.</summary>
    public required JourneyDialogCharacterStaticData CurrentCharacter { get; init; }

    public required IReadOnlyList<JourneyDialogCharacterStaticData> LeftCharacters { get; init; }

    public required IReadOnlyList<JourneyDialogCharacterStaticData> RightCharacters { get; init; }

    public required ECharacterAnimationType AnimationType { get; init; }

    public required string TitleKey { get; init; }

    public required string MessageKey { get; init; }

    public string GetRawDataSting() => $"step: {StepNum}, anim: {AnimationType}, title: {TitleKey}, message: {MessageKey}";
}

/// <summary>A dialog of the story. Its steps keep the order of their rows.</summary>
public sealed class JourneyDialogStaticData(int id)
{
    private readonly List<JourneyDialogStepStaticData> _dialogSteps = [];

    public int Id => id;

    public int StepCount => _dialogSteps.Count;

    /// <param name="index">From 0.</param>
    public JourneyDialogStepStaticData GetStep(int index) => index >= 0 && index < StepCount
        ? _dialogSteps[index]
        : throw new ArgumentOutOfRangeException(nameof(index), $"GetStep. stepNum should be within range: 0 to {StepCount}");

    internal void AddStep(JourneyDialogStepStaticData step) => _dialogSteps.Add(step);
}
