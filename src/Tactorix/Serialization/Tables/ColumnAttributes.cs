namespace Tactorix.Serialization.Tables;

/// <summary>Names a configuration table that is stored in this layout: one list per column, row i being element i of each.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class TableAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The columns that identify a row, separated by blanks; null is the first column.</summary>
    public string? Key { get; init; }

    /// <summary>Whether only tools read the table: the content has none of it.</summary>
    public bool IsForTools { get; init; }
}

/// <summary>
/// Tells the content compiler what a column's cells, or the entries of their lists, hold. Without it they are plain text that may be empty.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CellAttribute(CellForm form = CellForm.Text) : Attribute
{
    public CellForm Form => form;

    /// <summary>The separator, when a cell holds a list.</summary>
    public char List { get; init; }

    /// <summary>Whether every row must give the cell.</summary>
    public bool Required { get; init; }

    /// <summary>What is written when a row leaves the cell out.</summary>
    public string Default { get; init; } = "";
}

/// <summary>The cell, or each entry of its list, is the key of a row of another table. Empty cells refer to nothing.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefersToAttribute(string table) : Attribute
{
    public string Table => table;

    /// <summary>Entries that need no row. "*" matches any characters.</summary>
    public string Except { get; set; } = "";
}

/// <summary>The cell, or each entry of its list, is one of these words, written as they stand here.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OneOfAttribute : Attribute
{
    /// <param name="words">With blanks between them.</param>
    public OneOfAttribute(string words) => Words = words.Split(' ');

    /// <param name="words">An enumeration, for its names.</param>
    public OneOfAttribute(Type words) => Words = Enum.GetNames(words);

    public string[] Words { get; }
}

/// <summary>The cell is the key of a localised text.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>The cell, or each entry of its list, names a sprite of the atlases that come with the game.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteNameAttribute : Attribute;

/// <summary>The cell, or each entry of its list, names a package: a figure, an arena, an effect or a sound.</summary>
/// <param name="beginning">How the package's name begins, if the cell leaves that out.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PackageNameAttribute(string beginning = "") : Attribute
{
    public string Beginning => beginning;
}
