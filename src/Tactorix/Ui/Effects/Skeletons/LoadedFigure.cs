using Tactorix.Assets.Loaders;
using Tactorix.Battle.View.Settings;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>Base of figures on screens that are loaded by name.</summary>
public abstract class LoadedFigure : SceneNodeExt
{
    private const string NO_ANIMATION_NAME = "", IDLE_ANIMATION_NAME = "idle";

    // Blueprints fill these by their names.
    [Data] private ISkeletonExtended? skeletonAnimation;
    [Data] private BoneManager boneManager = null!;
    [Data] private bool loadAnimOnStart;
    [Data] private string animationName = "";

    private string _loadingAnimName = "";
    private AnimationAssetManager.OnLoadedDelegate? _onSkeletonLoaded;
    private Routine? _pausing;

    public ISkeletonExtended? Skeleton => Gone(skeletonAnimation) ? null : skeletonAnimation;

    public bool IgnoreTimeScale
    {
        get => Skeleton!.IgnoreTimeScale;
        set => Skeleton!.IgnoreTimeScale = value;
    }

    /// <summary>The name of the figure that was loaded last.</summary>
    public string CurrentAnimation { get; private set; } = "";

    /// <summary>The figure is loaded and can be animated.</summary>
    public bool Inited { get; private set; }

    private protected static SOTimeDebugController Times => TimeDebugController.instance;

    /// <summary>Loads a figure. The item is hidden meanwhile, unless the figure is already shown.</summary>
    /// <param name="onLoaded">Also runs if loading fails, but not if another figure is requested meanwhile.</param>
    public void Init(string name, Action? onLoaded = null)
    {
        Inited = false;
        Skeleton!.AnimationName = NO_ANIMATION_NAME;
        if (name != CurrentAnimation)
            HideWhileLoading();
        StopWaiting();
        _loadingAnimName = name;
        _onSkeletonLoaded = (asset, _) => OnSkeletonLoaded(name, asset, onLoaded);
        AnimationAssetManager.Instance.GetElement(name, _onSkeletonLoaded);
    }

    public void ApplyAlpha(float alpha) => Skeleton!.Alpha = alpha;

    /// <summary>Stops all animations and ends a pause. The figure keeps its pose.</summary>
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

    public void AnimateIdleLooped() => Play(IDLE_ANIMATION_NAME, loop: true, Times.chestIdleAnimMultiplier);

    /// <summary>Shows the first pose of the idle animation.</summary>
    public void AnimateStatic()
    {
        AnimateIdleLooped();
        if (Skeleton?.AnimationState?.GetCurrent(0) is { } idle)
            idle.Time = 0; // otherwise it would stop in a mix with the last pose
        _pausing = Initializer.WaitForOneFrame(() => Skeleton?.Paused = true);
    }

    protected override void OnStarted()
    {
        if (loadAnimOnStart && animationName.Length > 0)
            Init(animationName, OnLoadedAtStart);
    }

    private protected virtual void OnLoadedAtStart()
    {
    }

    private protected virtual void HideWhileLoading() => Owner.SetActive(false);

    private protected virtual void OnReady()
    {
    }

    private protected void StopWaiting()
    {
        if (_onSkeletonLoaded != null)
            AnimationAssetManager.Instance.RemoveWaitingDelegate(_loadingAnimName, _onSkeletonLoaded);
        _onSkeletonLoaded = null;
    }

    /// <summary>Returns null if there is no skeleton or it has no such animation.</summary>
    private protected TrackEntry? Play(string animation, bool loop, float multiplier)
    {
        ClearAll();
        if (Skeleton is not { AnimationState: { } state } skeleton)
            return null;
        skeleton.Loop = loop;
        skeleton.TimeMultiplier = multiplier;
        try
        {
            var entry = state.SetAnimation(0, animation, loop);
            skeleton.Update(0); // otherwise the old pose would be seen for one frame
            return entry;
        }
        catch (ArgumentException e)
        {
            Log.Error(e.Message, this);
            return null;
        }
    }

    private void OnSkeletonLoaded(string name, SkeletonDataAsset? asset, Action? onLoaded)
    {
        if (this == null)
            return; // destroyed while loading
        CurrentAnimation = name;
        _onSkeletonLoaded = null;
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
        OnReady();
    }
}
