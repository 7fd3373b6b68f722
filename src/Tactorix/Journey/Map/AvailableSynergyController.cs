using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Journey.Map;

/// <summary>Lists the races that a campaign fight offers.</summary>
public sealed class AvailableSynergyController : SceneNode
{
    private readonly List<RaceClassElement> _raceElements = []; // from the blueprint

    public void Init(IReadOnlyList<Race> races) =>
        _raceElements.Fill(races, (element, race) => element.Init(race, locked: false, isFaded: false));
}
