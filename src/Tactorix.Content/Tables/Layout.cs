using System.Reflection;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Tables;

/// <summary>One column of a table, as its record class describes it.</summary>
public sealed class Column(FieldInfo member, int index)
{
    private readonly CellAttribute _cell = member.GetCustomAttribute<CellAttribute>() ?? new CellAttribute();

    public string Name => member.Name;

    public int Index => index;

    public CellForm Form => _cell.Form;

    /// <summary>The separator when a cell holds a list, else '\0'.</summary>
    public char Separator => _cell.List;

    public bool IsRequired => _cell.Required;

    public string Default => _cell.Default;

    /// <summary>The ids of "IdleRewards" are stored as numbers, everything else as text.</summary>
    public bool IsStoredAsNumber => member.FieldType == typeof(List<int>);

    public T? Mark<T>()
        where T : Attribute => member.GetCustomAttribute<T>();
}

/// <summary>The columns of a configuration table in the order in which they are stored.</summary>
public sealed class Layout
{
    private readonly Dictionary<string, Column> _byName;

    private Layout(TableAttribute table, Type record)
    {
        Table = table.Name;
        Record = record;
        Columns = [.. record.GetFields().Select((member, i) => new Column(member, i))];
        _byName = Columns.ToDictionary(column => column.Name);
        Key = table.Key is { } key ? [.. key.Split(' ').Select(name => _byName[name])] : [Columns[0]];
    }

    /// <summary>Every table that the game knows, by name.</summary>
    public static IReadOnlyDictionary<string, Layout> All { get; } = (
        from record in typeof(TableAttribute).Assembly.GetTypes()
        from table in record.GetCustomAttributes<TableAttribute>()
        where !table.IsForTools
        orderby table.Name
        select new Layout(table, record)).ToDictionary(layout => layout.Table);

    public string Table { get; }

    public Type Record { get; }

    public IReadOnlyList<Column> Columns { get; }

    /// <summary>The columns that identify a row.</summary>
    public IReadOnlyList<Column> Key { get; }

    public Column? Find(string column) => _byName.GetValueOrDefault(column);
}
