using Tactorix.Player.SaveBits;

namespace Tactorix.Player;

/// <summary>The local player's identity. Not registered while no player is logged in.</summary>
public interface IPlayerIdentity
{
    string ProfileId { get; }

    /// <summary>The live record.</summary>
    NameBit NameBit { get; }
}
