using Tactorix.Battle.View.Units;

namespace Tactorix.Ui.Framework.Appearing;

/// <summary>Lets an animator's track fade the figure on its item.</summary>
/// <remarks>Not used yet. For animators of windows with a figure.</remarks>
public sealed class RigkitAlpha : SceneNode
{
    private AnimatedMonster? _animation;

    public float alpha { get; set; } = 1;

    protected override void OnEnabled() => _animation = Get<AnimatedMonster>();

    protected override void OnLateFrame() => _animation.Live()?.ApplyAlpha(alpha);
}
