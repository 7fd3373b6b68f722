namespace Tactorix.Match.Transport;

/// <summary>The way to the match servers.</summary>
public interface IMatchServers
{
    /// <summary>Makes the side of one match that runs there.</summary>
    IChessSocketsController Connect(string profileId, string socketsUrl);
}
