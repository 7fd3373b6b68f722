/*
 * Takes the cells of columns marked with OneOfAttribute and compares their entries with the words
 * of the mark, exactly and one by one, so a single cell can give several errors.
 */
using Tactorix.Content.Reporting;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds words that their column doesn't know.</summary>
internal sealed class KnownWords : ICellCheck
{
    public void Run(ContentSet content, Report report)
    {
        foreach (var (cell, mark) in content.CellsMarked<OneOfAttribute>())
        {
            foreach (var word in cell.Entries.Where(word => !mark.Words.Contains(word)))
                report.Error(cell, $"no word \"{word}\"{(Words.DidYouMean(word, mark.Words) is { Length: > 0 } close ? close : ".")} It is one of: {string.Join(", ", mark.Words)}");
        }
    }
}
