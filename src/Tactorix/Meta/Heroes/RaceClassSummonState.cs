using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>The lock on a badge of a summoned unit, which counts for no synergy. Hidden by default.</summary>
public sealed class RaceClassSummonState : SceneNode
{
    // From the blueprint.
    private SceneItem lockRaceContainer = null!;
    private SceneItem lockClassContainer = null!;

    private bool _lockUpdated;

    public void SetLocked(bool locked)
    {
        _lockUpdated = true;
        Owner.SetActive(locked);
    }

    public void UpdateState(Class monsterClass) => ShowMark(isRace: false);

    public void UpdateState(Race race) => ShowMark(isRace: true);

    protected override void OnCreated()
    {
        if (!_lockUpdated)
            Owner.SetActive(false);
    }

    private void ShowMark(bool isRace)
    {
        lockRaceContainer.SetActive(isRace);
        lockClassContainer.SetActive(!isRace);
    }
}
