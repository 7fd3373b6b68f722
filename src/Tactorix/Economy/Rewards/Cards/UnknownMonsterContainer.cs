using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>The silhouette of a monster of which only the rarity is known.</summary>
public sealed class UnknownMonsterContainer : SceneNode
{
    // From the blueprint.
    private CanvasImage monsterSprite = null!;
    private CanvasImage lightSprite = null!;

    public void Init(Rarity rarity) =>
        monsterSprite.Color = lightSprite.Color = RarityColorsController.Instance.Live()?.GetMonsterColor(rarity) ?? Color.White;
}

/// <summary>The widget twin of <see cref="UnknownMonsterContainer"/>.</summary>
public sealed class UnknownMonsterContainerWDGT : SceneNode
{
    // From the blueprint.
    private SpriteWidget monsterSprite = null!;
    private LabelWidget center_TF = null!;
    private SpriteWidget lightSprite = null!;

    public void Init(Rarity rarity) =>
        monsterSprite.Color = center_TF.Color = lightSprite.Color = RarityColorsController.Instance.Live()?.GetMonsterColor(rarity)
            ?? Color.White;
}
