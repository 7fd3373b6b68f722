/*
 * Opens match connections with a resolver whose delay is 0, so frames are sent and handled at
 * once.
 */
using Tactorix.Match.Transport.Online.Resolvers;

namespace Tactorix.Match.Transport.Online;

/// <inheritdoc/>
public sealed class MatchServers : IMatchServers
{
    public IChessSocketsController Connect(string profileId, string socketsUrl) =>
        new ChessSocketsController(profileId, socketsUrl, new DelayedSocketResolver(0));
}
