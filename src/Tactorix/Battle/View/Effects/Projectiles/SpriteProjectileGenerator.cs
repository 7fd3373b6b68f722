/*
 * Clones an arrow template for each projectile and gives the clone the sprite named in the
 * constructor. Clones are not pooled: disposing of one destroys it. The template sits in a static
 * field, so all generators share it.
 */
namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>Uses sprites as projectiles, such as arrows.</summary>
public sealed class SpriteProjectileGenerator(string spriteName) : IProjectileGenerator
{
    private static SceneItem? _arrowPref;

    private static SceneItem? ArrowPref
    {
        get
        {
            // A failed load leaves the field null, so the next call tries again.
            if (_arrowPref == null)
                _arrowPref = Resources.Load<SceneItem>("Blueprints/BattleBlueprints/ArrowElement");
            return _arrowPref;
        }
    }

    public SceneItem? GenerateProjectile(Transform parent)
    {
        if (ArrowPref.Live() is not { } template)
            return null;
        var arrow = Blueprint.Clone(template, parent);
        if (arrow.GetInChildren<ArrowPrefScript>() is { } script)
            script.Init(spriteName);
        return arrow;
    }

    public void DisposeProjectile(SceneItem projectile) => SceneObject.Destroy(projectile);
}

/// <summary>Component of the arrow template.</summary>
public sealed class ArrowPrefScript : SceneNode
{
    private SpriteWidget arrowSprite = null!; // from the blueprint

    public void Init(string spriteName)
    {
        arrowSprite.SpriteName = spriteName;
        // Runs after the name is set, so that the size is fitted to the new sprite.
        arrowSprite.MakePixelPerfect();
    }
}
