using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>Makes the units of a match that runs on this device.</summary>
public interface ILocalServerUnitDataProvider
{
    /// <summary>Null when there is no such unit.</summary>
    SocketsUnitData? GenerateUnitData(IModeDataProvider mode, int monsterId, string uid);

    /// <summary>A round begins.</summary>
    void UpdateRound(int round) { }
}
