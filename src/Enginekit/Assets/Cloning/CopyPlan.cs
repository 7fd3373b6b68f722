using System.Collections;
using System.Reflection;

namespace Enginekit;

/// <summary>The fields to copy when an object of a class is cloned. Determined once for each class.</summary>
internal sealed class CopyPlan
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<Type, CopyPlan> Known = [];

    /// <summary>A flat copy of any object, a boxed value too.</summary>
    public static readonly Func<object, object> Duplicate =
        typeof(object).GetMethod(
            nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    private readonly (FieldInfo Field, bool Plain)[] _fields;
    private readonly ConstructorInfo? _withComparer;
    private readonly Type _type;

    private CopyPlan(Type type)
    {
        _type = type;
        Shared = IsPlain(type) || IsService(type);
        var isNode = typeof(SceneObject).IsAssignableFrom(type);
        var isList = !isNode && !type.IsArray && typeof(IEnumerable).IsAssignableFrom(type);
        _fields = Shared ? [] : [.. FieldsOf(type)
            .Where(f => isNode ? f.IsDefined(typeof(DataAttribute)) : !isList || !IsSystem(f.DeclaringType!))
            .Select(f => (f, IsPlain(f.FieldType)))
            .Where(f => isNode || isList || !f.Item2)]; // a duplicated record has its plain fields already
        if (!isList || Shared)
            return;
        if (Collections.ItemType(type) is { } item
            && typeof(ICollection<>).MakeGenericType(item) is var collection && collection.IsAssignableFrom(type))
            Add = MethodInvoker.Create(collection.GetMethod("Add")!);
        if (type.GetProperty("Comparer") is { } comparer)
            _withComparer = type.GetConstructor([comparer.PropertyType]);
    }

    /// <summary>
    /// Whether clones share the value instead of copying it: values without references, strings, delegates and immutable objects.
    /// </summary>
    public bool Shared { get; }

    /// <summary>Adds an item, for classes that are lists or sets.</summary>
    public MethodInvoker? Add { get; }

    public static CopyPlan Of(Type type)
    {
        if (!Known.TryGetValue(type, out var plan))
            Known[type] = plan = new(type);
        return plan;
    }

    /// <summary>
    /// Values without references, and immutable objects. A struct of these is copied as a whole, which particles need:
    /// they have dozens of curves.
    /// </summary>
    private static bool IsPlain(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal) || type == typeof(Curve)
        || type == typeof(Gradient) || type.IsValueType && FieldsOf(type).All(f => IsPlain(f.FieldType));

    public void Run(object source, object target, Copier copier)
    {
        foreach (var (field, plain) in _fields)
        {
            var value = field.GetValue(source);
            field.SetValue(target, plain ? value : copier.Copy(value));
        }
    }

    /// <summary>An empty list or map of the same class, which compares as the source does.</summary>
    public object MakeLike(object source) => _withComparer != null
        ? _withComparer.Invoke([_type.GetProperty("Comparer")!.GetValue(source)])
        : Activator.CreateInstance(_type, nonPublic: true)!;

    private static bool IsService(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || typeof(MemberInfo).IsAssignableFrom(type)
        || IsSystem(type) && !type.IsArray && !typeof(IEnumerable).IsAssignableFrom(type) && !type.IsValueType;

    private static bool IsSystem(Type type) =>
        type.Assembly == typeof(object).Assembly || type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true;

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
        {
            foreach (var field in t.GetFields(Declared))
                yield return field;
        }
    }
}
