using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Match.Transport.Online;

/// <summary>Finds the way back to the server when the connection to a match, or to its lobby, has been lost.</summary>
internal static class LostLine
{
    private const float SecondsBetweenChecks = 3;

    /// <summary>Resolves with the id of the match that the player is in, empty for none. Rejects when the server stays away.</summary>
    public static IPromise<string> FindMatch(IServerSession session, int failures = 0)
    {
        var found = new Deferred<string>();
        WebRequest.ForgetConnections();
        session.CheckInternetConnection()
            .Done(() => Follow(session.FindRunningMatch()))
            .Fail(() =>
            {
                if (failures + 1 >= InfraConstants.MatchReconnectCount)
                {
                    found.Reject();
                    return;
                }
                if (GameProgram.IsThere)
                    GameProgram.FindServer(); // the game's own may have crashed: it starts again, at the same address
                Initializer.WaitForSeconds(SecondsBetweenChecks, () =>
                {
                    Log.Warning("Reconnect failed. Retrying...");
                    Follow(FindMatch(session, failures + 1));
                });
            });
        return found;

        void Follow(IPromise<string> promise) => promise.Done(id => found.Resolve(id)).Fail(() => found.Reject());
    }
}
