namespace Tactorix.Content.Tables;

/// <summary>
/// Turns the few records that somebody wants to write into the many rows of a table. A class that implements this is found and
/// used by itself; it needs a constructor without parameters.
/// </summary>
public interface IDerivation
{
    /// <summary>The tables that it gives rows to.</summary>
    IEnumerable<string> Tables { get; }

    /// <summary>All rows of the table in order. What is written by hand wins over what is derived, column by column.</summary>
    IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources);
}
