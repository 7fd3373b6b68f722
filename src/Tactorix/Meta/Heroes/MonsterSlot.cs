using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Meta.Heroes;

// TODO: a beginning: the picture of what is worn, without the marks and actions of the heroes' screens.

/// <summary>A place for equipment on a monster.</summary>
public sealed class MonsterSlot : SceneNode
{
    // From the blueprint.
    private CanvasImage itemIcon = null!;
    private SceneItem _itemTypeContainer = null!;

    public enum SlotType
    {
        None = -1,
        Helmet = 1,
        Armor = 2,
        Boots = 3,
        Necklace = 4,
        Weapon = 5,
        Ring = 6,
    }

    /// <summary>Null in an empty slot.</summary>
    public IEquipDataProvider? Data { get; private set; }

    public void Init(IEquipDataProvider? data)
    {
        Data = data;
        itemIcon.Sprite = data == null ? null : AtlasesCollectionLoader.GetSpriteByName(data.SpriteName);
        itemIcon.Owner.SetActive(itemIcon.Sprite != null);
        _itemTypeContainer.SetActive(data == null);
    }
}
