using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Economy.Shop;

// TODO: a beginning: the portrait alone, without promotions, stars and the cards of unknown monsters.

/// <summary>A monster's portrait in the colour of its rarity.</summary>
public sealed class MonsterCard : SceneNode
{
    // From the blueprint.
    private CanvasImage _iconSprite = null!;
    private CanvasImage _frameSprite = null!;

    public void Init(MonsterData monster)
    {
        MonsterPortraitsLoader.Instance.Live()?.GetPortrait(monster.image)?.ApplyToSprite(_iconSprite);
        _frameSprite.Color = RarityColorsController.Instance.Live()?.GetMonsterColor(monster.rarity) ?? Color.White;
    }
}
