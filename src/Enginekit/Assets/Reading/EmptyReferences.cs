using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Enginekit;

/// <summary>
/// Finds the fields of a component that a blueprint has left empty although they are not nullable and no code fills them.
/// </summary>
internal static class EmptyReferences
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static IEnumerable<string> Of(SceneNode node)
    {
        var nullability = new NullabilityInfoContext();
        for (var type = node.GetType(); type != null && type.Assembly != typeof(SceneNode).Assembly; type = type.BaseType)
        {
            foreach (var field in type.GetFields(Declared))
            {
                if (typeof(SceneObject).IsAssignableFrom(field.FieldType) && field.GetValue(node) is null
                    && nullability.Create(field).ReadState == NullabilityState.NotNull && !IsSetByCode(field))
                    yield return field.Name.Split('<', '>') is [_, var property, _] ? property : field.Name;
            }
        }
    }

    /// <summary>Whether the field's class assigns it in a method, for example to find a neighbour when it is created.</summary>
    private static bool IsSetByCode(FieldInfo field)
    {
        var owner = field.DeclaringType!;
        var methods = owner.GetMethods(Declared)
            .Where(method => !(method.IsSpecialName && method.IsDefined(typeof(CompilerGeneratedAttribute))));
        var setter = field.Name.Split('<', '>') is [_, var property, _] ? owner.GetProperty(property, Declared)?.SetMethod : null;
        byte[] store = setter != null
            ? [(byte)OpCodes.Call.Value, .. BitConverter.GetBytes(setter.MetadataToken)]
            : [(byte)OpCodes.Stfld.Value, .. BitConverter.GetBytes(field.MetadataToken)];
        return owner.IsGenericType // its methods name the field by another token
            || methods.Any(method => method.GetMethodBody()?.GetILAsByteArray() is { } code && code.AsSpan().IndexOf(store) >= 0);
    }
}
