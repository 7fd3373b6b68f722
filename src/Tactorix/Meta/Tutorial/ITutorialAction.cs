using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tactorix.Meta.Tutorial;

/// <summary>
/// Something that a tutorial step does to the game for as long as it lasts. An action is made once, when the tables load, and runs
/// each time its step does. <see cref="Actions.TutorialAction"/> is the usual base.
/// </summary>
public interface ITutorialAction
{
    /// <summary>Whether it goes on when the next step has the same action.</summary>
    bool IsProlongedAction { get; }

    void Execute();

    /// <summary>Undoes it.</summary>
    void Dispose();

    /// <summary>The record from which an equal action can be made.</summary>
    TutorialActionData CreateActionData();
}

/// <summary>An action as the tables write it.</summary>
public sealed class TutorialActionData
{
    public TutorialActionType Type { get; set; }

    /// <summary>An object whose members depend on the type; nothing for types that need none.</summary>
    public JsonElement Attributes { get; set; }

    [JsonIgnore]
    public string AttributesJson => Attributes.ValueKind == JsonValueKind.Undefined ? "" : Attributes.GetRawText();
}

public interface ITutorialActionFabric
{
    ITutorialAction CreateAction(TutorialActionData data);
}

/// <summary>A condition on the values that come with a tutorial's start trigger.</summary>
public interface ITutorialCondition
{
    bool CheckParameters(IReadOnlyDictionary<string, string> parameters);
}

public interface ITriggerConditionFactory
{
    /// <summary>None for an empty text.</summary>
    List<ITutorialCondition> CreateListOfConditions(string fullCondition);
}
