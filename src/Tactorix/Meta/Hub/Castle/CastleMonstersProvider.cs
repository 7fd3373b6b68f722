using System.Globalization;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>The root of a castle's blueprint.</summary>
public sealed class CastleMonstersProvider : SceneNode
{
    // From the blueprint.
    private Transform _monsters = null!;
    private Animator _animator = null!;

    /// <summary>A figure for every monster, named by its id and switched off until the player has it.</summary>
    public List<SkeletonAnimation> castleMonsters { get; } = [];

    public static int MonsterIdOf(SceneNode figure) => int.Parse(figure.Owner.Name, CultureInfo.InvariantCulture);

    public void ResetAnimation() => _animator.Rebind();

    /// <summary>Collects the figures in the order of their ids, and switches them all off.</summary>
    public void InitMonstersList()
    {
        castleMonsters.Clear();
        _monsters.Owner.GetAllInChildren(castleMonsters, inactive: true);
        castleMonsters.Sort((a, b) => MonsterIdOf(a).CompareTo(MonsterIdOf(b)));
        castleMonsters.ForEach(figure => figure.Owner.SetActive(false));
    }
}

/// <summary>The blueprints of the castle: the usual one, and the one that is dressed for an event.</summary>
public sealed class Castles3DProvider : SettingsAsset
{
    public SceneItem castle3D { get; set; } = null!;
    public SceneItem castle3DEvent { get; set; } = null!;
}
