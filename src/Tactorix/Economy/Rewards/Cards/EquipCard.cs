/*
 * Fills an equipment card from a reward, from equipment data or from a magic item. Known pieces go
 * through ShowItem, which sets the picture and the known look; unknown ones get only a grade and
 * the undefined containers. Both ways, and InitMagic, meet in ShowGrade, which first gives back
 * the last rarity effect and then sets colours and stars. The effect is borrowed from
 * UiEffectManager, so the card must return it before reuse, which Dispose does for the pool.
 */
using System.Numerics;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>A piece of equipment on a canvas, with the colour and stars of its grade; or an unknown piece of a grade.</summary>
public class EquipCard : SceneNode, IPooledCard
{
    private const string EffectDirectory = "/MagicItem/";

    // From the blueprint.
    private CanvasImage _image = null!;
    private readonly List<SceneItem> stars = [];
    private readonly List<CanvasImage> _colorElements = [];
    private readonly List<CanvasText> _colorLabels = [];
    private readonly List<SceneItem> _defaultContainers = [];
    private readonly List<SceneItem> _undefinedContainers = [];
    /// <summary>
    /// Kept as angles; ResizeEquip converts them to a rotation before use.
    /// </summary>
    private Vector3 _defaultIconRotation;
    private Vector3 _defaultIconPos;
    private Vector2 _defaultIconSize;

    /// <summary>
    /// The borrowed frame effect, or null when the card holds none; only InitMagic sets it.
    /// </summary>
    private SceneItem? _rarityEffect;

    /// <summary>A reward whose id the table lacks gets the unknown look.</summary>
    /// <param name="showRarityOnly">Hides the stars.</param>
    public void Init(IReward reward, bool isRandomView, bool showRarityOnly)
    {
        if (reward is not EquipReward equip)
            throw new NotImplementedException($"An equipment card can't show a reward of type {reward.RewardType}");
        // A random view skips the item even when the table has it, so the card gives away no more
        // than the grade.
        if (!isRandomView && equip.Item is { } item)
        {
            ShowItem(item.SpriteName, item.Rarity, showRarityOnly ? 0 : item.innerId);
            return;
        }
        ShowGrade(reward.ItemRarity, showRarityOnly ? 0 : reward.ItemInnerId);
        SetKnown(false);
    }

    public void Init(IEquipDataProvider equipStatic, bool showRarityOnly) => Init(equipStatic.ConvertToEquipData(), showRarityOnly);

    public void Init(IEquipData equipData, bool showRarityOnly) =>
        ShowItem(equipData.SpriteName, equipData.Rarity, showRarityOnly ? 0 : equipData.InnerId);

    /// <summary>Does nothing for an item that is not magical.</summary>
    public void InitMagic(IEquipData equipData, bool showRarityOnly)
    {
        if (equipData is MagicEquipData item)
            InitMagic(item, showRarityOnly);
    }

    public void InitMagic(MagicEquipData equipData, bool showRarityOnly)
    {
        _image.Sprite = AtlasesCollectionLoader.GetSpriteByName(equipData.SpriteName);
        ShowGrade(equipData.Rarity, showRarityOnly ? 0 : equipData.star);
        // Relies on the order of ItemRarity: grades below Legendary get no frame. ShowGrade has
        // already returned the previous one, so leaving here can't keep an old effect on the card.
        if (equipData.Rarity < ItemRarity.Legendary)
            return;
        // The grade's name becomes part of the effect's name: Legendary gives
        // "fx_magic_item_frame_legendary". Renaming an enum member therefore changes which effect
        // is asked for.
        var effect = "fx_magic_item_frame_" + equipData.Rarity.ToString().ToLowerInvariant();
        UiEffectManager.SetEffectOnParent(effect, EffectDirectory, Owner, ref _rarityEffect, resetEffectPosition: true);
    }

    public void SetColors(ItemRarity rarity)
    {
        var color = RarityColorsController.Instance.Live()?.GetItemColor(rarity) ?? Color.White;
        // Takes only the hue from the rarity and keeps each element's own alpha, so translucent
        // parts stay translucent. Without a colour controller the hue is white.
        foreach (var image in _colorElements)
            image.Color = color.WithAlpha(image.Color.A);
        foreach (var label in _colorLabels)
            label.Color = color.WithAlpha(label.Color.A);
    }

    /// <summary>Sets the icon's size and position. Parameters that are zero take the card's defaults.</summary>
    public void ResizeEquip(UIUtils.SpriteResizeInfoCnvs? customParameters) =>
        IconPlacement.Apply(_image, customParameters, _defaultIconSize, _defaultIconPos, Angles.ToRotation(_defaultIconRotation));

    void IPooledCard.Dispose() => PushEffect();

    /// <summary>
    /// The step that subclasses extend; the Init overloads for known pieces come through here,
    /// while InitMagic sets the picture itself.
    /// </summary>
    protected virtual void ShowItem(string spriteName, ItemRarity rarity, int starCount)
    {
        _image.Sprite = AtlasesCollectionLoader.GetSpriteByName(spriteName);
        ShowGrade(rarity, starCount);
        SetKnown(true);
    }

    private void ShowGrade(ItemRarity rarity, int starCount)
    {
        PushEffect();
        SetColors(rarity);
        stars.ShowFirst(starCount);
    }

    private void SetKnown(bool isKnown)
    {
        foreach (var part in _defaultContainers)
            part.SetActive(isKnown);
        foreach (var part in _undefinedContainers)
            part.SetActive(!isKnown);
    }

    private void PushEffect()
    {
        if (_rarityEffect != null)
            UiEffectManager.PushEffect(_rarityEffect);
        // Forgetting the effect makes a second call harmless: ShowGrade and Dispose may both run
        // without returning it twice.
        _rarityEffect = null;
    }
}

/// <summary>The same for magic items, whose pictures may each need a layout of their own.</summary>
public sealed class MagicItemCard : EquipCard
{
    private readonly List<UIUtils.SpriteResizeInfoCnvs> _iconsInfo = []; // from the blueprint

    protected override void ShowItem(string spriteName, ItemRarity rarity, int starCount)
    {
        base.ShowItem(spriteName, rarity, starCount);
        // Runs on every item, even when Find returns null, because the defaults must then replace
        // the layout that the previous picture left.
        ResizeEquip(IconPlacement.Find(_iconsInfo, spriteName));
    }
}
