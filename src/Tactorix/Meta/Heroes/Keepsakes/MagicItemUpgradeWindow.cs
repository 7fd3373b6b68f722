/*
 * Sells upgrades of one keepsake, step after step, while the window stays open. Showing it stores
 * the item and monster, and each time it gains focus Init redraws price, header, comparison and
 * skill text from _currentData. OnUpgrade checks the price, lets MagicItemModule make the step,
 * moves _currentData on to the new item and opens the result window. When that one hides, this
 * window closes if no further step exists.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Keepsakes;

/// <summary>Offers a keepsake's next step, again and again until there is none.</summary>
public sealed class MagicItemUpgradeWindow : CNVSBaseWindow<MagicItemUpgradeWindow>
{
    // From the blueprint.
    private MagicItemHeader _header = null!;
    private MagicItemComparison _comparison = null!;
    private MagicItemOwner _owner = null!;
    private UnlockMonsterVisualHelper _visualHelper = null!;
    private MeshGradient _gradientTop = null!, _gradientBot = null!, _gradientfadeTop = null!, _gradientfadeBot = null!;
    private SceneItem _skillContainer = null!, _skillUpgradeLock = null!;
    private CanvasText _skillLabel = null!, _oldSkillDescrLabel = null!, _newSkillDescrLabel = null!, _priceLabel = null!;
    private CanvasImage _skillUpgradeArrow = null!, _upgradeResourceImage = null!;
    private Color _skillLabelLockedColor, _skillLabelUnlockedColor, _skillDescriptionsLockedColor, _skillDescriptionsUnlockedColor;
    private List<AutoResourceContainerCNVS> _resourceContainers = [];
    private CNVSButtonListener _backButton = null!, _upgradeButton = null!;
    private DefaultButtonComponent _upgradeButtonComponent = null!;

    private MagicEquipData _currentData = null!; // these two are set before it is shown
    private MonsterData _monsterData = null!;

    /// <summary>
    /// Computed afresh at each read, so it follows _currentData as soon as OnUpgrade replaces it.
    /// Null means that the item has no further step.
    /// </summary>
    private MagicEquipData? AfterUpgradeData => MagicItemModule.GetUpgradedItem(_currentData);

    public static void ShowMagicEquipUpgradeWindow(
        MagicEquipData magicEquipData, MonsterData monsterData, Action? onHideAction = null, Action? onCompleteShow = null)
    {
        // Checked before the instance is touched, so a refused call leaves the data of an earlier
        // showing as it was.
        if (MagicItemModule.GetUpgradedItem(magicEquipData) == null)
        {
            Log.Warning("Can't open MagicItemUpgradeWindow: Magic Equipment is already fully upgraded!");
            return;
        }
        instance._currentData = magicEquipData;
        instance._monsterData = monsterData;
        // Done once per showing, since the monster stays the same while the item goes through its
        // steps.
        instance._owner.Init(monsterData);
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false, onHideAction);
    }

    // Also on the way back from an offer, which may have brought what was missing.
    public override void OnFocus()
    {
        base.OnFocus();
        Init();
    }

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(_backButton, Close);
        ButtonEventListener.SetFunctionToButton(_upgradeButton, OnUpgrade);
    }

    /// <summary>
    /// Reads the next step once and passes it on, so that price and comparison describe the same
    /// item. Without a next step it leaves the window as last drawn.
    /// </summary>
    private void Init()
    {
        if (AfterUpgradeData is not { } after)
            return;
        InitPrice(after);
        _visualHelper.Paint((Rarity)_currentData.Rarity, [_gradientTop, _gradientBot], [_gradientfadeTop, _gradientfadeBot]);
        _header.Init(_currentData);
        _comparison.Init(_currentData, after, _monsterData.IsMelee);
        InitSkillInfo();
    }

    /// <summary>
    /// The price belongs to the item that the step leads to, not to the one in hand. A shortage
    /// only changes the button's colouring here; a press still reaches OnUpgrade, which answers it
    /// with an offer or a notice.
    /// </summary>
    private void InitPrice(MagicEquipData after)
    {
        if (MagicEquipCraftValuesDataHelper.GetCraftValues(after) is not { Count: > 0 } price)
            return;
        var (resource, amount) = price.First();
        _upgradeResourceImage.Sprite = AtlasesCollectionLoader.GetSpriteByName(UserResourcesUtil.GetResourceSprite(resource));
        _priceLabel.Text = amount.ToString(CultureInfo.InvariantCulture);
        _upgradeButtonComponent.SetBgState(BackgroundButtonStates.Yellow);
        _upgradeButtonComponent.SetNotEnoughColor(!UserResourceModule.instance.IsEnoughResource(resource, amount));
    }

    /// <summary>
    /// Compares the skill now with the skill at the next rarity, which may lie several steps away,
    /// unlike the comparison above it that looks one step ahead. Without a next rarity the whole
    /// block is hidden.
    /// </summary>
    private void InitSkillInfo()
    {
        var next = MagicItemModule.GetNextRarityItem(_currentData);
        _skillContainer.SetActive(next != null);
        if (next == null)
            return;
        _oldSkillDescrLabel.Text = MagicItemSkill.Describe(_currentData, _monsterData);
        _newSkillDescrLabel.Text = MagicItemSkill.Describe(next, _monsterData);
        // Locked means that stars are still missing before the rarity can change. The count
        // includes one step beyond the last star: one star below MaxStars gives 2. At MaxStars the
        // label shows the skill's name instead.
        var isLocked = _currentData.star < MagicEquipData.MaxStars;
        var stepsLeft = (MagicEquipData.MaxStars + 1 - _currentData.star).ToString(CultureInfo.InvariantCulture);
        Localization.Localize(_skillLabel, isLocked
            ? LocalizationUtils.ApplyEndings(Localization.Localize("#me_upgrade_unlock").Replace("%val%", stepsLeft))
            : _currentData.SkillName);
        _skillLabel.Color = isLocked ? _skillLabelLockedColor : _skillLabelUnlockedColor;
        _skillUpgradeLock.SetActive(isLocked);
        _skillUpgradeArrow.Color = _oldSkillDescrLabel.Color = _newSkillDescrLabel.Color = isLocked
            ? _skillDescriptionsLockedColor
            : _skillDescriptionsUnlockedColor;
    }

    /// <summary>
    /// Goes through the whole price before anything is upgraded and stops at the first resource
    /// that is short, so a shortage leaves the item alone. A null price counts as an empty one and
    /// lets the upgrade go ahead.
    /// </summary>
    private void OnUpgrade()
    {
        if (AfterUpgradeData is not { } after)
            return;
        foreach (var (resource, amount) in MagicEquipCraftValuesDataHelper.GetCraftValues(after) ?? new Dictionary<ResourceType, int>())
        {
            if (UserResourceModule.instance.IsEnoughResource(resource, amount))
                continue;
            // Comparing with true covers both a missing offer service and a service that had no
            // bundle to show; either way the player gets the notice.
            if (Locator.GetService<IResourceOffers>()?.ShowBundleWithResource(resource) != true)
                FlyText.ShowNotice("#me_upgrade_deficiency");
            return;
        }
        // Kept because _currentData is overwritten below, while the result window needs the old
        // item for its first stage.
        var before = _currentData;
        MagicItemModule.instance.UpgradeMagicItem(before.UID);
        // The upgraded item is looked up under the UID of the expected result. Finding it there is
        // the proof of success, and until then _currentData must not move on.
        if (MagicItemModule.instance.GetMagicEquip(after.UID) is not { } upgraded)
            return; // the module has shown the reason
        _currentData = upgraded;
        _resourceContainers.ForEach(counter => counter.UpdateResource(animate: true, useEffect: true, ignoreHolding: true));
        MagicItemUpgradeResultWindow.ShowMagicEquipUpgradeResultWindow(
            before, upgraded, _monsterData, HideUpgradeWindowIfCantUpgradeFurther);
    }

    /// <summary>
    /// Runs when the result window hides, by which time _currentData is already the upgraded item.
    /// If another step exists, the window stays open for it.
    /// </summary>
    private void HideUpgradeWindowIfCantUpgradeFurther()
    {
        if (AfterUpgradeData == null)
            Close();
    }
}
