using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Economy.Shop;

// TODO: a beginning: monsters of a match, without podium, glow and places of their own.

/// <summary>Shows a monster as a living figure in a canvas.</summary>
public sealed class PedestalMonster : SceneNode
{
    private const string Victory = "win", Idle = "idle";

    private SkeletonCNVSLoader _animatedCNVSMonster = null!; // from the blueprint

    public MonsterData? currentData { get; private set; }

    /// <summary>The figure greets when it is new here, and rests afterwards.</summary>
    public void InitBattleMonster(MonsterData monster)
    {
        var isNew = currentData?.GetAnimationName() != monster.GetAnimationName();
        currentData = monster;
        if (!isNew)
            return;
        _animatedCNVSMonster.Init(monster.GetAnimationName());
        _animatedCNVSMonster.Load(Greet);
    }

    /// <summary>The next monster is a new one, whoever it is.</summary>
    public void Clear() => currentData = null;

    private void Greet()
    {
        if (_animatedCNVSMonster.Get<SkeletonGraphic>()?.AnimationState is not { } animation)
            return;
        animation.SetAnimation(0, Victory, loop: false);
        animation.AddAnimation(0, Idle, loop: true, delay: 0);
    }
}
