/*
 * Forwards most members to the wrapped SkeletonGraphic and adds what that does not hold: the last
 * requested animation name and two separate speed factors. Setting AnimationName stores the name
 * and plays it on track 0 through Play, which Initialize calls again to restore the animation.
 * Loop must be set before the name, since it is read only when an animation starts.
 */
using System.Numerics;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>
/// Adapts a canvas skeleton to <see cref="ISkeletonExtended"/>, so that components such as animated chests work on canvases, too.
/// </summary>
public sealed class CanvasSkeleton : SceneNode, ISkeletonExtended
{
    // From the blueprint.
    private SkeletonGraphic _graphic = null!;

    private string? _animationName;

    public Skeleton? Skeleton => _graphic.Skeleton;
    public AnimationState? AnimationState => _graphic.AnimationState;
    /// <summary>
    /// True as soon as an asset is assigned, whereas Valid needs the skeleton itself.
    /// </summary>
    public bool IsLoaded => SkeletonDataAsset != null;
    public bool Valid => Skeleton != null;
    public Panel? BoundTo => null;
    public IEffectsManager? Effects => null;
    public bool Loop { get; set; }

    public SkeletonDataAsset? SkeletonDataAsset
    {
        get => _graphic.SkeletonDataAsset;
        set => _graphic.SkeletonDataAsset = value;
    }

    /// <summary>
    /// The getter reports what track 0 is playing, which can differ from the last requested name.
    /// Setting the same name again only unpauses; call ResetCurrentAnimation first to restart it.
    /// </summary>
    public string? AnimationName
    {
        get => AnimationState?.GetCurrent(0)?.Animation.Name;
        set
        {
            Paused = false;
            if (value == _animationName)
                return;
            _animationName = value;
            Play();
        }
    }

    public bool Paused
    {
        get => _graphic.Freeze;
        set => _graphic.Freeze = value;
    }

    public bool IgnoreTimeScale
    {
        get => _graphic.IgnoreTimeScale;
        set => _graphic.IgnoreTimeScale = value;
    }

    public float TimeScale
    {
        get;
        // The graphic gets the product of both factors, so 2 with a multiplier of 0.5 gives 1. The
        // initial 1 goes straight to the backing field without running this setter.
        set => _graphic.TimeScale = (field = value) * TimeMultiplier;
    } = 1;

    public float TimeMultiplier
    {
        get;
        set => _graphic.TimeScale = (field = value) * TimeScale;
    } = 1;

    public float LocalScale
    {
        get => Transform.LocalScale.X;
        set => Transform.LocalScale = new Vector3(value, value, 1);
    }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    public Color Color
    {
        get => _graphic.Color;
        set => _graphic.Color = value;
    }

    public void Initialize(bool overwrite)
    {
        if (Valid && !overwrite)
            return;
        _graphic.Initialize(overwrite);
        // A name set while there was no animation state was only stored, so it starts here.
        if (!string.IsNullOrEmpty(_animationName))
            Play();
    }

    public string? GetLastAnimationName() => _animationName;

    /// <summary>
    /// Only forgets the request; the track keeps playing, and Initialize then has nothing to
    /// replay.
    /// </summary>
    public void ResetCurrentAnimation() => _animationName = "";

    public void Update() => Update(IgnoreTimeScale ? Time.RealDelta : Time.Delta);

    public void Update(float deltaTime) => _graphic.Update(TimeScale * TimeMultiplier * deltaTime);

    private void Play()
    {
        if (string.IsNullOrEmpty(_animationName))
            AnimationState?.ClearTrack(0);
        else
            AnimationState?.SetAnimation(0, _animationName, Loop);
    }
}
