using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Rotates and moves an item around its stored rest pose along six curves, in an endless loop.</summary>
/// <remarks>Not used yet. For blueprints of things that sway or turn by themselves.</remarks>
public sealed class CycleRotateElement : SceneNodeExt
{
    // Blueprints fill these by their names.
    [Data] private bool alwaysAnimate;
    [Data] private Curve? localRotateX;
    [Data] private Curve? localRotateY;
    [Data] private Curve? localRotateZ;
    [Data] private Curve? localMoveX;
    [Data] private Curve? localMoveY;
    [Data] private Curve? localMoveZ;
    [Data] private Quaternion defaultRotation = Quaternion.Identity;
    [Data] private Vector3 defaultPosition;
    [Data] private Vector3 xDirection = Vector3.UnitX;
    [Data] private Vector3 yDirection = Vector3.UnitY;
    [Data] private Vector3 zDirection = Vector3.UnitZ;

    private bool _execute; // a single run was requested
    private float _timer;

    public bool execute => alwaysAnimate || _execute || Engine.IsPlaying;

    /// <summary>Seconds per cycle: the length of the longest curve.</summary>
    public float Duration => MathF.Max(
        MathF.Max(Length(localRotateX), MathF.Max(Length(localRotateY), Length(localRotateZ))),
        MathF.Max(Length(localMoveX), MathF.Max(Length(localMoveY), Length(localMoveZ))));

    /// <summary>The item's pose or axes differ from the stored ones.</summary>
    public bool HasChangedState =>
        Transform.LocalRotation != defaultRotation || Transform.LocalPosition != defaultPosition
        || Transform.Right != xDirection || Transform.Up != yDirection || Transform.Forward != zDirection;

    /// <summary>Restarts the cycle.</summary>
    public void Execute()
    {
        _timer = 0;
        _execute = true;
    }

    public void StoreDefaultState()
    {
        defaultRotation = Transform.LocalRotation;
        defaultPosition = Transform.LocalPosition;
        xDirection = Transform.Right;
        yDirection = Transform.Up;
        zDirection = Transform.Forward;
    }

    public void RestoreDefaultState()
    {
        Transform.LocalRotation = defaultRotation;
        Transform.LocalPosition = defaultPosition;
    }

    protected override void OnFrame()
    {
        if (!execute)
            return;
        _timer += Time.Delta;
        if (_timer > Duration)
        {
            _timer = _execute ? 0 : _timer - Duration;
            _execute = false;
        }
        Transform.LocalRotation = defaultRotation * Angles.ToRotation(new(At(localRotateX), At(localRotateY), At(localRotateZ)));
        Transform.LocalPosition = defaultPosition + xDirection * At(localMoveX) + yDirection * At(localMoveY) + zDirection * At(localMoveZ);
    }

    private static float Length(Curve? curve) => curve?.Length ?? 0;

    private float At(Curve? curve) => curve?.At(_timer) ?? 0;
}
