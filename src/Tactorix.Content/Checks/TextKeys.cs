/*
 * Looks up English texts for two kinds of keys: those in marked cells, and those that the text
 * families expand to.
 */
using Tactorix.Content.Reporting;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds rows whose English texts are missing.</summary>
internal sealed class TextKeys : ICellCheck
{
    public void Run(ContentSet content, Report report)
    {
        var english = content.Texts.English;
        foreach (var (cell, _) in content.CellsMarked<TextKeyAttribute>())
        {
            // Empty cells pass; only the part before the first "?" is looked up.
            if (cell.Text.Length > 0 && !english.Has(cell.Text.Split('?')[0]))
                report.Error(cell, $"no English text {cell.Text}");
        }

        foreach (var (key, place) in content.TextFamilies.Expand(content).Where(asked => !english.Has(asked.Key)))
            report.Error(place, $"no English text {key}");
    }
}
