using MessagePack;

namespace Tactorix.Match.Transport.Records;

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBattleResultRequestData
{
    public string battle_id { get; set; } = "";

    /// <summary>Empty for a draw.</summary>
    public string winner { get; set; } = "";
    public int round_id { get; set; }

    /// <summary>The winner's surviving units.</summary>
    public List<string> winner_units { get; set; } = [];

    /// <summary>Whether the player has seen the fight to its end.</summary>
    public bool finish_now { get; set; }
}
