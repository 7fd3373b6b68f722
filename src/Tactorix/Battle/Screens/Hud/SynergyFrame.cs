using System.Numerics;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

// TODO: a beginning: what the battle window needs of it.

/// <summary>The synergies of one side.</summary>
public sealed class SynergyFrame : SceneNode
{
    public void Init(ISynergyController synergyController, IParticipant participant, ITurnController turnController, IModeDataProvider modeDataProvider)
    {
    }

    public bool SafeCollidedForBehaviour(Vector3 globalPos) => false;
}
