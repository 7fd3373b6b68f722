/*
 * Reveals the figures in a queue one at a time, with a pause before each. SpawnMonsters adds to
 * the queue, and a single routine takes from its front and hands each figure to the next spawner
 * element in turn. Disabling the node ends the routine and shows all that are left at once.
 */
using System.Collections;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>Lets new friends arrive in the castle, one after another.</summary>
public sealed class MainWindowMonsterSpawner : SceneNode
{
    private readonly List<MainWindowMonsterSpawnerElement> _spawners = [];
    private readonly List<SkeletonAnimation> _monsters = [];

    // From the blueprint.
    private int _spawnersCount;
    private float _delayBetweenSpawners = 0.25f;

    /// <summary>
    /// Set while Spawn runs, so that a second call can't start another routine on the same queue.
    /// </summary>
    private Routine? _spawning;

    /// <summary>While the spawner is hidden they wait for it; while others are arriving they line up behind them.</summary>
    public void SpawnMonsters(List<SkeletonAnimation> monsterObjects)
    {
        _monsters.AddRange(monsterObjects);
        if (!Constants.SpawnNewMonsters)
            ShowAllAtOnce();
        else if (Owner.ActiveInHierarchy)
            OnEnabled();
    }

    protected override void OnEnabled()
    {
        if (_monsters.Count > 0)
            _spawning ??= RunRoutine(Spawn());
    }

    protected override void OnDisabled()
    {
        StopRoutine(_spawning);
        _spawning = null;
        ShowAllAtOnce();
    }

    private void ShowAllAtOnce()
    {
        foreach (var figure in _monsters)
            figure.Live()?.Owner.SetActive(true);
        _monsters.Clear();
    }

    private IEnumerator Spawn()
    {
        while (_spawners.Count < _spawnersCount)
            _spawners.Add(BlueprintCreator.CreateDefault<MainWindowMonsterSpawnerElement>(this)!);
        // With three spawners the figures go to 0, 1, 2, 0, 1 and so on, so _spawnersCount must be
        // at least 1. The count is read anew each time, which picks up figures added meanwhile.
        for (var i = 0; _monsters.Count > 0; i++)
        {
            yield return Wait.Seconds(_delayBetweenSpawners);
            if (_monsters[0] != null)
                _spawners[i % _spawnersCount].AnimateMonster(_monsters[0]);
            _monsters.RemoveAt(0);
        }
        _spawning = null;
    }
}
