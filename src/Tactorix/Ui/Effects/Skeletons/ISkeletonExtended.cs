namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>A figure that plays animations by their names on track 0.</summary>
public interface ISkeletonExtended
{
    Skeleton? Skeleton { get; }

    /// <summary>Call <see cref="Initialize"/> after setting it.</summary>
    SkeletonDataAsset? SkeletonDataAsset { get; set; }

    /// <summary>Null while there is no skeleton. Each <see cref="Initialize"/> creates a new one.</summary>
    AnimationState? AnimationState { get; }

    void Initialize(bool overwrite);
    bool IsLoaded { get; }
    bool Valid { get; }

    /// <summary>Setting the same name again only ends a pause. Null or an empty name stops the animation.</summary>
    /// <exception cref="ArgumentException">The skeleton has no such animation.</exception>
    string? AnimationName { get; set; }

    bool Paused { get; set; }

    /// <summary>Applies to animations that are started by name afterwards.</summary>
    bool Loop { get; set; }

    bool IgnoreTimeScale { get; set; }
    float TimeScale { get; set; }

    /// <summary>A second factor of the speed; 0 freezes the figure.</summary>
    float TimeMultiplier { get; set; }

    /// <summary>Returns the last name set, whatever plays now.</summary>
    string? GetLastAnimationName();

    /// <summary>Makes the next name start its animation even if it is the same.</summary>
    void ResetCurrentAnimation();

    Panel? BoundTo { get; }
    void Update();
    void Update(float deltaTime);

    /// <summary>Uniform scale.</summary>
    float LocalScale { get; set; }

    float Alpha { get; set; }
    Color Color { get; set; }
    IEffectsManager? Effects { get; }
}
