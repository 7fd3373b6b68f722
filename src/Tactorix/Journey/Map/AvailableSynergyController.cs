using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Heroes;

namespace Tactorix.Journey.Map;

/// <summary>Lists the races that a campaign fight offers.</summary>
public sealed class AvailableSynergyController : SceneNode
{
    private readonly List<RaceClassElement> _raceElements = []; // from the blueprint

    public void Init(IReadOnlyList<Race> races)
    {
        for (var i = 0; i < _raceElements.Count; i++)
        {
            _raceElements[i].Owner.SetActive(i < races.Count);
            if (i < races.Count)
                _raceElements[i].Init(races[i], locked: false, isFaded: false);
        }
    }
}
