/*
 * Borrows projectiles from the effect manager by name. The constructor has the effect loaded
 * before the first shot, and DisposeProjectile pushes an instance back to the manager instead of
 * destroying it. Without a manager there is no projectile.
 */
namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>Uses effects as projectiles.</summary>
public sealed class EffectProjectileGenerator : IProjectileGenerator
{
    private readonly string _effectName;
    private CachedService<IEffectManager> _effectManager;

    public EffectProjectileGenerator(string effectName)
    {
        _effectName = effectName;
        _effectManager.Value?.LoadEffect(effectName, 1);
    }

    public SceneItem? GenerateProjectile(Transform parent)
    {
        var projectile = _effectManager.Value?.GetEffect(_effectName, useDummy: true);
        if (projectile != null)
            projectile.Transform.SetParent(parent, keepWorld: false);
        return projectile;
    }

    public void DisposeProjectile(SceneItem projectile) => _effectManager.Value?.PushEffect(projectile);
}
