/*
 * Shows the result of a keepsake's upgrade in two stages. The static show method passes both
 * versions of the item to Init, which draws the old one, prepares effects and colours for the new
 * rarity and fills the comparison, and only then opens the window over the others. The animation
 * later calls SetNewEquipData, which swaps the card to the data that Init kept in _newData, so
 * Init has to run first.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Keepsakes;

/// <summary>Shows a step that a keepsake has made: the old card gathers light and turns into the new one.</summary>
public sealed class MagicItemUpgradeResultWindow : CNVSBaseWindow<MagicItemUpgradeResultWindow>
{
    // From the blueprint.
    private EquipItem _equipItem = null!;
    private MagicItemComparison _comparison = null!;
    private MagicItemSkill _skillContainer = null!;
    private List<CanvasImage> _graphicsToColor = [];
    private MeshGradient _wingsMeshGradient = null!;
    private List<ItemRarityGradient> _itemRarityGradients = [];
    private SceneItem _flashParent = null!, _upgradeParent = null!, _upgradeChargeParent = null!; // the animation shows them
    private CNVSButtonListener _backButton = null!;

    private MagicEquipData _newData = null!; // set before it is shown
    private SceneItem? _flashEffect, _upgradeEffect, _upgradeChargeEffect;

    public static void ShowMagicEquipUpgradeResultWindow(
        MagicEquipData oldData, MagicEquipData newData, MonsterData monsterData, Action? onHideAction = null, Action? onCompleteShow = null)
    {
        instance.Init(oldData, newData, monsterData);
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false, onHideAction);
    }

    /// <summary>The animation calls it, under its flash.</summary>
    public void SetNewEquipData()
    {
        AudioLibrary.GameUiSounds.Craft();
        _equipItem.Init(_newData, showAmount: false);
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_backButton, Close);

    /// <summary>
    /// The kind keeps its capitals while the rarity is lowercased, so "Flash" gives a name that
    /// starts with "fx_window_magic_item_Flash_" and ends in the rarity in small letters. The
    /// parent is switched off last, so the effect stays hidden until the animation turns its parent
    /// on.
    /// </summary>
    private static void SetEffect(string kind, ItemRarity rarity, SceneItem parent, ref SceneItem? current)
    {
        var name = rarity.ToString().ToLowerInvariant();
        UiEffectManager.SetEffectOnParent(
            $"fx_window_magic_item_{kind}_{name}", $"/MagicItem/{name}/", parent, ref current, resetEffectPosition: true);
        parent.SetActive(false);
    }

    private void SetEffects(ItemRarity rarity)
    {
        SetEffect("Flash", rarity, _flashParent, ref _flashEffect);
        SetEffect("Upgrade", rarity, _upgradeParent, ref _upgradeEffect);
        SetEffect("Upgrade_Charge", rarity, _upgradeChargeParent, ref _upgradeChargeEffect);
        // Takes only the hue from the rarity and keeps each graphic's own alpha, so translucent
        // parts stay translucent.
        _graphicsToColor.ForEach(graphic => graphic.Color = RarityColorsController.GetColor(rarity).WithAlpha(graphic.Color.A));
        if (_itemRarityGradients.Find(entry => entry.rarity == rarity) is { } colors)
            _wingsMeshGradient.Gradient = colors.gradient;
        else
            MyUtil.ThrowExceptionOnDevOrLogError($"MagicItemWindowResult: Have no gradient for {rarity} rarity!");
    }

    /// <summary>
    /// Effects follow the new rarity although the card still starts with the old item. The skill
    /// block appears only when the rarity has changed; a step within one rarity hides it.
    /// </summary>
    private void Init(MagicEquipData oldData, MagicEquipData newData, MonsterData monster)
    {
        _newData = newData;
        SetEffects(newData.Rarity);
        _skillContainer.Owner.SetActive(oldData.Rarity != newData.Rarity);
        _skillContainer.Init(newData, monster);
        _equipItem.Init(oldData, showAmount: false);
        _comparison.Init(oldData, newData, monster.IsMelee);
    }
}

/// <summary>The colours of the wings behind a keepsake.</summary>
public sealed record ItemRarityGradient
{
    /// <summary>
    /// Find takes the first entry with a matching rarity, so a second one for the same rarity has
    /// no effect.
    /// </summary>
    public required ItemRarity rarity { get; init; }

    public required Gradient gradient { get; init; }
}
