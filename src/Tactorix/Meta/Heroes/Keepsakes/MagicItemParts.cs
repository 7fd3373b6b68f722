/*
 * Building blocks for showing a keepsake: its header, its effect on the skill, and the monster it
 * belongs to. Each is filled by its own Init and knows nothing of the others, so a window can
 * combine them as it likes. The static methods give the same rarity label and skill texts to
 * callers that have no such block.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Heroes.Keepsakes;

// What the keepsake's tab and its three windows share.

/// <summary>A keepsake's card, name and rarity.</summary>
public sealed class MagicItemHeader : SceneNode
{
    // From the blueprint.
    private EquipItem _equipItem = null!;
    private CanvasText _equipNameLabel = null!, _rarityLabel = null!;

    public static void ShowRarity(CanvasText label, ItemRarity rarity)
    {
        Localization.Localize(label, MonsterDataUtils.GetItemRarityName(rarity));
        // The cast goes by number, so ItemRarity and Rarity must give the same rank the same
        // value, or the colour will not fit the name.
        label.Color = RarityColorsController.GetLabelColor((Rarity)rarity);
    }

    public void Init(MagicEquipData item)
    {
        _equipItem.Init(item, showAmount: false);
        Localization.Localize(_equipNameLabel, item.GetTitle());
        ShowRarity(_rarityLabel, item.Rarity);
        // Copied from the rarity label, which therefore has to be coloured first.
        _equipNameLabel.Color = _rarityLabel.Color;
    }
}

/// <summary>The party piece as it is with the keepsake.</summary>
public sealed class MagicItemSkill : SceneNode
{
    // From the blueprint.
    private CanvasImage _skillIcon = null!;
    private CanvasText _skillNameLabel = null!, _skillDescriptionLabel = null!;

    /// <summary>
    /// A new creator is made at each access, so nothing is carried over from one description to the
    /// next.
    /// </summary>
    private static SkillDescriptionCreator Descriptions => new(new ConfigLocalizationService());

    public static string Describe(MagicEquipData item, MonsterData monster) =>
        MiniEventUtils.ConvertColorStringFromWdgtToCnvs(Descriptions.LocalizeUnequipped(item.staticData, monster));

    /// <summary>
    /// Takes the static data, so the addition can be described without an item that the player
    /// holds.
    /// </summary>
    public static string DescribeAddition(MagicEquipStaticData item, MonsterData monster) =>
        MiniEventUtils.ConvertColorStringFromWdgtToCnvs(Descriptions.LocalizeMagicEquipSkillAddition(item, monster));

    public void Init(MagicEquipData item, MonsterData monster)
    {
        // An item without an icon of its own, which has an empty name here and not null, shows the
        // monster's skill icon.
        _skillIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(
            item.SkillIcon.Length > 0 ? item.SkillIcon : monster.staticData.skillIcon);
        Localization.Localize(_skillNameLabel, item.SkillName);
        Localization.Localize(_skillDescriptionLabel, Describe(item, monster));
    }
}

/// <summary>The keepsake's owner, large.</summary>
public sealed class MagicItemOwner : SceneNode
{
    // From the blueprint.
    private AnimatedCNVSMonster _animatedMonster = null!;
    private RectTransform _animatedMonsterRectTransform = null!;
    private UnlockMonsterBigPresets _monsterBigPresets = null!;

    /// <summary>
    /// Remembers the figure between Init and OnEnabled, which can come in either order. Null means
    /// that no monster has been set yet.
    /// </summary>
    private string? _figure;

    public void Init(MonsterData monster)
    {
        _figure = UnlockMonsterBigPresets.GetAnimationId(monster);
        // A figure without a preset leaves the rectangle as it is.
        _monsterBigPresets.GetMonsterPresetById(_figure)?.ApplyTo(_animatedMonsterRectTransform);
        // While the object is inactive the animation is left to OnEnabled, which runs when it
        // becomes visible. If it is active already, that call will not come, so it is made here.
        if (Owner.ActiveInHierarchy)
            OnEnabled();
    }

    protected override void OnEnabled()
    {
        if (_figure != null)
            _animatedMonster.SetAnimation(_figure, showAnimated: true, manualShow: false);
    }
}
