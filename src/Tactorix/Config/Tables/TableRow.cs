namespace Tactorix.Config.Tables;

/// <summary>The table row that is being read, for reports about its cells.</summary>
internal static class TableRow
{
    // Reading a row may cause another table to be read.
    private static readonly Stack<(XMLHandler Reader, int Row, string Key)> Reading = new();

    /// <summary>" (Monsters, row 12 '13')"; empty while no row is read.</summary>
    public static string Place =>
        Reading.TryPeek(out var at) ? $" ({at.Reader.Config_Name}, row {at.Row + 1} '{at.Key}')" : "";

    public static void Enter(XMLHandler reader, int row, string key) => Reading.Push((reader, row, key));

    public static void Leave() => Reading.Pop();
}
