using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>Shows one of five sprites, by rarity. Templates can switch it.</summary>
/// <remarks>Not used yet. For blueprints with a picture for each rarity.</remarks>
public sealed class RarityObjectsController : SceneNode
{
    // From the blueprint.
    private SpriteWidget commonObject = null!, unommonObject = null!, rareObject = null!, epicObject = null!, legendaryObject = null!;

    /// <summary>A rarity beyond those five shows none.</summary>
    public void CheckActiveState(Rarity rarity)
    {
        foreach (var (i, sprite) in ((SpriteWidget[])[commonObject, unommonObject, rareObject, epicObject, legendaryObject]).Index())
            sprite.Owner.SetActive(rarity == Rarity.COMMON + i);
    }
}
