namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>Creates projectiles.</summary>
public interface IProjectileGenerator
{
    /// <summary>Returns null if there is nothing to show.</summary>
    SceneItem? GenerateProjectile(Transform parent);

    void DisposeProjectile(SceneItem projectile);
}
