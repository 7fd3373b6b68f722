namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>Makes what flies.</summary>
public interface IProjectileGenerator
{
    /// <summary>Null when there is nothing to show.</summary>
    SceneItem? GenerateProjectile(Transform parent);

    void DisposeProjectile(SceneItem projectile);
}
