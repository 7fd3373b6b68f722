using System.Reflection;

namespace Tactorix.Ui.Tooltips.Universal;

public static class TypeExtensions
{
    /// <summary>Whether the type or one of its bases is made from the generic definition.</summary>
    public static bool IsSubclassOfRawGeneric(this Type? type, Type generic)
    {
        for (; type != null && type != typeof(object); type = type.BaseType)
        {
            if ((type.IsGenericType ? type.GetGenericTypeDefinition() : type) == generic)
                return true;
        }
        return false;
    }

    /// <summary>The public constants, inherited ones too.</summary>
    public static List<FieldInfo> GetConstants(this Type type) =>
        [.. type.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)
            .Where(field => field.IsLiteral && !field.IsInitOnly)];
}
