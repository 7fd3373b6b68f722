using Tactorix.Player.SaveBits;

namespace Tactorix.Match.Transport.Local;

/// <summary>Says who plays in a match that runs on this device.</summary>
public interface ILocalParticipantsInfoProvider
{
    ILocalParticipantInfo GetPlayerInfo();

    /// <param name="index">From 1; the local player is not among them.</param>
    ILocalParticipantInfo GetParticipant(int index);
}

public interface ILocalParticipantInfo
{
    /// <summary>The profile id.</summary>
    string Id { get; set; }

    LocalParticipantParameters LocalParticipantParameters { get; set; }

    string Name { get; set; }

    string WarlordId { get; set; }

    /// <summary>The last result of <see cref="GetNameBitForLocalParticipant"/>.</summary>
    NameBit? GeneratedBit { get; }

    NameBit GetNameBitForLocalParticipant(string localPlayerId);
}

/// <param name="IsSetFromTutorial">The local player, too, appears under the name given here.</param>
public sealed record LocalParticipantParameters(bool IsSetFromTutorial = false, bool CanUseShop = false);
