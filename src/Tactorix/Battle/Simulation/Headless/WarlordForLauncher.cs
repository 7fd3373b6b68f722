using System.Numerics;
using Tactorix.Battle.Screens;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>The warlord of a computed fight.</summary>
public sealed class WarlordForLauncher(string warlordId) : IBattlefieldWarlord
{
    public string WarlordId => warlordId;

    /// <summary>Null for a missing participant, or one without a warlord.</summary>
    public static WarlordForLauncher? Of(IParticipantController? participant) =>
        participant?.GetParticipant().GetInfo()?.GetWarlordStaticData()?.Id is { Length: > 0 } id ? new(id) : null;

    public string GetWarlordId() => WarlordId;

    public Vector3 GetCenter() => Vector3.Zero;

    public IPromise Init(IParticipantController participantController, float alpha) => new Deferred().Resolve();
}
