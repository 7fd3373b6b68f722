using System.Numerics;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>Lets one kind of projectile fly, as often as it is asked, several at once if need be.</summary>
public sealed class ProjectileAnimation : IProjectileAnimation
{
    private readonly List<ProjectileFlight> _currentAnimations = [];
    private readonly Action<ProjectileFlight> _land;
    private readonly IProjectileGenerator _objectGenerator;
    private readonly float _pathModifier;

    /// <param name="signature">See <see cref="ProjectileSignature"/>.</param>
    /// <param name="defaultType">For a signature that names none.</param>
    public ProjectileAnimation(string signature, ProjectileType defaultType)
    {
        var (name, type, arc) = ProjectileSignature.Parse(signature, defaultType);
        _pathModifier = arc;
        _objectGenerator = type == ProjectileType.Effect ? new EffectProjectileGenerator(name) : new SpriteProjectileGenerator(name);
        _land = Land;
    }

    public enum ProjectileType
    {
        Effect = 0,
        Sprite = 1,
    }

    public IPromise AnimateProjectile(Transform parent, Vector3 startPosition, Vector3 targetPosition, float time)
    {
        if (_objectGenerator.GenerateProjectile(parent).Live() is not { } projectile)
        {
            Log.Info("NULL!!!");
            return new Deferred().Resolve();
        }
        var flight = projectile.Get<ProjectileFlight>() is { } known ? known : projectile.Add<ProjectileFlight>();
        _currentAnimations.Add(flight);
        return flight.Begin(startPosition, targetPosition, time, _pathModifier, EffectAnimationUtils.ShouldRotateEffect(projectile.Tag), _land);
    }

    /// <summary>Takes back what flies. Whoever waits for its arrival is not told: nothing has been hit.</summary>
    public void Dispose()
    {
        while (_currentAnimations.Count > 0)
            Land(_currentAnimations[^1]);
    }

    private void Land(ProjectileFlight flight)
    {
        _currentAnimations.Remove(flight);
        if (flight == null)
            return; // the scene has gone
        flight.Enabled = false;
        _objectGenerator.DisposeProjectile(flight.Owner);
    }
}
