/*
 * Creates a match on a server and resolves its promise once the player has entered. Enter builds a
 * mode, a connection and a match for one attempt. If the connection is lost during a search from
 * the lobby, LostLine finds out which match the player is in, and EnterAgain starts the next
 * attempt with that id.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Events.BattlePass;
using Tactorix.Match.Modes;
using Tactorix.Net;
using Tactorix.Player;

namespace Tactorix.Match.Transport.Online;

/// <summary>A match on a match server.</summary>
/// <param name="expectedMatchId">A match that runs already; empty to find a new one.</param>
public sealed class OnlineMatchType(string expectedMatchId) : IMatchType
{
    private const float SecondsBeforeRetry = 1; // the server may respond to requests, but refuse connections to matches

    private static object? _newest; // of the searches

    /// <summary>
    /// False as well when no match windows are registered.
    /// </summary>
    private static bool IsInLobby => Locator.GetService<IMatchWindows>() is { IsInLobby: true };

    public IPromise<IMatch> CreateMatch(
        IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded)
    {
        if (Locator.GetService<IServerSession>() is not { } session
            || Locator.GetService<IMatchServers>() is not { } servers
            || Locator.GetService<IPlayerIdentity>() is not { } player)
        {
            Log.Error("There is no match server to play on");
            return new Deferred<IMatch>().Reject();
        }
        var entered = new Deferred<IMatch>();
        // A later call replaces _newest, which is how an older search notices that it has been
        // superseded.
        var search = _newest = new();
        Enter(expectedMatchId);
        return entered;

        void Enter(string matchId)
        {
            var mode = CreateMode(modeId);
            // Each attempt needs its own connection, since one can't be reopened. Connecting also
            // destroys the previous one.
            var link = servers.Connect(player.ProfileId, SocketsUrl(session, player.ProfileId));
            var match = new ServerMatch(
                link, player.ProfileId, mode, new LocalTimeProvider(mode), new SeedRandomProvider(), battleController);
            match.Enter(session.ConfigsContext, matchId).Done(_ => entered.Resolve(match)).Fail(() =>
            {
                // Only a lost connection is worth another try. A refusal, a match that was
                // expected by id, or a player who has left the lobby ends in rejection.
                if (match.HasLostLine && expectedMatchId.Length == 0 && IsInLobby)
                    Initializer.WaitForSeconds(SecondsBeforeRetry, () =>
                        LostLine.FindMatch(session).Done(EnterAgain).Fail(() => entered.Reject()));
                else
                    entered.Reject();
            });
        }

        // The server may have found a match meanwhile, and the player may have gone back to the hub, or have pressed Play there again.
        void EnterAgain(string matchId)
        {
            // With "m5" the player joins that match; with an empty id the search begins anew. Both
            // conditions are checked again because they may have changed during the wait.
            if (IsInLobby && _newest == search)
                Enter(matchId);
            else
                entered.Reject();
        }
    }

    /// <summary>
    /// The path contains the session id, so the address must not be logged whole.
    /// </summary>
    internal static string SocketsUrl(IServerSession session, string profileId) =>
        $"{(session.IsSecure ? "wss" : "ws")}://{session.Host}/ws/{session.SessionId}/{profileId}";

    private static ConfigModeDataProvider CreateMode(int modeId)
    {
        var mode = new ConfigModeDataProvider();
        // An unknown id is logged and then passed to Init below, like the id of a mode other than
        // Rush.
        if (Locator.Require<IModeDataHelper>().GetModeDataById(modeId) is not { } record)
            Log.Error($"Attempting to start fight with invalid mode id {modeId}!");
        else if (record.ModeType == ModeType.Rush)
        {
            // -1 means that there is no override; another value replaces the Rush mode.
            if (BattlePassUtils.GetCurrentModeOverride() is var instead and not -1)
                mode.Init(instead);
            else
                mode.Init(ModeType.Rush, ignoreLockIfNeeded: true); // the caller chose the id
            return mode;
        }
        mode.Init(modeId);
        return mode;
    }
}
