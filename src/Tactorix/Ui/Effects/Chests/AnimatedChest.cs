using Tactorix.Assets.Loaders;
using Tactorix.Battle.View.Settings;
using Tactorix.Battle.View.Units;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>A living chest on a screen: it waits, hops, opens. An opening that is cut short by another animation never calls back.</summary>
public sealed class AnimatedChest : SceneNodeExt
{
    private const string NO_ANIMATION_NAME = "", IDLE_ANIMATION_NAME = "idle", OPEN_EMPTY_ANIMATION_NAME = "idle_empty", IDLE_JUMP_ANIMATION_NAME = "idle_jump",
        IDLE_OPEN_ANIMATION_NAME = "idle_open", OPEN_EFFECT_ANIMATION_NAME = "open", OPEN_EMPTY_EFFECT_ANIMATION_NAME = "open2";

    // Blueprints fill these by their names.
    [Data] private ISkeletonExtended? skeletonAnimation;
    [Data] private BoneManager boneManager = null!;
    [Data] private bool loadAnimOnStart;
    [Data] private string animationName = "";

    private readonly OneTimeAction _onUpdate = new(); // callers are never called from inside the skeleton's own update
    private string _loadingAnimName = "";
    private AnimationAssetManager.OnLoadedDelegate? _onSkeletonLoaded;
    private Routine? _pausing;

    public ISkeletonExtended? Skeleton => Gone(skeletonAnimation) ? null : skeletonAnimation;

    public bool IgnoreTimeScale
    {
        get => Skeleton!.IgnoreTimeScale;
        set => Skeleton!.IgnoreTimeScale = value;
    }

    /// <summary>The name of the chest that came last.</summary>
    public string CurrentAnimation { get; private set; } = "";

    /// <summary>The chest is there and can be animated.</summary>
    public bool Inited { get; private set; }

    private static SOTimeDebugController Times => TimeDebugController.instance;

    /// <summary>Loads a chest, and hides until it has come unless it is the one that is shown.</summary>
    /// <param name="onLoaded">Also runs when the chest can't be had, but not when another one is asked for meanwhile.</param>
    public void Init(string name, Action? onLoaded = null)
    {
        Inited = false;
        Skeleton!.AnimationName = NO_ANIMATION_NAME;
        if (name != CurrentAnimation)
            Owner.SetActive(false);
        StopWaiting();
        _loadingAnimName = name;
        _onSkeletonLoaded = (asset, _) => OnSkeletonLoaded(name, asset, onLoaded);
        AnimationAssetManager.Instance.GetElement(name, _onSkeletonLoaded);
    }

    public void ApplyAlpha(float alpha) => Skeleton!.Alpha = alpha;

    /// <summary>Ends a pause and all animations; the chest keeps its pose.</summary>
    public void ClearAll()
    {
        StopRoutine(_pausing);
        if (Skeleton is not { } skeleton)
            return;
        skeleton.Paused = false;
        if (skeleton.AnimationState is not { } state)
            return;
        state.RemoveEndListeners(0); // first: clearing would call them
        state.ClearTracks();
        state.TimeScale = 1;
    }

    /// <summary>Ends all animations, and calls back nobody who waits: for a chest that will serve somebody else.</summary>
    public void Abandon()
    {
        StopWaiting();
        ClearAll();
        _onUpdate.Set(null);
    }

    public void AnimateIdleLooped() => Play(IDLE_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    public void AnimateEmptyLooped() => Play(OPEN_EMPTY_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    /// <summary>Empty, and at rest after one move.</summary>
    public void AnimateEmpty() => Play(OPEN_EMPTY_ANIMATION_NAME, loop: false, Times.chestIdleAnimMultiplier);

    public void AnimateIdleJump() => Play(IDLE_JUMP_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    public void AnimateIdleOpen() => Play(IDLE_OPEN_ANIMATION_NAME, loop: true, Times.chestIdleOpenAnimMultiplier);

    /// <summary>Closed and still.</summary>
    public void AnimateStatic()
    {
        AnimateIdleLooped();
        if (Skeleton?.AnimationState?.GetCurrent(0) is { } idle)
            idle.Time = 0; // or it would stop on its way from the last pose
        _pausing = Initializer.WaitForOneFrame(() => Skeleton?.Paused = true);
    }

    /// <summary>Opens, and stays open with its treasure.</summary>
    public void AnimateOpen(Action? onComplete = null) => Open(OPEN_EFFECT_ANIMATION_NAME, speed: 1, AnimateIdleOpen, onComplete);

    /// <summary>Opens and gives all away; what follows is the caller's to say.</summary>
    public void AnimateEmptyOpen(Action? onComplete, float speed) => Open(OPEN_EMPTY_EFFECT_ANIMATION_NAME, speed, null, onComplete);

    protected override void OnStarted()
    {
        if (loadAnimOnStart && animationName.Length > 0)
            Init(animationName);
    }

    protected override void OnFrame() => _onUpdate.Execute();

    private void StopWaiting()
    {
        if (_onSkeletonLoaded != null)
            AnimationAssetManager.Instance.RemoveWaitingDelegate(_loadingAnimName, _onSkeletonLoaded);
        _onSkeletonLoaded = null;
    }

    private void OnSkeletonLoaded(string name, SkeletonDataAsset? asset, Action? onLoaded)
    {
        if (this == null)
            return; // its screen has gone meanwhile
        (CurrentAnimation, _onSkeletonLoaded) = (name, null);
        try
        {
            SetUp(asset);
        }
        catch (Exception e)
        {
            Log.Error(e, this);
            SetUp(AnimationAssetManager.Instance.GetSubstituteAsset(name));
        }
        onLoaded?.Invoke();
    }

    private void SetUp(SkeletonDataAsset? asset)
    {
        if (asset == null)
        {
            Log.Error("OnSkeletonLoaded skeleton == null", this);
            return;
        }
        Owner.SetActive(true);
        if (Skeleton!.SkeletonDataAsset != asset)
        {
            Skeleton.SkeletonDataAsset = asset;
            Skeleton.Initialize(overwrite: true);
        }
        boneManager.ResetBones();
        boneManager.PrepareBones();
        Inited = true;
    }

    private void Open(string animation, float speed, Action? rest, Action? onComplete)
    {
        if (Skeleton?.AnimationState is not { } state)
        {
            Log.Error($"AnimatedChest potential nullref skeletonAnimation == null ? {Skeleton == null}", this);
            onComplete?.Invoke();
            return;
        }
        if (Play(animation, loop: false, Times.chestOpenAnimMultiplier) is { } opening)
            opening.End += _ => _onUpdate.Set(rest + onComplete);
        else
            _onUpdate.Set(rest + onComplete);
        state.TimeScale = speed;
    }

    /// <summary>Null when there is no skeleton, or it has no such animation.</summary>
    private TrackEntry? Play(string animation, bool loop, float multiplier)
    {
        ClearAll();
        if (Skeleton is not { AnimationState: { } state } skeleton)
            return null;
        (skeleton.Loop, skeleton.TimeMultiplier) = (loop, multiplier);
        try
        {
            var entry = state.SetAnimation(0, animation, loop);
            skeleton.Update(0); // a chest that is open must not be seen closed for a frame
            return entry;
        }
        catch (ArgumentException e)
        {
            Log.Error(e.Message, this);
            return null;
        }
    }
}
