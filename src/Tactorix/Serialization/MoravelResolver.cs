using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;

namespace Tactorix.Serialization;

/// <summary>Hands out the codecs of plain values, dates and collections. It knows no records.</summary>
public sealed class MoravelResolver : IFormatterResolver
{
    public static readonly MoravelResolver Instance = new();

    private static readonly IFormatterResolver _values =
        CompositeResolver.Create(BuiltinResolver.Instance, DynamicGenericResolver.Instance);

    private MoravelResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => _values.GetFormatter<T>();
}
