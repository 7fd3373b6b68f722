using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Player.Identity;

/// <summary>The data of a player's public page, in one record for others and the local player.</summary>
public static class PlayerInfoModule
{
    /// <summary>Loads another player's record.</summary>
    /// <param name="onError">Runs instead after a failure. If there is no such player, a window has already said so.</param>
    public static void LoadPlayerInfo(string playerId, Action<PlayerInfoData> onLoadPlayerInfo, Action? onError = null)
    {
        if (Locator.GetService<IPlayerInfoHandler>() is not { } players)
        {
            onError?.Invoke();
            return;
        }
        players.LoadPlayerInfo(playerId, (info, error) =>
        {
            if (error.noError && info != null)
            {
                onLoadPlayerInfo(info);
                return;
            }
            if (error.errorType == ErrorType.PlayerProfileIsNotFound)
                InfoWindow.TryShowInfoWindow(InfoWindow.Situation.player_profile_is_not_found);
            onError?.Invoke();
        });
    }

    /// <summary>The player's own record, with the army's might as it is now.</summary>
    public static PlayerInfoData GetMyProfileData() => new()
    {
        result = new()
        {
            NameBit = NameModule.instance.NameBit,
            pvp_player = LeagueModule.instance.OnlinePlayerLeagueData ?? new(),
            maxArmyPower = UserArmyModule.instance.GetNoFoilMight(),
            redeem_code = ProfileHandler.Redeem,
        },
    };
}
