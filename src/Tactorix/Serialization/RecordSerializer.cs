using MessagePack;
using MessagePack.Resolvers;
using Tactorix.Serialization.Tables;

namespace Tactorix.Serialization;

/// <summary>The way in which the game reads and writes MessagePack.</summary>
public static class RecordSerializer
{
    /// <summary>Records, plain values and collections. What comes from outside may not nest deeply enough to break the stack.</summary>
    public static MessagePackSerializerOptions Options { get; } = new MessagePackSerializerOptions(
            CompositeResolver.Create(ColumnsResolver.Instance, MoravelResolver.Instance, GorvantixMessagePackResolver.Instance))
        .WithSecurity(MessagePackSecurity.UntrustedData.WithMaximumObjectGraphDepth(64));

    /// <summary>Makes these options the default of every MessagePack call in the process. Calling it again changes nothing.</summary>
    public static void Install() => MessagePackSerializer.DefaultOptions = Options;
}
