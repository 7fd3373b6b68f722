using System.Numerics;
using Tactorix.Ui.Effects.Shaders;

namespace Tactorix.Battle.View.Units;

public sealed partial class AnimatedMonster
{
    /// <summary>Animations that figures in collections cycle through.</summary>
    public static readonly IReadOnlyList<MonsterAnimationType> AllowedAnimations =
    [
        MonsterAnimationType.Damaged, MonsterAnimationType.MeleeHit,
        MonsterAnimationType.RangedShot, MonsterAnimationType.Victory, MonsterAnimationType.Moving,
    ];

    private static readonly string[] Standing = [STAND_NAME];

    private IReadOnlyList<MonsterAnimationType> _curAllowedAnimations = [];
    private int _curAnimIndex;

    public void PauseAnimation(bool paused)
    {
        if (Skeleton is { } skeleton)
            skeleton.Paused = paused;
    }

    public void FreezeAnimation()
    {
        if (Skeleton is { } skeleton)
            skeleton.TimeMultiplier = 0;
    }

    public void UnfreezeAnimation(MonsterAnimationType type)
    {
        if (Skeleton is { } skeleton)
            skeleton.TimeMultiplier = GetCurrentAnimationMultiplier(type);
    }

    /// <summary>Applies the frozen, stunned or poisoned look.</summary>
    public void AnimateFrozen(FreezeShaderSettings settings)
    {
        Skeleton?.Effects?.AnimateFrozen(settings.texture, settings.color, settings.intensity);
        if (settings.freezeAnimation)
            PauseAnimation(true);
    }

    public void AnimateUnfrozen()
    {
        PauseAnimation(false);
        Skeleton?.Effects?.AnimateUnfrozen();
    }

    /// <summary>Height of the standing figure in its own units, whatever it does at the moment.</summary>
    public float GetHeight() => _height;

    /// <summary>World position where the figure's projectiles start.</summary>
    /// <exception cref="ArgumentException">The figure cannot shoot.</exception>
    public Vector3 GetShootBonePosition()
    {
        if (boneManager == null || boneManager["weapon_point"].Live() is not { } bone)
            throw new ArgumentException($"No weapon point for {CurrentAnimation}");
        bone.Activate(true);
        return bone.Transform.Position;
    }

    /// <summary>Plays the animation of a type once or in a loop. Types that need a target do nothing.</summary>
    public void AnimateByType(MonsterAnimationType type, IReadOnlyList<string>? priorityAnimations = null)
    {
        switch (type)
        {
            case MonsterAnimationType.Idle when priorityAnimations != null:
                AnimateIdleLooped(priorityAnimations);
                break;
            case MonsterAnimationType.Idle:
                AnimateIdleLooped();
                break;
            case MonsterAnimationType.Damaged:
                AnimateHitted();
                break;
            case MonsterAnimationType.Death:
                AnimateDeath();
                break;
            case MonsterAnimationType.Victory:
                AnimateVictory(false);
                break;
            case MonsterAnimationType.Moving:
                AnimateMovingLooped();
                break;
        }
    }

    /// <summary>Prepares the figure for a collection, with the animations of a monster.</summary>
    public void InitAllowedAnimations(bool isRanged)
    {
        Stand();
        _curAllowedAnimations =
        [
            .. AllowedAnimations.Where(type => type switch
            {
                MonsterAnimationType.Moving => Has(MOVING_NAME),
                MonsterAnimationType.RangedShot => isRanged,
                MonsterAnimationType.MeleeHit => !isRanged,
                _ => true,
            }),
        ];
    }

    /// <summary>The same for a warlord, who only has the victory animation.</summary>
    public void InitWarlordAnimations()
    {
        Stand();
        _curAllowedAnimations = [MonsterAnimationType.Victory];
    }

    public void ShowNextAnimation()
    {
        if (_curAllowedAnimations.Count == 0)
            return;
        _curAnimIndex = (_curAnimIndex + 1) % _curAllowedAnimations.Count;
        AnimateByType(_curAllowedAnimations[_curAnimIndex]);
    }

    /// <summary>Plays the animation after the given index.</summary>
    public void ShowNextAnimation(int customIndex, IReadOnlyList<MonsterAnimationType> animations) =>
        AnimateByType(animations[(customIndex + 1) % animations.Count]);

    private void Stand()
    {
        _curAnimIndex = 0;
        AnimateIdleLooped(Standing);
    }
}
