using System.Text.Json.Nodes;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds words in the steps of lessons that the game would pass over in silence, and steps that nothing ends.</summary>
internal sealed class LessonSteps : IContentCheck
{
    private static readonly string[] _ofStep = ["Actions", "EndTrigger", "CheckPoint"];
    private static readonly string[] _ofAction = ["Type", "Attributes"];

    public void Run(ContentSet content, Report report)
    {
        foreach (var steps in content.Table("Tutorial").Rows.Select(row => row.Cell("steps")).Where(cell => CellForms.IsJson(cell.Text)))
        {
            foreach (var step in List(JsonNode.Parse(steps.Text)))
            {
                CheckWords(step, _ofStep, steps, report);
                if (!step.ContainsKey("EndTrigger"))
                    report.Error(steps, "a step has no EndTrigger");
                foreach (var action in List(step["Actions"]))
                    CheckWords(action, _ofAction, steps, report);
            }
        }
    }

    private static IEnumerable<JsonObject> List(JsonNode? node) => (node as JsonArray ?? []).OfType<JsonObject>();

    private static void CheckWords(JsonObject of, string[] known, Cell steps, Report report)
    {
        foreach (var word in of.Select(member => member.Key).Except(known))
            report.Error(steps, $"steps know no \"{word}\"{Words.DidYouMean(word, known)}");
    }
}
