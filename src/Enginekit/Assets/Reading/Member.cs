using System.Reflection;
using System.Runtime.CompilerServices;

namespace Enginekit;

/// <summary>A field or property that a blueprint may name; private and inherited ones too.</summary>
internal sealed class Member
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<(Type, string), Member?> Known = [];

    private readonly PropertyInfo? _property;
    private readonly FieldInfo? _field;
    private MethodInvoker? _setter;

    private Member(string name, PropertyInfo? property, FieldInfo? field)
    {
        Name = name;
        _field = field;
        _property = property;
    }

    public string Name { get; }
    public Type Type => _property?.PropertyType ?? _field!.FieldType;

    /// <summary>
    /// Whether clones must copy the value because a blueprint has set it. Engine classes mark their state with
    /// <see cref="DataAttribute"/> instead.
    /// </summary>
    public bool NeedsCopy => (_field as MemberInfo ?? _property!).DeclaringType!.Assembly != typeof(Member).Assembly;

    public static Member? Find(Type type, string name)
    {
        if (!Known.TryGetValue((type, name), out var member))
            Known[(type, name)] = member = Search(type, name);
        return member;
    }

    /// <summary>Names of the members that the class says must be given.</summary>
    public static IEnumerable<string> Required(Type type) => type
        .GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(m => m is FieldInfo or PropertyInfo && m.IsDefined(typeof(RequiredMemberAttribute)))
        .Select(m => m.Name);

    public void Set(object target, object? value)
    {
        if (_property?.SetMethod is { } setter)
            (_setter ??= MethodInvoker.Create(setter)).Invoke(target, value);
        else
            _field!.SetValue(target, value);
    }

    public object? Get(object target) => _property?.GetMethod != null ? _property.GetValue(target) : _field!.GetValue(target);

    /// <summary>Returns accessors for the member of one object. They don't allocate, so they can be used each frame.</summary>
    public (Func<T> Get, Action<T> Set) Access<T>(object target) where T : struct
    {
        if (_property is { GetMethod: { } get, SetMethod: { } set })
            return (get.CreateDelegate<Func<T>>(target), set.CreateDelegate<Action<T>>(target));
        var (field, box) = (_field!, (object)default(T));
        return (Read, Write);

        T Read() => (T)field.GetValue(target)!;

        void Write(T value)
        {
            Unsafe.Unbox<T>(box) = value; // one box serves all writes
            field.SetValue(target, box);
        }
    }

    /// <summary>Writes the copy's value past a setter when there is a field behind it: the clone has not begun to live.</summary>
    public void Copy(object source, object target, Copier copier)
    {
        if (_field != null)
            _field.SetValue(target, copier.Copy(_field.GetValue(source)));
        else
            Set(target, copier.Copy(_property!.GetValue(source)));
    }

    private static Member? Search(Type? type, string name)
    {
        for (; type != null && type != typeof(object); type = type.BaseType)
        {
            if (type.GetField(name, Declared) is { } field)
                return new(name, null, field);
            if (type.GetProperty(name, Declared) is not { } property || property.GetIndexParameters().Length > 0)
                continue;
            var behind = type.GetField($"<{name}>k__BackingField", Declared);
            if (behind != null || property is { CanWrite: true, CanRead: true })
                return new(name, property, behind);
        }
        return null;
    }
}
