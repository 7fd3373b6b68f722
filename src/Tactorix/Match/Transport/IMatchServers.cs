namespace Tactorix.Match.Transport;

/// <summary>Connects to the match servers.</summary>
public interface IMatchServers
{
    /// <summary>Creates the match side for one match on such a server.</summary>
    IChessSocketsController Connect(string profileId, string socketsUrl);
}
