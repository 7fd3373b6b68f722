using System.Numerics;

namespace Tactorix.Battle.View;

/// <summary>Animates projectiles from an attacker to its target.</summary>
public interface IProjectileAnimation
{
    /// <summary>Resolves when the projectile has arrived.</summary>
    IPromise AnimateProjectile(Transform parent, Vector3 startPosition, Vector3 targetPosition, float time);

    void Dispose();
}
