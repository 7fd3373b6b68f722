using System.Numerics;
using Tactorix.Battle.View.Gestures;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>A rectangle of the interface through which no press reaches the board, while it is switched on.</summary>
/// <remarks>Not used yet. For parts of a screen over the board that take no presses themselves.</remarks>
public sealed class IgnoreBehaviourCollider : BoxEditorDrawer, IIgnoreBehaviourCollider
{
    public bool Collide(Vector3 screenPosition)
    {
        if (Camera.Main.Live() is not { } camera)
            return false;
        var middle = Transform.Position + shift * (Transform.Parent is { } parent ? parent.LossyScale : Vector3.One);
        var (off, reach) = (Vector3.Abs(camera.ScreenToWorld(screenPosition) - middle), size * Transform.LossyScale / 2);
        return off.X <= reach.X && off.Y <= reach.Y;
    }

    protected override void OnEnabled() => MonsterActionListener.RegisterIgnoreBehaviourCollider(this);

    protected override void OnDisabled() => MonsterActionListener.UnregisterIgnoreBehaviourCollider(this);
}
