using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Tutorial.Film;

/// <summary>Lets a film's animator choose what the skeleton beside it does.</summary>
public sealed class FilmActor : SceneNode
{
    public string Pose { get; set; } = "idle";

    protected override void OnFrame()
    {
        if (Get<SkeletonAnimation>() is { } skeleton)
            skeleton.AnimationName = Pose;
    }
}
