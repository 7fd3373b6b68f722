/*
 * Opens a player's connection to the match side with a new controller and a new resolver on each
 * call.
 */
using Tactorix.Match.Online.Resolvers;
using Tactorix.Match.Transport;

namespace Tactorix.Match.Online;

/// <inheritdoc/>
public sealed class MatchServers : IMatchServers
{
    public IChessSocketsController Connect(string profileId, string socketsUrl) =>
        new ChessSocketsController(profileId, socketsUrl, new DelayedSocketResolver(0));
}
