using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Settings;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Battle.View.Units;

/// <summary>
/// The animated figure of a monster or warlord. It loads its skeleton by name and returns to its idle animation after every other one
/// except death.
/// </summary>
public sealed partial class AnimatedMonster : SceneNode
{
    // From the blueprint.
    [Data] private SkeletonAnimation? skeletonAnimation;
    [Data] private BoneManager? boneManager;
    [Data] private bool useUIshader = true;
    [Data] private bool forceFlying;
    [Data] private bool loadAnimOnStart;
    [Data] private string animationName = "";

    private readonly OneTimeAction _onLoadedAnimation = new();
    private LoaderCore<SkeletonDataAsset>.OnLoadedDelegate? _onSkeletonLoaded;
    private string _loadingAnimName = "";
    private AnimationState? _listenedState;
    private bool _isDestroyed;
    private bool _isFresh;
    private float _alpha = 1;
    private float _height;

    /// <summary>Null if the blueprint sets none.</summary>
    public ISkeletonExtended? Skeleton => skeletonAnimation == null ? null : skeletonAnimation;

    /// <summary>Name of the current skeleton.</summary>
    public string CurrentAnimation { get; private set; } = "";

    /// <summary>A skeleton is loaded.</summary>
    public bool Inited { get; private set; }

    /// <summary>Animates the figure in real time, regardless of the game's speed.</summary>
    public bool IgnoreTimeScale
    {
        get => Skeleton!.IgnoreTimeScale;
        set => Skeleton!.IgnoreTimeScale = value;
    }

    public void Init() => Init("Warrior");

    /// <summary>Loads and shows the skeleton. The figure is hidden until then; the callback runs afterwards.</summary>
    public void Init(string name, Action? onLoaded = null)
    {
        Inited = false;
        _currentAnimation = MonsterAnimationType.Idle;
        _hittedLock = false;
        _onLoadedAnimation.Set(null); // that of the previous unit
        if (CurrentAnimation != name)
            Owner.SetActive(false);
        StopLoading();
        _loadingAnimName = name;
        LoaderCore<SkeletonDataAsset>.OnLoadedDelegate loaded = (asset, _) =>
        {
            CurrentAnimation = name;
            TryShow(asset, name);
            onLoaded?.Invoke();
        };
        _onSkeletonLoaded = loaded;
        AnimationAssetManager.Instance.GetElement(name, loaded, true);
    }

    /// <summary>Does nothing if that monster is already shown; then the callback does not run either.</summary>
    public void Init(MonsterData monster, Action? onLoaded = null)
    {
        var name = monster.GetAnimationInfo().GetAnimationName();
        if (name != CurrentAnimation || Skeleton?.Skeleton == null)
            Init(name, onLoaded);
    }

    /// <summary>Unloads the skeleton. No other figure may use it any more.</summary>
    public void UnloadAnimation()
    {
        if (CurrentAnimation.Length > 0)
            AnimationAssetManager.Instance.UnloadElement(CurrentAnimation);
    }

    public void ApplyAlpha(float alpha)
    {
        _alpha = alpha;
        if (Skeleton is { } skeleton)
            skeleton.Alpha = alpha;
        UpdateDepthWriting();
    }

    public void ApplyDarkScale(float power, float alpha) => Skeleton?.Effects?.ApplyDarkScale(power, alpha);

    public void ResetEffects() => Skeleton?.Effects?.ResetEffects();

    protected override void OnStarted()
    {
        if (loadAnimOnStart && animationName.Length > 0)
            Init(animationName, AnimateIdleLooped);
    }

    protected override void OnDestroyed()
    {
        _isDestroyed = true;
        StopLoading();
    }

    private void StopLoading()
    {
        if (_loadingAnimName.Length > 0 && _onSkeletonLoaded != null)
            AnimationAssetManager.Instance.RemoveWaitingDelegate(_loadingAnimName, _onSkeletonLoaded);
        _loadingAnimName = "";
        _onSkeletonLoaded = null;
    }

    private void TryShow(SkeletonDataAsset? asset, string name)
    {
        try
        {
            Show(asset);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            Show(AnimationAssetManager.Instance.GetSubstituteAsset(name));
        }
    }

    private void Show(SkeletonDataAsset? asset)
    {
        if (_isDestroyed)
            return;
        if (asset == null)
        {
            Log.Error($"[OnSkeletonLoaded] skeleton {_loadingAnimName} == null", this);
            return;
        }
        _loadingAnimName = "";
        _onSkeletonLoaded = null;
        Owner.SetActive(true);
        var skeleton = Skeleton!;
        if (skeleton.SkeletonDataAsset != asset || !skeleton.Valid)
        {
            skeleton.SkeletonDataAsset = asset;
            skeleton.ResetCurrentAnimation(); // the new skeleton may not have it
            skeleton.Initialize(true);
            _height = skeletonAnimation!.meshFilter.SharedMesh.Live() is { } mesh ? mesh.Bounds.Max.Y : 0; // before it moves
            if (boneManager != null)
                boneManager.PrepareBones();
        }
        ListenToEvents();
        Inited = true;
        _isFresh = true;
        UpdateDepthWriting();
        _onLoadedAnimation.Execute();
    }

    private void ListenToEvents()
    {
        var state = Skeleton!.AnimationState;
        if (state == null || state == _listenedState)
            return;
        _listenedState = state;
        state.Event += OnAnimationEvent;
    }

    private void UpdateDepthWriting()
    {
        if (skeletonAnimation != null)
            skeletonAnimation.SetZWriteEnabled(!useUIshader && _alpha >= 1);
    }

    private static SOTimeDebugController Times => TimeDebugController.instance;
}
