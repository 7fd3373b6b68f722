using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Pve;
using Tactorix.Player;

namespace Tactorix.Match.Transport.Local;

/// <summary>The local player, opponents who are named beforehand, and as many others as the match needs.</summary>
/// <param name="participants">Numbered from 1.</param>
public sealed class LocalParticipantsInfoProvider(
    ILocalParticipantInfo playerInfo, params IReadOnlyList<ILocalParticipantInfo> participants)
    : ILocalParticipantsInfoProvider
{
    /// <summary>The player, with the profile's name, against random opponents.</summary>
    public static LocalParticipantsInfoProvider GetDefault(string userId)
    {
        var player = Locator.GetService<IPlayerIdentity>()?.NameBit;
        return new(new LocalParticipantInfo(userId, player?.playerName ?? "", player?.currentAvatar ?? "", new(CanUseShop: true)));
    }

    public ILocalParticipantInfo GetPlayerInfo() => playerInfo;

    public ILocalParticipantInfo GetParticipant(int index)
    {
        if (index <= participants.Count)
            return participants[index - 1];
        var names = Constants.RandomLocalParticipantPlayerNames;
        return new LocalParticipantInfo(
            string.Create(CultureInfo.InvariantCulture, $"remote_player_{index}"), names[index % names.Count],
            Locator.Require<IWarlords>().GetDefaultWarlord().Id, new(CanUseShop: true));
    }
}
