using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Match.Transport.Local;

/// <inheritdoc cref="ILocalParticipantInfo"/>
public sealed class LocalParticipantInfo(string id, string name, string warlordId, LocalParticipantParameters parameters) : ILocalParticipantInfo
{
    public string Id { get; set; } = id;

    public LocalParticipantParameters LocalParticipantParameters { get; set; } = parameters;

    public string Name { get; set; } = name;

    public string WarlordId { get; set; } = warlordId;

    public NameBit? GeneratedBit { get; private set; }

    public NameBit GetNameBitForLocalParticipant(string localPlayerId)
    {
        var player = Locator.GetService<IPlayerIdentity>()?.NameBit;
        var isPlayer = Id == localPlayerId && !LocalParticipantParameters.IsSetFromTutorial;
        return GeneratedBit = isPlayer && player != null ? player : new() { playerName = Name, currentAvatar = WarlordId, country = player?.country ?? "" };
    }
}
