/*
 * Turns a skill's modifier text into the object that decides how often the skill acts. Variables
 * are filled in first, then fixed words are matched exactly, and text containing CHAIN goes to
 * CreateChain, which uses a FilterFactory for the part in brackets. Text it cannot interpret
 * throws.
 */
using System.Globalization;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Filters;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Parses a skill's modifier: empty, TOKEN, NO_REPEAT, or a chain such as CHAIN:3(ENEMIES;MOST_NEAR).</summary>
internal sealed class PerformModifierFactory
{
    public IPerformModifier CreatePerformModifier(
        IFieldController fieldController,
        IReadOnlyDictionary<string, string> parameters,
        string signature,
        IFieldElement fieldElement,
        IRandomProvider randomProvider)
    {
        var text = signature.Trim();
        // Fills the whole text at once, including a chain's count and filters, which is why
        // CreateChain passes null as parameters.
        text = SkillPlaceholders.Fill(text, SkillPlaceholders.Find(text), parameters);
        return text switch
        {
            "" => DefaultPerformModifier.Instance,
            "TOKEN" => new TokenPerformModifier(fieldElement, fieldController),
            "NO_REPEAT" => new NoRepeatPerformModifier(fieldController),
            _ when text.Contains("CHAIN") => CreateChain(text, fieldController, fieldElement, randomProvider),
            _ => throw new NotSupportedException($"Modifier {text} not supported!"),
        };
    }

    private static ChainPerformModifier CreateChain(string text, IFieldController controller, IFieldElement element, IRandomProvider random)
    {
        // CHAIN:3(ENEMIES;MOST_NEAR) splits at the bracket into the head CHAIN and 3 and the
        // filters ENEMIES and MOST_NEAR.
        var open = text.IndexOf('(');
        if (open < 0)
            throw new ArgumentException($"No filter for modifier {text}");
        var head = text[..open].Split(':');
        if (head.Length != 2)
            throw new ArgumentException($"Failed to parse chain signature {text[..open]}");
        var isRepeating = head[0] switch
        {
            "CHAIN" => false,
            "CHAIN_REP" => true,
            _ => throw new NotSupportedException($"Chain modifier {text} not supported!"),
        };
        var filters = MyUtil.StringToStringList(text[(open + 1)..].TrimEnd(')'), ';');
        // With no inner filter, the sequence narrows the targets the skill has already chosen
        // instead of starting from the whole board. It is null when the brackets yield no filter
        // texts.
        var filter = new FilterFactory().BuildFilterSequence(filters, null, controller, element, random, null)
            ?? throw new ArgumentException($"No filter for modifier {text}");
        // A count that is not a whole number throws here.
        return new(controller, filter, int.Parse(head[1], CultureInfo.InvariantCulture), isRepeating);
    }
}
