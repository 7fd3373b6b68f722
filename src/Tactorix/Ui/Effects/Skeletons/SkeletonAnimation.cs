/*
 * Plays a named animation on track 0 of the skeleton that the base renderer builds. Initialize
 * creates an AnimationState for each new skeleton and starts the stored name; the AnimationName
 * setter changes the animation later. OnFrame calls Update, which chooses the time step, and
 * Update(float) then advances the track, applies the pose and computes the bones, raising its
 * events between these steps.
 */
namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>A skeleton renderer that plays one animation by name, with pause and speed.</summary>
public class SkeletonAnimation : SkeletonRenderer, ISkeletonAnimation, ISkeletonExtended
{
    // Blueprints fill these by their names.
    [Data] private string? _animationName;
    [Data] private bool inheritAlpha;
    [Data] private bool loop;
    [Data] private float timeMultiplier = 1;
    [Data] private float timeScale = 1;
    [Data] private bool _ignoreTimeScale;

    public event UpdateBonesDelegate? UpdateLocal;
    public event UpdateBonesDelegate? UpdateWorld;
    public event UpdateBonesDelegate? UpdateComplete;

    public Skeleton? Skeleton
    {
        // Reading this can build the skeleton and its AnimationState; once the renderer is valid,
        // Initialize(false) returns at once.
        get
        {
            Initialize(false);
            return skeleton;
        }
    }

    public AnimationState? AnimationState { get; private set; }
    public bool Valid => valid;
    public bool Paused { get; set; }
    public bool Loop { get => loop; set => loop = value; }
    public bool IgnoreTimeScale { get => _ignoreTimeScale; set => _ignoreTimeScale = value; }
    public float TimeScale { get => timeScale; set => timeScale = value; }
    public float TimeMultiplier { get => timeMultiplier; set => timeMultiplier = value; }
    public Panel? BoundTo => boundTo;
    public IEffectsManager? Effects => EffectsManager;

    public float LocalScale
    {
        get => Transform.LocalScale.X;
        set => Transform.LocalScale = new(value, value, value);
    }

    public string? AnimationName
    {
        // Reads what track 0 really plays, whereas the setter compares with the last name set. If
        // "idle" was set and another animation was then started directly on AnimationState,
        // setting "idle" again starts nothing until ResetCurrentAnimation is called.
        get
        {
            if (valid)
                return AnimationState!.GetCurrent(0)?.Animation.Name;
            Log.Warning(
                "You tried access AnimationName but the SkeletonAnimation was not valid. Try checking your Skeleton Data for errors.",
                this);
            return null;
        }
        set
        {
            // Comes before the comparison, so that setting the same name still ends a pause.
            Paused = false;
            if (value == _animationName)
                return;
            // Stored even while the renderer is invalid, so that the next successful Initialize
            // starts this animation.
            _animationName = value;
            if (!valid)
                Log.Warning("You tried to change AnimationName but the SkeletonAnimation was not valid. Try checking your Skeleton Data for errors.", this);
            else if (string.IsNullOrEmpty(value))
                AnimationState!.ClearTrack(0);
            else
                AnimationState!.SetAnimation(0, value, loop);
        }
    }

    public static SkeletonAnimation AddToSceneItem(SceneItem item, SkeletonDataAsset? asset) =>
        AddRigkitComponent<SkeletonAnimation>(item, asset);

    public static SkeletonAnimation NewSkeletonAnimationSceneItem(SkeletonDataAsset? asset) => NewRigkitSceneItem<SkeletonAnimation>(asset);

    public string? GetLastAnimationName() => _animationName;

    /// <summary>
    /// Empties only the stored name, and the track plays on. If Initialize creates a new state
    /// before another name is set, no animation starts.
    /// </summary>
    public void ResetCurrentAnimation() => _animationName = "";

    public override void Initialize(bool overwrite)
    {
        if (valid && !overwrite)
            return;
        base.Initialize(overwrite);
        if (!valid)
            return;
        AnimationState = new(skeletonDataAsset!.GetAnimationStateData()!);
        if (string.IsNullOrEmpty(_animationName))
            return;
        AnimationState.SetAnimation(0, _animationName, loop);
        // Applies the first pose without letting time pass, so that the new skeleton need not wait
        // for the next frame to take it.
        Update(0);
    }

    /// <summary>Removes the skeleton. Nothing is drawn until another asset is set and initialised.</summary>
    public void Unload()
    {
        skeletonDataAsset = null;
        // Passing true is essential: with false, a valid renderer would return early and keep its
        // skeleton.
        Initialize(true);
    }

    /// <summary>Runs each frame.</summary>
    public virtual void Update()
    {
        // Runs even while paused, and replaces an Alpha set by hand on the next frame.
        if (inheritAlpha && boundTo != null)
            Alpha = boundTo.FinalAlpha;
        Update(_ignoreTimeScale ? Time.RealDelta : Time.Delta);
    }

    public virtual void Update(float deltaTime)
    {
        if (!valid || Paused)
            return;
        // The factors multiply: a timeScale of 2, a timeMultiplier of 0.5 and a step of 0.1
        // seconds advance the animation by 0.1 seconds.
        var passed = timeScale * timeMultiplier * deltaTime;
        skeleton!.Update(passed);
        AnimationState!.Update(passed);
        if (!valid)
            return; // a listener has unloaded the figure
        AnimationState.Apply(skeleton);
        UpdateLocal?.Invoke(this);
        skeleton.UpdateWorldTransform();
        // Listeners may move bones after the positions were computed, hence the second pass.
        // UpdateLocal needs none, because its changes enter the first computation.
        if (UpdateWorld != null)
        {
            UpdateWorld(this);
            skeleton.UpdateWorldTransform();
        }
        UpdateComplete?.Invoke(this);
    }

    protected sealed override void OnFrame() => Update();
}
