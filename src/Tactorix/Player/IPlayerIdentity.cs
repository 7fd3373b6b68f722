using Tactorix.Player.SaveBits;

namespace Tactorix.Player;

/// <summary>Who the local player is. Where nobody is logged in it is not registered.</summary>
public interface IPlayerIdentity
{
    string ProfileId { get; }

    /// <summary>The live record.</summary>
    NameBit NameBit { get; }
}
