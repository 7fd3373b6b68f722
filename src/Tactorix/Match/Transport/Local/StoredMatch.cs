using MessagePack;
using Tactorix.Battle.Data.Modes;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>All that another process needs to go on with a match. A round that was not fought to its end begins again.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class StoredMatch
{
    public SocketsMatchData match { get; set; } = new();
    public ModeType mode { get; set; }
    public RoundPhases phase { get; set; }

    /// <summary>The round in which each player lost the last health. Remaining players are missing.</summary>
    public Dictionary<string, int> last_rounds { get; set; } = [];
}
