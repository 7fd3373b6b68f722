using System.Text.Json.Serialization;
using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Match.Transport.Local;

/// <inheritdoc cref="ILocalParticipantInfo"/>
public class LocalParticipantInfo(string id, string name, string warlordId, LocalParticipantParameters parameters) : ILocalParticipantInfo
{
    /// <summary>For lessons, whose tables contain name and warlord.</summary>
    [JsonConstructor]
    public LocalParticipantInfo() : this("", "", "", new())
    {
    }

    public string Id { get; set; } = id;

    public LocalParticipantParameters LocalParticipantParameters { get; set; } = parameters;

    public string Name { get; set; } = name;

    public string WarlordId { get; set; } = warlordId;

    [JsonInclude]
    public NameBit? GeneratedBit { get; private set; }

    public NameBit GetNameBitForLocalParticipant(string localPlayerId)
    {
        var player = Locator.GetService<IPlayerIdentity>()?.NameBit;
        return GeneratedBit = IsPlayer(localPlayerId) && player != null
            ? player
            : new() { playerName = Name, currentAvatar = WarlordId, country = player?.country ?? "" };
    }

    protected virtual bool IsPlayer(string localPlayerId) => Id == localPlayerId && !LocalParticipantParameters.IsSetFromTutorial;
}

/// <summary>A participant of a match that is only computed. It never takes name and warlord of the player's profile.</summary>
/// <remarks>Not used yet. For tools that compute matches.</remarks>
public sealed class LocalParticipantInfoForCalculator(string id, string name, string warlordId, LocalParticipantParameters parameters)
    : LocalParticipantInfo(id, name, warlordId, parameters)
{
    protected override bool IsPlayer(string localPlayerId) => false;
}
