using System.Numerics;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>Lets what drives a widget's skeleton, such as an animated chest, drive one on a canvas. It always follows the game's time.</summary>
public sealed class CanvasSkeleton : SceneNode, ISkeletonExtended
{
    // From the blueprint.
    private SkeletonGraphic _graphic = null!;

    private string? _lastAnimationName;

    public Skeleton? Skeleton => _graphic.Skeleton;
    public AnimationState? AnimationState => _graphic.AnimationState;
    public bool IsLoaded => Skeleton != null;
    public bool Valid => IsLoaded;
    public Panel? BoundTo => null;
    public IEffectsManager? Effects => null;
    public bool Loop { get; set; }

    public SkeletonDataAsset? SkeletonDataAsset
    {
        get => _graphic.SkeletonDataAsset;
        set => _graphic.SkeletonDataAsset = value;
    }

    public string? AnimationName
    {
        get => AnimationState?.GetCurrent(0)?.Animation.Name;
        set
        {
            _lastAnimationName = AnimationName;
            if (string.IsNullOrEmpty(value))
                AnimationState?.ClearTracks();
            else
                AnimationState?.SetAnimation(0, value, Loop);
        }
    }

    public bool Paused
    {
        get => _graphic.Freeze;
        set => _graphic.Freeze = value;
    }

    public bool IgnoreTimeScale
    {
        get => false;
        set => throw new NotSupportedException("A skeleton on a canvas follows the game's time");
    }

    public float TimeScale
    {
        get;
        set => AnimationState?.TimeScale = (field = value) * TimeMultiplier;
    } = 1;

    public float TimeMultiplier
    {
        get;
        set
        {
            field = value;
            AnimationState?.TimeScale = TimeScale * value;
        }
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

    public void Initialize(bool overwrite) => _graphic.Initialize(overwrite);

    public string? GetLastAnimationName() => AnimationName ?? _lastAnimationName;

    public void ResetCurrentAnimation() => AnimationName = GetLastAnimationName();

    public void Update() => Update(Time.Delta);

    public void Update(float deltaTime) => _graphic.Update(deltaTime);
}
