/*
 * Sets the public properties of the engine's public components one at a time, copies the item and
 * expects the copy to return the same value. Reflection finds the components, so a new one is
 * covered without a change here. Values come from Samples, from the enum itself or from
 * MakeObject; a property whose type none of them serves is skipped.
 */
using System.Numerics;

namespace Enginekit.Tests.Assets;

/// <summary>
/// A clone of a used item looks like it: whoever adds a component to the engine marks its state with <see cref="DataAttribute"/>.
/// </summary>
public class CloneStateTests : EngineTest
{
    /// <summary>
    /// A sample reveals a loss only where it differs from the value that a new component has. The
    /// one for bool is merely a sign that the type is covered, as the test flips the present value
    /// instead.
    /// </summary>
    private static readonly Dictionary<Type, object> Samples = new()
    {
        [typeof(bool)] = true,
        [typeof(int)] = 3,
        [typeof(float)] = 0.25f,
        [typeof(string)] = "sample",
        [typeof(Vector2)] = new Vector2(2, 3),
        [typeof(Vector3)] = new Vector3(2, 3, 4),
        [typeof(Vector4)] = new Vector4(2, 3, 4, 5),
        [typeof(Color)] = new Color(0.1f, 0.2f, 0.3f, 0.4f),
    };

    public static TheoryData<Type> Components =>
        [.. typeof(Engine).Assembly.GetTypes().Where(t => t.IsPublic && !t.IsAbstract && t.IsSubclassOf(typeof(SceneNode)))];

    [Theory]
    [MemberData(nameof(Components))]
    public void A_clone_keeps_what_was_set(Type type)
    {
        // Public fields are checked for the mark alone; private ones are covered only as far as a
        // public property shows them.
        Assert.All(type.GetFields(), f => Assert.True(f.IsDefined(typeof(DataAttribute), false), $"{type.Name}.{f.Name} needs [Data]"));
        var properties = type.GetProperties()
            .Where(p => p.GetIndexParameters().Length == 0 && p.GetMethod?.IsPublic == true && p.SetMethod?.IsPublic == true);
        foreach (var property in properties)
        {
            // An "int?" is tested with the sample for int.
            var kind = Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType;
            if (property.Name == nameof(Transform.Parent))
                continue; // a matter of where the clone is put
            // The last enum value is the highest one, so with values 0 and 1 this takes 1 and not
            // the usual default 0.
            var value = kind.IsEnum
                ? Enum.GetValues(kind).GetValue(kind.GetEnumValues().Length - 1)
                : Samples.GetValueOrDefault(kind) ?? MakeObject(kind);
            if (value == null)
                continue;
            // A new item for each property, so that a setter's side effects cannot hide the loss
            // of another value.
            var item = new SceneItem("template", null, null, active: true);
            var source = item.AddQuietly(type);
            property.SetValue(source, property.PropertyType == typeof(bool) ? !(bool)property.GetValue(source)! : value);
            var copy = new Copier().CopyTree(item, null).NodeOf(type);
            // Compares with what the source returns, not with the value given, since a setter may
            // adjust it.
            Assert.True(
                Equals(property.GetValue(source), property.GetValue(copy)),
                $"{type.Name}.{property.Name} is lost in a clone: mark its field with [Data]");
        }
    }

    /// <summary>
    /// Makes the object on an item of its own, outside the tree that is copied, so the clone has to
    /// refer to the very same object. Null means that there is no way to make one.
    /// </summary>
    private static object? MakeObject(Type kind)
    {
        var other = new SceneItem("other", null, null, active: true);
        if (kind == typeof(Texture))
            return new Texture(4, 4);
        if (kind == typeof(Sprite))
            return Sprite.Create(new Texture(4, 4));
        return kind == typeof(SceneItem) ? other : kind.IsSubclassOf(typeof(SceneNode)) && !kind.IsAbstract ? other.AddQuietly(kind) : null;
    }
}
