/*
 * Yields a copy of each step template for each trophy, then the written records.
 */
using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Gives every trophy the same two tracks, those of "_trophy_steps.yaml".</summary>
internal sealed class Trophies : IDerivation
{
    private const string Source = "_trophy_steps.yaml";

    public IEnumerable<string> Tables => ["TrophiesSteps"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var steps = sources.List(sources.Input("trophy_steps").Find("steps")).ToList();
        foreach (var trophy in sources.RecordsOf("Trophies"))
        {
            foreach (var (index, template) in steps.Index())
            {
                // Without the copy, the first trophy's id would stay in the template, and Derive
                // would keep it for all later trophies.
                var step = template.Copy();
                // Trophy 3 gets 301, 302 and so on. Each trophy has room for 100 steps; one more
                // would take the next trophy's first id.
                step.Derive("id", ((trophy.Number("id") * 100) + index + 1).ToString(CultureInfo.InvariantCulture), Source);
                step.Derive("trophy_id", trophy["id"], Source);
                yield return step;
            }
        }
        foreach (var record in written)
            yield return record;
    }
}
