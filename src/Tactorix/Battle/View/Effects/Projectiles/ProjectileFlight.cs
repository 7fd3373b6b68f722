using System.Numerics;
using Tactorix.Battle.View.Settings;

namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>Moves its item from the shooter to the target. It stays on the pooled item for the next shot.</summary>
internal sealed class ProjectileFlight : SceneNode
{
    private static readonly Vector3 Nearer = new(0, 0, -3); // than the target

    private Vector3 _start, _target, _last;
    private float _passed, _length, _arc;
    private bool _inverse;
    private Deferred _arrived = null!; // set when it begins
    private Action<ProjectileFlight> _land = null!;

    /// <param name="arc">Arc of the path; 0 is straight.</param>
    /// <param name="turns">False for projectiles that do not rotate.</param>
    /// <param name="land">Returns the projectile to its pool when it has arrived.</param>
    public IPromise Begin(Vector3 start, Vector3 target, float seconds, float arc, bool turns, Action<ProjectileFlight> land)
    {
        _start = start + Nearer;
        _target = target + Nearer;
        _last = start + Nearer;
        _passed = 0;
        _length = seconds;
        _land = land;
        _arc = TimeDebugController.instance.projectileHeightPerDistanceMultiplier * Vector3.Distance(start, target) * arc;
        _inverse = turns && start.X >= target.X;
        var scale = Transform.LocalScale;
        Transform.LocalScale = scale with { X = _inverse ? -MathF.Abs(scale.X) : MathF.Abs(scale.X) };
        Transform.Position = _start;
        Head(target - start + new Vector3(0, 4 * _arc, 0));
        Enabled = true;
        return _arrived = new();
    }

    protected override void OnFrame()
    {
        _passed += Time.Delta;
        var share = _length > 0 ? MathF.Min(1, _passed / _length) : 1;
        var now = Vector3.Lerp(_start, _target, share) + new Vector3(0, 4 * share * (1 - share) * _arc, 0);
        Transform.Position = now;
        Head(now - _last);
        _last = now;
        if (share < 1)
            return;
        var arrived = _arrived; // returning it may start the next flight
        _land(this);
        arrived.Resolve();
    }

    private void Head(Vector3 way)
    {
        if (way.X != 0 || way.Y != 0)
            Transform.LocalEuler = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - (_inverse ? 180 : 0));
    }
}
