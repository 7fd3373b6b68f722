namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>A figure that plays animations by their names on track 0.</summary>
public interface ISkeletonExtended
{
    Skeleton? Skeleton { get; }

    /// <summary>Setting it shows nothing new before <see cref="Initialize"/>.</summary>
    SkeletonDataAsset? SkeletonDataAsset { get; set; }

    /// <summary>Null until a skeleton is there; a new one after each <see cref="Initialize"/>.</summary>
    AnimationState? AnimationState { get; }

    void Initialize(bool overwrite);
    bool IsLoaded { get; }
    bool Valid { get; }

    /// <summary>Setting the name that was set last only ends a pause. Null or an empty text stops the animation.</summary>
    /// <exception cref="ArgumentException">The skeleton has no such animation.</exception>
    string? AnimationName { get; set; }

    bool Paused { get; set; }

    /// <summary>For animations that are started by name from now on.</summary>
    bool Loop { get; set; }

    bool IgnoreTimeScale { get; set; }
    float TimeScale { get; set; }

    /// <summary>A second factor of the speed; 0 freezes the figure.</summary>
    float TimeMultiplier { get; set; }

    /// <summary>The name that was set last, whatever plays now.</summary>
    string? GetLastAnimationName();

    /// <summary>The next name starts anew, even if it is the same.</summary>
    void ResetCurrentAnimation();

    Panel? BoundTo { get; }
    void Update();
    void Update(float deltaTime);

    /// <summary>The same on all axes.</summary>
    float LocalScale { get; set; }

    float Alpha { get; set; }
    Color Color { get; set; }
    IEffectsManager? Effects { get; }
}
