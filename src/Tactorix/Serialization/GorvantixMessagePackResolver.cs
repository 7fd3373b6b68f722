using MessagePack;

namespace Tactorix.Serialization;

/// <summary>Hands out the codecs of the game's records, which are generated at build time.</summary>
[GeneratedMessagePackResolver]
public sealed partial class GorvantixMessagePackResolver;
