/*
 * Keeps one castle scene under castle3DParent and maps monster ids to the figures in it. OnEnabled
 * and the Castle3D property both go through Check3DCastle, which clones a castle only if none
 * exists or the event flag has changed. Each new castle gets a new map and shows the monsters
 * available to promote, while TrySpawnMonsters later hands the waiting ones to the spawner.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub.Castle;
using Tactorix.Player.Army;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Hub.Home;

// The castle behind the interface, and the monsters in it.
public sealed partial class MainWindow
{
    // From the blueprint.
    private MainWindowMonsterSpawner _monsterSpawner = null!;
    private Transform castle3DParent = null!;

    private CastleMonstersProvider? _castle3D;
    private bool _isEventCastleInWindow;
    /// <summary>
    /// Replaced with each new castle, because the figures belong to the clone. While it is empty,
    /// FiguresOf finds nothing.
    /// </summary>
    private Dictionary<int, SkeletonAnimation> monsterIdAndSkeletonAnimations = [];

    public CastleMonstersProvider Castle3D
    {
        get
        {
            Check3DCastle();
            return _castle3D!;
        }
    }

    private void Check3DCastle()
    {
        var isEvent = Constants.EventCastle3DIsActive;
        if (_castle3D != null && _isEventCastleInWindow == isEvent)
            return;
        _isEventCastleInWindow = isEvent;
        var castles = Resources.Load<Castles3DProvider>("Presets/Castles3DProvider")!;
        // The old castle goes first, as the new one is cloned under the same parent.
        MyUtil.DestroyAllChildren(castle3DParent);
        _castle3D = Blueprint.Clone(isEvent ? castles.castle3DEvent : castles.castle3D, castle3DParent).Get<CastleMonstersProvider>()!;
        _castle3D.InitMonstersList();
        InitMonstersForShow(_castle3D);
    }

    private void InitMonstersForShow(CastleMonstersProvider castle)
    {
        // ToDictionary throws if two figures share a monster id.
        monsterIdAndSkeletonAnimations = castle.castleMonsters.ToDictionary(CastleMonstersProvider.MonsterIdOf);
        foreach (var figure in FiguresOf(UserArmyModule.instance.GetAvailableToPromoteMonsters().Select(monster => monster.monsterId)))
            figure.Owner.SetActive(true);
    }

    private void TrySpawnMonsters()
    {
        var waiting = UserArmyModule.instance.AvailableToSummonOnMainWindowMonsters;
        // Without a castle the ids stay in the list for a later call.
        if (waiting.Count == 0 || _castle3D == null)
            return;
        _monsterSpawner.SpawnMonsters(FiguresOf(waiting));
        // FiguresOf has already built its own list, so clearing does not empty what the spawner
        // got. Ids without a figure are dropped here, too.
        waiting.Clear();
    }

    /// <summary>A monster that the castle has no place for stays away.</summary>
    private List<SkeletonAnimation> FiguresOf(IEnumerable<int> monsterIds) =>
        [.. monsterIds.Select(id => monsterIdAndSkeletonAnimations.GetValueOrDefault(id)).OfType<SkeletonAnimation>()];
}
