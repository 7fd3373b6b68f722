/*
 * Plays the arrival of one hidden figure: AnimateMonster places the puff and triggers the
 * animation, whose steps switch the effect and drop the figure in. The figure is held only until
 * it is shown, so an empty field means that nothing is pending.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>The puff in which one friend arrives. Its animation calls the three steps.</summary>
[DefaultBlueprint("Blueprints/Hub/Spawner")]
public sealed class MainWindowMonsterSpawnerElement : SceneNode
{
    private const float DropHeight = 50, DropSeconds = 0.5f;

    private static readonly int ShowSummon = Animator.Hash("ShowSummon");

    // From the blueprint.
    private Animator _animator = null!;
    private SceneItem _idleEffect = null!, _flyingEffect = null!;

    private SkeletonAnimation? skeletonAnimation; // followed until it is shown
    private SceneItem? actualEffect;

    public void AnimateMonster(SkeletonAnimation monsterAnimation)
    {
        ReturnSpawnedMonsters(); // one that is still on its way must not stay hidden
        // This must come before actualEffect changes, or the former effect would stay on with
        // nothing left to switch it off.
        DisableEffect();
        skeletonAnimation = monsterAnimation;
        actualEffect = Constants.FlyingMonstersId.Contains(monsterAnimation.Owner.Name) ? _flyingEffect : _idleEffect;
        // Moves the puff to the new figure at once instead of on the next frame.
        OnFrame();
        _animator.SetTrigger(ShowSummon);
    }

    public void CreateEffect()
    {
        actualEffect.Live()?.SetActive(true);
        AudioLibrary.TechUiSounds.BuildingClick();
    }

    public void DisableEffect() => actualEffect.Live()?.SetActive(false);

    public void ReturnSpawnedMonsters()
    {
        if (skeletonAnimation == null)
            return;
        skeletonAnimation.Owner.SetActive(true);
        var figure = skeletonAnimation.Transform;
        // The resting height is read before the drop begins: from 120 the figure starts at 170 and
        // bounces down to 120.
        var ground = figure.LocalPosition.Y;
        Tween.Float(() => ground + DropHeight, y => figure.LocalPosition = figure.LocalPosition with { Y = y }, ground, DropSeconds)
            .SetEase(Ease.OutBounce)
            .SetTarget(figure);
        skeletonAnimation = null;
    }

    protected override void OnFrame()
    {
        if (skeletonAnimation != null)
            Transform.Position = skeletonAnimation.Transform.Position;
    }

    protected override void OnDisabled()
    {
        // The remaining steps are done here, so a figure isn't left hidden when the puff is
        // switched off halfway.
        DisableEffect();
        ReturnSpawnedMonsters();
    }
}
