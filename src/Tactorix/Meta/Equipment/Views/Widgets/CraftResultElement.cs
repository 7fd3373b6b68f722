/*
 * Turns a list of components into one of five chance levels and shows it as an icon and a
 * localized text. The blueprint's _type picks the question: ShowSlot counts the components that
 * share the most frequent slot, and ShowUpgrade compares their value with that of the next grade.
 * Both return a RandomType, and Random makes Init hide the element.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>Says how likely some components are to give their most frequent slot, or a higher grade. Hidden without components.</summary>
public sealed class CraftResultElement : SceneNodeExt
{
    // From the blueprint.
    private InfoType _type;
    private SpriteWidget icon = null!;
    private LabelWidget description = null!;

    public enum InfoType
    {
        Slot = 0,
        Upgrade = 1,
    }

    public enum RandomType
    {
        Random = 0,
        Low = 1,
        Medium = 2,
        High = 3,
        Guaranteed = 4,
    }

    public static RandomType GetRandomTypeByCount(int count) => count switch
    {
        0 => RandomType.Random,
        <= 3 => RandomType.Low,
        <= 5 => RandomType.Medium,
        <= 7 => RandomType.High,
        _ => RandomType.Guaranteed,
    };

    /// <param name="modifier">How many times the components' value the next grade is worth.</param>
    public static RandomType GetRandomTypeByModifier(float modifier)
    {
        var max =
            (Locator.GetService<IConstants>() ?? throw new InvalidOperationException("The constants have not been read")).MaxCraftModifier;
        // Splits the range from 1 to the maximum into quarters. With a maximum of 5 a quarter is
        // 1: up to 1 is Guaranteed, up to 2 High, up to 4 Medium, and above that Low.
        var quarter = (max - 1) * 0.25f;
        return modifier <= 1 ? RandomType.Guaranteed
            : modifier <= 1 + quarter ? RandomType.High
            : modifier <= max - quarter ? RandomType.Medium
            : RandomType.Low;
    }

    public void Init(IReadOnlyList<EquipData> components)
    {
        var chance = _type == InfoType.Slot ? ShowSlot(components) : ShowUpgrade(components);
        Localization.Localize(description, chance == RandomType.Random ? "" : "#forge_info_chance_" + chance.ToString().ToLowerInvariant());
        Owner.SetActive(chance != RandomType.Random);
    }

    private RandomType ShowSlot(IReadOnlyList<EquipData> components)
    {
        var slot = EquipUtils.TargetElement(components.Select(item => item.SlotId), out var count);
        // Without components there is no slot to show, so the icon for all slots is used.
        icon.SpriteName = EquipStaticData.SlotSprites[count == 0 ? IForgeModule.AllSlots : slot];
        return GetRandomTypeByCount(count);
    }

    private RandomType ShowUpgrade(IReadOnlyList<EquipData> components)
    {
        icon.SpriteName = "i_star_equip";
        if (components.Count == 0)
            return RandomType.Random;
        var next = CraftValuesDataHelper.GetNextKey(EquipUtils.GetMinResultQuality(components));
        // A next grade worth 300 against components worth 100 gives 3. The cast applies before the
        // division, so the fraction is kept.
        return GetRandomTypeByModifier(
            (float)CraftValuesDataHelper.GetCraftValues(next.rarity, next.inner_id).craftValue / EquipUtils.GetMinCraftValue(components));
    }
}
