/*
 * Builds collections by reflection for types known only at run time. ItemType and MapTypes tell
 * from the generic interfaces what a type holds; MakeList and MakeMap then create it through Make.
 * A map has an item type too, its pair of key and value, so MapTypes must be asked first where
 * both can occur.
 */
using System.Collections;
using System.Reflection;

namespace Enginekit;

/// <summary>Makes the lists, sets, arrays and maps that fields ask for, whatever their class.</summary>
internal static class Collections
{
    /// <summary>The type of the items; null if the type is no list.</summary>
    public static Type? ItemType(Type type) =>
        type == typeof(string) ? null : type.IsArray ? type.GetElementType() : Arguments(type, typeof(IEnumerable<>))?[0];

    /// <summary>The types of key and value; null if the type is no map.</summary>
    public static (Type Key, Type Value)? MapTypes(Type type) =>
        (Arguments(type, typeof(IDictionary<,>)) ?? Arguments(type, typeof(IReadOnlyDictionary<,>))) is [var key, var value]
            ? (key, value)
            : null;

    public static object MakeList(Type type, Type itemType, IReadOnlyList<object?> items)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(itemType, items.Count);
            for (var i = 0; i < items.Count; i++)
                array.SetValue(items[i], i);
            return array;
        }
        // ISet<int> becomes a HashSet<int>, IReadOnlyList<int> a List<int>. For a class the choice
        // has no effect, as Make creates the class itself.
        var isSet = type.IsInterface && type.Name.Contains("Set", StringComparison.Ordinal);
        var list = Make(type, (isSet ? typeof(HashSet<>) : typeof(List<>)).MakeGenericType(itemType));
        // Taken from the interface, so it also works where a class implements Add explicitly.
        // Exceptions from it arrive unwrapped.
        var add = typeof(ICollection<>).MakeGenericType(itemType).GetMethod("Add")!;
        foreach (var item in items)
            add.Invoke(list, BindingFlags.DoNotWrapExceptions, null, [item], null);
        return list;
    }

    public static IDictionary MakeMap(Type type, Type key, Type value) =>
        (IDictionary)Make(type, typeof(Dictionary<,>).MakeGenericType(key, value));

    /// <summary>
    /// A class needs a constructor without parameters, which may be private; otherwise this throws.
    /// </summary>
    private static object Make(Type type, Type usual) => Activator.CreateInstance(type.IsInterface ? usual : type, nonPublic: true)!;

    private static Type[]? Arguments(Type type, Type generic)
    {
        // GetInterfaces doesn't include the type itself, so a field declared as IEnumerable<int>
        // is recognized only here.
        if (type.IsGenericType && type.GetGenericTypeDefinition() == generic)
            return type.GetGenericArguments();
        return type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == generic)?.GetGenericArguments();
    }
}
