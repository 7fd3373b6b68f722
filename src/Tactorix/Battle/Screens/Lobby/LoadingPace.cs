namespace Tactorix.Battle.Screens.Lobby;

/// <summary>Progress of a decorative loading bar, with random speed and pauses.</summary>
/// <param name="duration">Duration in seconds at constant speed, without pauses.</param>
/// <param name="stops">Maximum number of pauses.</param>
public sealed class LoadingPace(float duration, int stops)
{
    private const float ShortestRest = 0.1f;

    private readonly Queue<float> _stopPoints = MakeStops(duration, stops);
    private float _time;
    private float _speed = 1;
    private float _acceleration = EngineRandom.Float(-5, 5);

    public bool IsDone => _time >= duration;

    /// <summary>Progress, 0 to 1.</summary>
    public float Part => Math.Clamp(_time / duration, 0, 1);

    /// <summary>Returns whether a pause begins now. Each pause is reported once.</summary>
    public bool TakeStop() => _stopPoints.TryPeek(out var stop) && _time > stop && _stopPoints.TryDequeue(out _);

    public void Step(float dt)
    {
        if (_speed <= 0.5f)
            _acceleration = EngineRandom.Float(0, 5);
        else if (_speed >= 1.5f)
            _acceleration = EngineRandom.Float(-5, 0);
        else if (EngineRandom.Int(0, 100) < 10)
            _acceleration = EngineRandom.Float(-5, 5);
        _time += dt * _speed;
        _speed += _acceleration * dt;
    }

    /// <summary>Positions of the pauses. Some lie beyond the end and are never reached.</summary>
    private static Queue<float> MakeStops(float duration, int most)
    {
        var points = new Queue<float>();
        var last = 0f;
        while (points.Count < most && duration - last >= ShortestRest)
            points.Enqueue(last += EngineRandom.Float(last, duration));
        return points;
    }
}
