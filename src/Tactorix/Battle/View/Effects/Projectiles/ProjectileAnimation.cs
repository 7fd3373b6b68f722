using System.Numerics;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>Animates projectiles of one kind. Several can fly at the same time.</summary>
public sealed class ProjectileAnimation : IProjectileAnimation
{
    private readonly List<ProjectileFlight> _currentAnimations = [];
    private readonly Action<ProjectileFlight> _land;
    private readonly IProjectileGenerator _objectGenerator;
    private readonly float _pathModifier;

    /// <param name="signature">See <see cref="ProjectileSignature"/>.</param>
    /// <param name="defaultType">Used if the signature names none.</param>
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
        return flight.Begin(
            startPosition, targetPosition, time, _pathModifier, EffectAnimationUtils.ShouldRotateEffect(projectile.Tag), _land);
    }

    /// <summary>Removes all flying projectiles. Their promises do not resolve, since nothing was hit.</summary>
    public void Dispose()
    {
        while (_currentAnimations.Count > 0)
            Land(_currentAnimations[^1]);
    }

    private void Land(ProjectileFlight flight)
    {
        _currentAnimations.Remove(flight);
        if (flight == null)
            return; // the scene has been unloaded
        flight.Enabled = false;
        _objectGenerator.DisposeProjectile(flight.Owner);
    }
}
