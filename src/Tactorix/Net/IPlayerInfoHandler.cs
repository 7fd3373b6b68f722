using Tactorix.Player.Identity;

namespace Tactorix.Net;

/// <summary>Asks the game server about other players.</summary>
public interface IPlayerInfoHandler
{
    /// <param name="callback">Gets the answer, or the error and none.</param>
    void LoadPlayerInfo(string playerId, Action<PlayerInfoData?, MvlError> callback);
}
