using Tactorix.Player.Identity;

namespace Tactorix.Net;

/// <summary>Loads other players' data from the game server.</summary>
public interface IPlayerInfoHandler
{
    /// <param name="callback">Gets the player's data, or null and the error.</param>
    void LoadPlayerInfo(string playerId, Action<PlayerInfoData?, MvlError> callback);
}
