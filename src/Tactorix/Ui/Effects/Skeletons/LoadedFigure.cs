using Tactorix.Assets.Loaders;
using Tactorix.Battle.View.Settings;
using Tactorix.Battle.View.Units;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>A figure on a screen that is loaded by its name, and waits or stands still.</summary>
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

    /// <summary>The name of the figure that came last.</summary>
    public string CurrentAnimation { get; private set; } = "";

    /// <summary>The figure is there and can be animated.</summary>
    public bool Inited { get; private set; }

    private protected static SOTimeDebugController Times => TimeDebugController.instance;

    /// <summary>Loads a figure, and hides until it has come unless it is the one that is shown.</summary>
    /// <param name="onLoaded">Also runs when the figure can't be had, but not when another one is asked for meanwhile.</param>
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

    /// <summary>Ends a pause and all animations; the figure keeps its pose.</summary>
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

    /// <summary>Still.</summary>
    public void AnimateStatic()
    {
        AnimateIdleLooped();
        if (Skeleton?.AnimationState?.GetCurrent(0) is { } idle)
            idle.Time = 0; // or it would stop on its way from the last pose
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

    /// <summary>Null when there is no skeleton, or it has no such animation.</summary>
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
            skeleton.Update(0); // a chest that is open must not be seen closed for a frame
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
            return; // its screen has gone meanwhile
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
