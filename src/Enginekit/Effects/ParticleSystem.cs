/*
 * Simulates particles on the CPU. Begin enters a system in the static list Active, and StepAll
 * advances each listed system that isn't paused, then drops those that neither emit nor hold
 * particles. A step moves the living particles, bears new ones and then extends the trails, in
 * that order. The living fill the first _count slots of _particles without gaps, and the trail of
 * slot i begins at i * TrailPoints in _ways, so compaction has to move both. The renderer reads
 * the result through the internal members.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>
/// Many small pictures that are emitted, move and disappear. It plays whenever its item is enabled, so to restart it disable and enable the
/// item. An effect is a tree of systems; calls on its root apply to all of them.
/// </summary>
public sealed class ParticleSystem : SceneNode
{
    private const int TrailPoints = 14;
    private static readonly List<ParticleSystem> Active = [];

    /// <summary>
    /// Slots from _count on hold leftovers, which a birth overwrites.
    /// </summary>
    private Particle[] _particles = [];
    private TrailPoint[] _ways = [];
    private int _count;
    private float _time, _owed; // since the beginning of the round; the part of a particle that is still to come
    /// <summary>
    /// _listed keeps a system from entering Active twice, which would step it twice a frame.
    /// </summary>
    private bool _emits, _paused, _listed;
    private Vector3? _lastPlace; // null until the first step, since items are often placed after they were enabled

    [Data] public MainModule main = new();
    [Data] public EmissionModule emission = new();
    [Data] public ShapeModule shape = new();
    [Data] public VelocityOverLifetimeModule velocityOverLifetime = new() { Enabled = false };
    [Data] public LimitVelocityOverLifetimeModule limitVelocityOverLifetime = new() { Enabled = false };
    [Data] public ForceOverLifetimeModule forceOverLifetime = new() { Enabled = false };
    [Data] public InheritVelocityModule inheritVelocity = new() { Enabled = false };
    [Data] public ColorOverLifetimeModule colorOverLifetime = new() { Enabled = false };
    [Data] public SizeOverLifetimeModule sizeOverLifetime = new() { Enabled = false };
    [Data] public RotationOverLifetimeModule rotationOverLifetime = new() { Enabled = false };
    [Data] public TrailModule trails = new() { Enabled = false };

    /// <summary>True from <see cref="Play"/> until the last particle is gone, unless the system is stopped or paused.</summary>
    public bool IsPlaying { get; private set; }

    public int ParticleCount => _count;

    internal ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, _count);

    /// <summary>Seconds of its own time.</summary>
    internal float Clock { get; private set; }

    /// <summary>From the particles' space to the world. Particles in world space are still scaled like the item.</summary>
    internal Matrix4x4 Place => main.InWorld ? Matrix4x4.Identity : Item.Transform.LocalToWorld;

    /// <summary>
    /// In world space Place is the identity, so the item's scale has to enter the size here.
    /// Otherwise Place brings it, and a second factor would apply it twice.
    /// </summary>
    private float WorldSize => main.InWorld ? Scale : 1;
    private float Scale => MathF.Abs(Item.Transform.LossyScale.Y);

    /// <summary>Starts or resumes the system. Does nothing while it plays.</summary>
    public void Play(bool children = true) => Each(children, static s => s.Begin());

    /// <summary>Stops emitting. Existing particles live on.</summary>
    public void Stop(bool children = true) => Each(children, static s => s.IsPlaying = s._emits = s._paused = false);

    /// <summary>Freezes all particles until <see cref="Play"/>.</summary>
    public void Pause(bool children = true) => Each(children, static s => (s.IsPlaying, s._paused) = (false, s._paused || s.IsPlaying));

    /// <summary>Removes all particles.</summary>
    public void Clear(bool children = true) => Each(children, static s => s._count = 0);

    public void Restart(bool children = true)
    {
        // Stop has to come first: it clears IsPlaying and _paused, with which Begin would return
        // early or merely resume the old round.
        Stop(children);
        Clear(children);
        Play(children);
    }

    /// <summary>Whether there are particles, or more will be emitted.</summary>
    public bool IsAlive(bool children = true) => _emits || _count > 0 || children && AnyAliveBelow(Item.Transform);

    /// <summary>Copies the living particles, as many as there is room for, and gives their number.</summary>
    public int GetParticles(Particle[] into)
    {
        var count = Math.Min(_count, into.Length);
        _particles.AsSpan(0, count).CopyTo(into);
        return count;
    }

    /// <summary>Replaces the living particles.</summary>
    public void SetParticles(Particle[] from, int count)
    {
        // Makes room for the whole count, even beyond MaxParticles, which limits births only.
        Reserve(count);
        from.AsSpan(0, count).CopyTo(_particles);
        _count = count;
    }

    /// <summary>Of all particles that live.</summary>
    public void SetOpacity(byte opacity)
    {
        foreach (ref var particle in _particles.AsSpan(0, _count))
            particle.StartColor = particle.StartColor with { A = opacity };
    }

    internal static void StepAll(float dt)
    {
        // Runs backwards, so that removing an entry shifts only those that have had their turn.
        for (var i = Active.Count - 1; i >= 0; i--)
        {
            var system = Active[i];
            // A paused system isn't stepped but stays listed while it has particles or is still to
            // emit, so that Play can resume it.
            if (!system._paused)
                system.Step(dt);
            if (system._emits || system._count > 0)
                continue;
            system.IsPlaying = system._paused = system._listed = false;
            Active.RemoveAt(i);
        }
    }

    internal static void Reset() => Active.Clear();

    internal ReadOnlySpan<TrailPoint> WayOf(int particle) => _ways.AsSpan(particle * TrailPoints, _particles[particle].TrailLength);

    internal float SizeOf(in Particle p) =>
        p.StartSize * WorldSize * (sizeOverLifetime.Enabled ? sizeOverLifetime.Size.At(p.Share, p.Chance) : 1);

    internal Color ColorOf(in Particle p) =>
        colorOverLifetime.Enabled ? (Color)p.StartColor * colorOverLifetime.Color.At(p.Share, p.Chance) : (Color)p.StartColor;

    protected override void OnEnabled()
    {
        if (main.PlayOnEnable)
            Begin();
    }

    protected override void OnDisabled()
    {
        // The pause is dropped too, so that enabling the item begins a new round instead of
        // resuming.
        IsPlaying = _emits = _paused = false;
        _count = 0;
        if (_listed)
            Active.Remove(this);
        _listed = false;
    }

    private static bool AnyAliveBelow(Transform parent)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            // Asks without children, because the recursion beside it visits them anyway.
            if (Of(parent[i]) is { } system && system.IsAlive(children: false) || AnyAliveBelow(parent[i]))
                return true;
        }
        return false;
    }

    private static void EachBelow(Transform parent, Action<ParticleSystem> act)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            // Items without a system are passed through, so systems further down are still
            // reached.
            if (Of(parent[i]) is { } system)
                act(system);
            EachBelow(parent[i], act);
        }
    }

    private static ParticleSystem? Of(Transform transform)
    {
        // Takes the first system on the item.
        foreach (var node in transform.Item.Nodes)
        {
            if (node is ParticleSystem system)
                return system;
        }
        return null;
    }

    private void Each(bool children, Action<ParticleSystem> act)
    {
        act(this);
        if (children)
            EachBelow(Item.Transform, act);
    }

    private void Begin()
    {
        if (IsPlaying || !Running)
            return;
        IsPlaying = true;
        if (!_listed)
            Active.Add(this);
        _listed = true;
        // After a pause, the time, the owed part and the particles go on as they were. After Stop
        // this is skipped, and a new round begins among the particles still alive.
        if (_paused)
        {
            _paused = false;
            return;
        }
        _time = 0;
        _owed = 0;
        _emits = true;
        // Keeps a move made between two rounds from counting as motion of the first frame.
        _lastPlace = null;
    }

    private void Step(float dt)
    {
        Clock += dt;
        // Runs before Emit, because Bear already advances newborn particles by their share of the
        // frame; the other way round they would move twice. Trails come last, when all positions
        // are final.
        Age(dt);
        if (_emits)
            Emit(dt);
        if (trails.Enabled)
            FollowParticles();
        _lastPlace = Item.Transform.Position;
    }

    /// <summary>Moves living particles and removes dead ones. The order is kept, because it decides which particle is on top.</summary>
    private void Age(float dt)
    {
        var kept = 0;
        var air = new Surroundings(this);
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _particles[i];
            // A particle that would reach its lifetime within this step goes without a last move:
            // with age 0.95 and lifetime 1, a step of 0.1 removes it.
            if (p.Age + dt >= p.Lifetime)
                continue;
            Move(ref p, dt, air);
            // Closes the gaps: if slot 1 of four dies, 2 moves to 1 and 3 to 2, each along with
            // its trail points.
            if (kept != i)
            {
                _particles[kept] = p;
                if (trails.Enabled)
                    _ways.AsSpan(i * TrailPoints, TrailPoints).CopyTo(_ways.AsSpan(kept * TrailPoints));
            }
            kept++;
        }
        _count = kept;
    }

    private void Move(ref Particle p, float dt, in Surroundings air)
    {
        // The age goes first, so that curves are read at the end of the step.
        p.Age += dt;
        var (share, chance) = (p.Share, p.Chance);
        var velocity = p.Velocity + air.Down * (main.Gravity.At(share, chance) * dt);
        if (forceOverLifetime.Enabled)
            velocity += new Vector3(forceOverLifetime.X.At(share, chance), forceOverLifetime.Y.At(share, chance), 0) * (dt * air.Scale);
        if (limitVelocityOverLifetime.Enabled)
            velocity = Slow(velocity, share, chance, dt, air.Scale);
        // Only Velocity carries over to the next step. What Steer adds goes into Heading alone, so
        // it acts as a speed and doesn't pile up from frame to frame.
        p.Velocity = p.Heading = velocity;
        if (velocityOverLifetime.Enabled)
            p.Heading = Steer(p, air);
        p.Position += p.Heading * dt;
        if (rotationOverLifetime.Enabled)
            p.Rotation += rotationOverLifetime.Z.At(share, chance) * dt;
    }

    private Vector3 Slow(Vector3 velocity, float share, float chance, float dt, float scale)
    {
        // Exponential decay gives the same result for one long step as for two half ones.
        velocity *= MathF.Exp(-limitVelocityOverLifetime.Drag.At(share, chance) * dt);
        var (speed, limit) = (velocity.Length(), limitVelocityOverLifetime.Limit.At(share, chance) * scale);
        if (limit <= 0 || speed <= limit)
            return velocity;
        // The power makes the loss independent of the frame rate. With limit 10, speed 30 and
        // Dampen 0.5, a sixtieth of a second leaves 20; a thirtieth leaves 15, the same as two
        // sixtieths.
        var left = MathF.Pow(1 - limitVelocityOverLifetime.Dampen, dt * 60);
        return velocity * ((limit + (speed - limit) * left) / speed);
    }

    private Vector3 Steer(in Particle p, in Surroundings air)
    {
        var (v, share, chance) = (velocityOverLifetime, p.Share, p.Chance);
        var heading = p.Velocity + new Vector3(v.X.At(share, chance), v.Y.At(share, chance), 0) * air.Scale;
        var arm = p.Position - air.Centre;
        var length = arm.Length();
        // In the very centre there is no direction outwards, and dividing by the length would
        // fail. (-Y, X) is the arm turned a quarter counter-clockwise at full length, so the speed
        // grows with the distance: 90 degrees a second at distance 10 give about 15.7 units a
        // second.
        if (length > 0)
            heading += arm / length * (v.Radial.At(share, chance) * air.Scale)
                + new Vector3(-arm.Y, arm.X, 0) * (v.Orbital.At(share, chance) * (MathF.PI / 180));
        return heading * v.SpeedModifier.At(share, chance);
    }

    /// <summary>Emits the particles that are due in this frame, each advanced by the part of the frame that has already passed.</summary>
    private void Emit(float dt)
    {
        // Splits the frame where a round ends. With Duration 1, time 0.95 and a frame of 0.1, a
        // looping system emits for 0.05 in the old round and 0.05 in the new one. What is left
        // after a piece is passed on, as it adds to the age of the particles born in it.
        for (var left = dt; left > 0 && _emits;)
        {
            var step = Math.Min(left, Math.Max(main.Duration - _time, 0));
            left -= step;
            if (emission.Enabled)
                EmitDuring(step, left, dt);
            _time += step;
            if (_time < main.Duration)
                continue;
            // With a duration of 0 the steps would use up no time, so looping would never leave
            // this loop.
            _emits = main.Loop && main.Duration > 0;
            _time = 0;
        }
    }

    private void EmitDuring(float step, float after, float dt)
    {
        var end = _time + step;
        foreach (var burst in emission.Bursts)
        {
            // The start of the span counts and its end doesn't, so a burst on the border between
            // two frames fires once. One set at the Duration or later lies outside the round.
            if (burst.Time < _time || burst.Time >= end)
                continue;
            for (var i = (int)MathF.Round(burst.Count.At(0, EngineRandom.Float(0, 1))); i > 0; i--)
                Bear(after + end - burst.Time, dt);
        }
        // The fixed chance of 0.5 takes the middle between two constants or curves.
        var rate = emission.Rate.At(_time / main.Duration, 0.5f);
        _owed += rate * step;
        // Spaces the births by 1 / rate, oldest first: 2.5 owed at a rate of 100 gives ages of
        // 0.015 and 0.005, and 0.5 stays for the next frame. The cap keeps a birth from lying
        // before this step when the rate has changed.
        for (; _owed >= 1; _owed--)
            Bear(after + Math.Min((_owed - 1) / rate, step), dt);
    }

    /// <param name="age">Seconds since its birth.</param>
    /// <param name="dt">The whole frame, over which the item has moved.</param>
    private void Bear(float age, float dt)
    {
        // A birth that finds the system full is dropped, not put off, since the caller has already
        // counted it.
        if (_count >= main.MaxParticles)
            return;
        // Start values follow the progress of the round, not of a life. Each gets its own random
        // number, so that large particles, say, aren't also the fast ones.
        var (round, chance) = (Math.Clamp(_time / main.Duration, 0, 1), EngineRandom.Float(0, 1));
        var lifetime = main.StartLifetime.At(round, EngineRandom.Float(0, 1));
        if (age >= lifetime)
            return;
        // Has to come before the reference to the slot is taken, since growing replaces the array.
        Reserve(_count + 1);
        var (place, direction) = ShapeBirth();
        var velocity = direction * main.StartSpeed.At(round, EngineRandom.Float(0, 1));
        if (main.InWorld)
        {
            var toWorld = Item.Transform.LocalToWorld;
            var here = Item.Transform.Position;
            var moved = here - (_lastPlace ?? here);
            // Puts the birth back on the item's way: if the item moved by 10 and the particle is
            // half a frame old, it starts 5 behind. Fast items thus leave an even track instead of
            // one clump a frame.
            place = Vector3.Transform(place, toWorld) - moved * Math.Min(age / dt, 1);
            // Turns and scales the velocity but leaves out the item's position, which has no part
            // in a direction.
            velocity = Vector3.TransformNormal(velocity, toWorld);
            if (inheritVelocity.Enabled)
                velocity += moved / dt * inheritVelocity.Curve.At(0, chance);
        }
        ref var p = ref _particles[_count++];
        // Setting the whole slot also resets TrailLength to 0, so the ribbon of the slot's former
        // particle is gone.
        p = new()
        {
            Position = place,
            Velocity = velocity,
            Heading = velocity,
            Lifetime = lifetime,
            StartSize = main.StartSize.At(round, EngineRandom.Float(0, 1)),
            StartColor = main.StartColor.At(round, EngineRandom.Float(0, 1)),
            Rotation = main.StartRotation.At(round, EngineRandom.Float(0, 1)),
            Chance = chance,
        };
        // Catches up on the time since birth, so particles of one frame are already spread along
        // their way.
        Move(ref p, age, new(this));
    }

    private (Vector3 Place, Vector3 Direction) ShapeBirth()
    {
        if (!shape.Enabled)
            return (default, Vector3.UnitY);
        // Direction 90 with Arc 60 gives angles from 60 to 120 degrees.
        var angle = (shape.Direction + EngineRandom.Float(-0.5f, 0.5f) * shape.Arc) * (MathF.PI / 180);
        var direction = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
        if (shape.Shape == ParticleShape.Box)
            return (
                shape.Position + shape.Scale * new Vector3(EngineRandom.Float(-0.5f, 0.5f), EngineRandom.Float(-0.5f, 0.5f), 0), direction);
        // Thickness 0.25 gives distances from 0.75 to 1 of the radius; the random number is drawn
        // between their squares, 0.5625 and 1.
        var inner = 1 - shape.Thickness;
        var distance = MathF.Sqrt(EngineRandom.Float(inner * inner, 1)); // as many near the rim as its length asks for
        return (shape.Position + direction * shape.Scale * (shape.Radius * distance), direction);
    }

    private void FollowParticles()
    {
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _particles[i];
            p.TrailLength = Ribbon.Follow(_ways.AsSpan(i * TrailPoints, TrailPoints), p.TrailLength, p.Position, Clock, trails.Lifetime);
        }
    }

    private void Reserve(int count)
    {
        // Doubles the room from 8 on, so that births seldom copy the array: with a MaxParticles of
        // 100 it grows to 8, 16, 32, 64 and 100. A larger count is still met in full.
        if (_particles.Length < count)
            Array.Resize(ref _particles, Math.Max(count, Math.Min(main.MaxParticles, Math.Max(8, _particles.Length * 2))));
        if (trails.Enabled && _ways.Length < _particles.Length * TrailPoints)
            Array.Resize(ref _ways, _particles.Length * TrailPoints);
    }

    /// <summary>What is the same for all particles of a frame, in their space.</summary>
    private readonly struct Surroundings
    {
        public readonly Vector3 Centre, Down;
        public readonly float Scale;

        public Surroundings(ParticleSystem system)
        {
            var transform = system.Item.Transform;
            if (system.main.InWorld)
            {
                // World space lacks the item's scale, so the modules' units are multiplied by it
                // here.
                Scale = system.Scale;
                Centre = transform.Position;
                Down = -Vector3.UnitY * Scale;
            }
            else
            {
                Scale = 1;
                // Turns the world's down into the item's space, so that gravity pulls down even
                // when the item is rotated. Centre stays at zero, the item's own origin, and Place
                // adds the scale later.
                Down = -Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(transform.Rotation));
            }
        }
    }
}
