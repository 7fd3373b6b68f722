using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tactorix.Content.Tables;
using Tactorix.Foundation.Util;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Actions;

namespace Tactorix.Content.Checks;

/// <summary>A lesson of the table "Tutorial" as the game understands it.</summary>
internal sealed class Lesson(Row row, IReadOnlyList<LessonStep> steps)
{
    public Row Row => row;

    public Cell Cell => row.Cell("steps");

    public IReadOnlyList<LessonStep> Steps => steps;

    /// <summary>Those whose steps can be read at all.</summary>
    public static IEnumerable<Lesson> All(Table table) =>
        table.Rows
            .Where(row => CellForms.IsJson(row["steps"]))
            .Select(row => new Lesson(row, [.. List(JsonNode.Parse(row["steps"])).Select(LessonStep.Read)]));

    internal static IEnumerable<JsonObject> List(JsonNode? node) => (node as JsonArray ?? []).OfType<JsonObject>();
}

internal sealed record LessonStep(JsonObject Source, string? EndTrigger, bool IsCheckpoint, IReadOnlyList<LessonAction> Actions)
{
    public static LessonStep Read(JsonObject step) => new(
        step, step["EndTrigger"]?.ToString(), step["CheckPoint"]?.ToString() == "true",
        [.. Lesson.List(step["Actions"]).Select(LessonAction.Read)]);
}

/// <param name="Record">Its settings; null when it has none.</param>
/// <param name="Fault">Why the game can't make it.</param>
internal sealed record LessonAction(JsonObject Source, TutorialActionType Type, object? Record, string? Fault)
{
    // Actions only keep what they are given until they run.
    private static readonly TutorialActionFabric _fabric = new(null!, null!, null!, null!, null!, null!, null!);

    /// <summary>The values of all settings, also those inside others, by their names.</summary>
    public IEnumerable<(string Name, object Value)> Values => Record == null ? [] : ValuesOf(Record);

    public static LessonAction Read(JsonObject action)
    {
        try
        {
            var data = action.Deserialize<TutorialActionData>(MyUtil.JsonDeserializeSettings)!;
            return new(action, data.Type, ((TutorialAction)_fabric.CreateAction(data)).Record, null);
        }
        catch (Exception error)
        {
            return new(action, default, null, error.Message.Split('\n')[0]);
        }
    }

    /// <summary>The words that the settings may have; letter case doesn't count.</summary>
    public static IEnumerable<string> WordsOf(object record) => MembersOf(record).Select(member => member.Name);

    private static IEnumerable<(string, object)> ValuesOf(object record)
    {
        foreach (var member in MembersOf(record))
        {
            if ((member is FieldInfo field ? field.GetValue(record) : ((PropertyInfo)member).GetValue(record)) is not { } value)
                continue;
            yield return (member.Name, value);
            if (value.GetType() is { IsClass: true, Namespace: "Tactorix.Meta.Tutorial.Actions" })
                foreach (var inner in ValuesOf(value))
                    yield return inner;
        }
    }

    private static IEnumerable<MemberInfo> MembersOf(object record) =>
        record.GetType()
            .GetMembers(BindingFlags.Public | BindingFlags.Instance)
            .Where(member => member is FieldInfo or PropertyInfo { CanWrite: true });
}
