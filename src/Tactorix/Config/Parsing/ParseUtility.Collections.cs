/*
 * Splits the text of a cell at a separator and converts the pieces into a list or set of strings,
 * numbers or enum values. Typed methods share one path: Pieces cuts the text, Convert passes each
 * piece to a reader and reports what it can't read, and Fill puts the results into the collection
 * that the caller gets. Lists and sets differ just in the collection handed to Fill.
 */
namespace Tactorix.Config.Parsing;

/// <summary>
/// Lists and sets in one cell. Empty pieces are dropped, bad ones are reported and left out; blanks belong to their piece.
/// </summary>
public static partial class ParseUtility
{
    public static List<string> ParseToList(string str, char elemSeparator) => [.. Pieces(str, elemSeparator)];

    public static HashSetExt<string> ParseToSet(string str, char elemSeparator) =>
        Fill(new HashSetExt<string>(), Pieces(str, elemSeparator));

    /// <summary>Lists within a list, as in "1:2;3".</summary>
    public static List<List<string>> ParseToMoreList(string str, char elemSeparator, char listSeparator) =>
        [.. Pieces(str, listSeparator).Select(piece => ParseToList(piece, elemSeparator))];

    public static List<int> ParseToListInt(string str, char elemSeparator) => Fill(new List<int>(), Ints(str, elemSeparator));

    public static HashSetExt<int> ParseToSetInt(string str, char elemSeparator) => Fill(new HashSetExt<int>(), Ints(str, elemSeparator));

    /// <summary>
    /// The text is split before any number is read, so with ',' as separator "1,5" gives 1 and 5,
    /// not one and a half.
    /// </summary>
    public static List<float> ParseToListFloat(string str, char elemSeparator) => Fill(new List<float>(), Floats(str, elemSeparator));

    public static HashSetExt<float> ParseToSetFloat(string str, char elemSeparator) =>
        Fill(new HashSetExt<float>(), Floats(str, elemSeparator));

    public static List<T> ParseToListEnum<T>(string str, char elemSeparator) where T : struct, Enum =>
        Fill(new List<T>(), Enums<T>(str, elemSeparator));

    public static HashSetExt<T> ParseToSetEnum<T>(string str, char elemSeparator) where T : struct, Enum =>
        Fill(new HashSetExt<T>(), Enums<T>(str, elemSeparator));

    private static IEnumerable<int> Ints(string str, char separator) => Convert<int>(str, separator, TryInteger, "int");

    private static IEnumerable<float> Floats(string str, char separator) => Convert<float>(str, separator, TryNumber, "float");

    private static IEnumerable<T> Enums<T>(string str, char separator) where T : struct, Enum =>
        Convert<T>(str, separator, TryEnum, typeof(T).Name);

    /// <summary>
    /// "1;;2" gives two pieces and an empty text none. Text of blanks only is still a piece, as
    /// nothing is trimmed.
    /// </summary>
    private static string[] Pieces(string str, char separator) => str.Split(separator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Runs lazily: pieces are converted and reported while Fill enumerates, so a second
    /// enumeration would report again. "1;x;3" gives 1 and 3 with one report. Since later values
    /// move up, positions in the result needn't match those in the cell.
    /// </summary>
    private static IEnumerable<T> Convert<T>(string str, char separator, Reader<T> reader, string typeName)
    {
        foreach (var piece in Pieces(str, separator))
            if (reader(piece, out var value))
                yield return value;
            else
                Report($"Cannot parse '{piece}' to {typeName}!");
    }

    /// <summary>
    /// Returns the collection it was given, in its concrete type, so that callers can create and
    /// fill it in one expression. How a duplicate is treated is up to the collection's own Add.
    /// </summary>
    private static TCollection Fill<TCollection, T>(TCollection collection, IEnumerable<T> values) where TCollection : ICollection<T>
    {
        foreach (var value in values)
            collection.Add(value);
        return collection;
    }
}
