using System.Numerics;

namespace Tactorix.Battle.View.Units;

/// <summary>Moves a value from one point to another without allocating. Fights have too many movements for a tween each.</summary>
internal struct Glide
{
    private Vector3 _from, _to;
    private float _passed, _length;
    private Ease _ease;

    public bool IsRunning { get; private set; }

    /// <summary>Progress, 0 to 1.</summary>
    public readonly float Done => _passed >= _length ? 1 : Easing.At(_ease, MathF.Max(0, _passed / _length));

    public readonly Vector3 Now => Vector3.Lerp(_from, _to, Done);

    public void Start(Vector3 from, Vector3 to, float seconds, Ease ease, float delay = 0)
    {
        _from = from;
        _to = to;
        _length = seconds;
        _ease = ease;
        _passed = -delay;
        IsRunning = true;
    }

    public void Stop() => IsRunning = false;

    /// <summary>Advances the movement. Returns false if this step was the last.</summary>
    public bool Step(float seconds)
    {
        _passed += seconds;
        return IsRunning = _passed < _length;
    }
}
