/*
 * Fills one row with the gem sprite of a rarity and a localized description, and fades it while
 * the addition is locked; InitEmpty hides a spare row, and Init brings it back.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Meta.Equipment.Views;

/// <summary>One line of a magic item's page: what a rarity adds to the monster's skill.</summary>
public sealed class MagicEquipSkillAdditionElement : SceneNode
{
    // From the blueprint.
    private SceneItem _container = null!;
    private CanvasImage _rarityImage = null!;
    private CanvasText _descriptionLabel = null!;
    private CanvasGroup? _canvasGroup;
    private float _lockedCanvasGroupAlpha = 0.7f;

    public void Init(ItemRarity rarity, string description, bool isUnlocked)
    {
        _rarityImage.Sprite = AtlasesCollectionLoader.GetSpriteByName(EquipStaticData.GetGemSprite(rarity));
        Localization.Localize(_descriptionLabel, description);
        _container.SetActive(true);
        SetUnlocked(isUnlocked);
    }

    public void SetUnlocked(bool isUnlocked)
    {
        // Without a canvas group a locked row looks like an unlocked one.
        if (_canvasGroup != null)
            _canvasGroup.Alpha = isUnlocked ? 1 : _lockedCanvasGroupAlpha;
    }

    public void InitEmpty() => _container.SetActive(false);
}
