using Tactorix.Assets.Loaders;
using Tactorix.Battle.View.Settings;
using Tactorix.Battle.View.Units;
using Tactorix.Ui.Effects.Shaders;
using static Tactorix.Battle.View.Units.MonsterAnimationType;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>An animated monster or warlord on a canvas.</summary>
public sealed class AnimatedCNVSMonster : ShaderAnimation
{
    private const string IDLE_NAME = "idle", VICTORY_NAME = "win", STAND_NAME = "stand", FLYING_NAME = "idle_fly", DAMAGED_NAME = "damage",
        RANGED_SHOT_NAME = "rangehit", MELEE_HIT_NAME = "hit", MOVING_NAME = "walking";

    private static readonly MonsterAnimationType[] AllowedAnimations = [Damaged, MeleeHit, RangedShot, Victory];

    // Blueprints fill these by their names.
    [Data] private SkeletonGraphic _skeletonGraphic = null!;
    [Data] private SkeletonCNVSLoader _skeletonUnloader = null!;
    [Data] private float _alphaDuration = 0.2f;

    private string _previousAnimation = IDLE_NAME;
    private int _curAnimIndex;
    private MonsterAnimationType[] _curAllowedAnimations = [];
    private string? _monster;
    private Tween? _fading;
    private bool _awaitsFade; // hidden here, so it must be faded in here

    public SkeletonGraphic Graphic => _skeletonGraphic;

    /// <summary>Loads a figure. The promise resolves when it is loaded, just before its animation starts.</summary>
    /// <param name="showAnimated">If off, the figure shows a still pose.</param>
    /// <param name="manualShow">The caller fades in a figure that was not loaded yet.</param>
    /// <param name="animation">The looped animation; "idle" if empty.</param>
    public IPromise SetAnimation(string monster, bool showAnimated, bool manualShow, string? animation = null)
    {
        var (loaded, loop) = (new Deferred(), string.IsNullOrEmpty(animation) ? IDLE_NAME : animation);
        _monster = monster;
        Graphic.StartingAnimation = loop;
        _skeletonUnloader.Init(monster);
        if (showAnimated && !_skeletonUnloader.IsLoaded)
        {
            _fading?.Kill();
            Graphic.Color = Color.White.WithAlpha(0);
            Graphic.Owner.SetActive(false);
            _awaitsFade = !manualShow;
        }
        _skeletonUnloader.Load(() =>
        {
            Graphic.Owner.SetActive(true);
            loaded.Resolve();
            if (this != null && _monster == monster)
                Show(showAnimated, manualShow, loop);
        });
        return loaded;
    }

    public IPromise Unload()
    {
        _skeletonUnloader.Unload();
        return new Deferred().Resolve();
    }

    public string? GetImageName() => _monster;

    public static string GetAnimationNameByType(MonsterAnimationType type) => type switch
    {
        MeleeHit => MELEE_HIT_NAME,
        Damaged => DAMAGED_NAME,
        Victory => VICTORY_NAME,
        RangedShot => RANGED_SHOT_NAME,
        Moving => MOVING_NAME,
        Stand => STAND_NAME,
        _ => IDLE_NAME,
    };

    public void AnimateIdleLooped() =>
        AnimateLooped(Graphic.AnimationState?.Data.SkeletonData.FindAnimation(FLYING_NAME) != null ? FLYING_NAME : IDLE_NAME);

    public void AnimateLooped(MonsterAnimationType type) => AnimateLooped(GetAnimationNameByType(type));

    public void AnimateLooped(string animation)
    {
        _previousAnimation = animation;
        Play(animation, loop: true);
    }

    public void AnimateOnce(MonsterAnimationType type) => AnimateOnce(GetAnimationNameByType(type));

    /// <summary>Returns to the last loop afterwards.</summary>
    public void AnimateOnce(string animation) => Play(animation, loop: false)?.Complete += _ => AnimateLooped(_previousAnimation);

    /// <summary>Supports Idle, which loops, and five one-shot types. Other types do nothing.</summary>
    public void AnimateByType(MonsterAnimationType type)
    {
        if (type == Idle)
            AnimateIdleLooped();
        else if (type is MeleeHit or Damaged or Victory or RangedShot or Moving)
            AnimateOnce(type);
    }

    /// <summary>Freezes the pose two seconds into the animation, or the last one if it is shorter.</summary>
    public void AnimateFreeze(string animation)
    {
        Play(animation, loop: false);
        Graphic.Update(2);
        FreezeMeshes(true);
    }

    public void AnimateIdleFreeze() => AnimateFreeze(IDLE_NAME);

    public void AnimatePreviousFreeze() => AnimateFreeze(_previousAnimation);

    /// <summary>Prepares <see cref="ShowNextAnimation"/>, which cycles through attack, victory and damage.</summary>
    public void InitAllowedAnimations(bool isRanged)
    {
        _curAnimIndex = 0;
        _curAllowedAnimations = Array.FindAll(AllowedAnimations, type => type != (isRanged ? MeleeHit : RangedShot));
    }

    public void ShowNextAnimation()
    {
        _curAnimIndex = (_curAnimIndex + 1) % _curAllowedAnimations.Length;
        AnimateByType(_curAllowedAnimations[_curAnimIndex]);
    }

    public void ResetState()
    {
        if (Graphic.AnimationState is not { } state)
            return;
        state.RemoveEndListeners(0);
        state.RemoveCompleteListeners();
        state.ClearTracks();
    }

    public override void FreezeMeshes(bool freeze) => Graphic.Freeze = freeze;

    /// <summary>Removes the figure, and unloads it unless it is also shown elsewhere.</summary>
    public void ClearMonster()
    {
        var figure = Graphic.SkeletonDataAsset;
        Graphic.SkeletonDataAsset = null;
        Graphic.Initialize(overwrite: true);
        if (figure != null && !IsShown(figure))
            AnimationAssetManager.Instance.UnloadElement(figure.Name);
    }

    private static bool IsShown(SkeletonDataAsset figure)
    {
        var (graphics, renderers) = (new List<SkeletonGraphic>(), new List<SkeletonRenderer>());
        SceneItem.FindNodes(graphics);
        SceneItem.FindNodes(renderers);
        return graphics.Exists(other => other.SkeletonDataAsset == figure) || renderers.Exists(other => other.SkeletonDataAsset == figure);
    }

    private void Show(bool showAnimated, bool manualShow, string loop)
    {
        if (showAnimated)
            AnimateLooped(loop);
        else
            AnimateIdleFreeze();
        if (showAnimated ? !manualShow : _awaitsFade) // a still figure may replace one that was still loading
            _fading = Tween.Color(() => Graphic.Color, color => Graphic.Color = color, Color.White, _alphaDuration).SetTarget(Graphic);
        _awaitsFade = false;
    }

    /// <summary>Null when there is no figure, or it has no such animation.</summary>
    private TrackEntry? Play(string animation, bool loop)
    {
        FreezeMeshes(false);
        ResetState();
        if (Graphic.AnimationState is not { } state)
            return null;
        state.TimeScale = TimeDebugController.instance.idleAnimMultiplier;
        try
        {
            return state.SetAnimation(0, animation, loop);
        }
        catch (ArgumentException e)
        {
            Log.Error(e.Message, this);
            return null;
        }
    }
}
