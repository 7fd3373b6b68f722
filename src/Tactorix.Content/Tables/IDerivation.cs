namespace Tactorix.Content.Tables;

/// <summary>
/// Generates the many rows of a table from a few records. A class that implements this is found and
/// used by itself; it needs a constructor without parameters.
/// </summary>
public interface IDerivation
{
    /// <summary>The tables that it gives rows to.</summary>
    IEnumerable<string> Tables { get; }

    /// <summary>All rows of the table in order. What is written by hand wins over what is derived, column by column.</summary>
    IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources);
}
