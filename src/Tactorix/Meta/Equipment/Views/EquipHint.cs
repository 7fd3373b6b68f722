/*
 * Fills and opens the item tooltip. The static ShowHint methods end in Show of the base class,
 * which gets Create to clone the blueprint as well as the item and the monster. Init then writes
 * the item's own data and hands over to CheckSet, CheckMagic and CheckLock, each of which shows or
 * hides one container. These steps read Data and Monster, and Monster may be null when no wearer
 * is given. EquipHints offers the same tooltip through an interface.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Equipment.Views;

/// <summary>
/// The tooltip of an item: its stats, its set or its skill, and why a monster cannot wear it. A click anywhere closes it.
/// </summary>
public sealed class EquipHint : ItemHintCore<EquipHint>
{
    private const string Template = "Blueprints/Windows/ItemWindowCNVS";
    /// <summary>
    /// Dims the whole set section while the monster does not have the set's bonus.
    /// </summary>
    private const float LockedSetAlpha = 0.5f;

    private readonly SkillDescriptionCreator _skillDescriptionCreator = new(new ConfigLocalizationService());

    // From the blueprint.
    private CanvasGroup _canvasGroup = null!;
    private CNVSButtonListener _fadeContainer = null!;
    private CanvasText _itemName = null!;
    private CanvasText _rarityLabel = null!;
    /// <summary>
    /// A blueprint may leave this cell out, as it may the progress label below, so both are checked
    /// before use.
    /// </summary>
    private EquipItem? _equipItem;
    private EquipStatFrameCNVS _itemStatFrame = null!;
    private CanvasImage _slotImage = null!;
    private SceneItem _setContainer = null!;
    private CanvasText _setNameLabel = null!;
    private CanvasText? _setProgressLabel;
    private CanvasGroup _setOpacity = null!;
    private EquipStatFrameCNVS _setStatFrame = null!;
    private List<EquipItem> _setItems = [];
    private SceneItem _magicContainer = null!;
    private CanvasText _skillName = null!;
    private CanvasText _skillDescription = null!;
    private CanvasImage _skillIcon = null!;
    private SceneItem _onPlayerContainer = null!;
    private SceneItem _lockContainer = null!;
    private CanvasText _lockLabel = null!;

    /// <summary>
    /// A ninth of the canvas width, so that the distance grows with the canvas: a width of 1800
    /// gives 200.
    /// </summary>
    protected override float PairOffset => ((RectTransform)WindowManager.instance.cnvsRoot).Rect.Width / 9;

    protected override Transform Scaled => _canvasGroup.Transform;

    /// <summary>
    /// Goes through the canvas group, so one value fades everything in the hint together.
    /// </summary>
    protected override float Alpha
    {
        get => _canvasGroup.Alpha;
        set => _canvasGroup.Alpha = value;
    }

    /// <inheritdoc cref="ShowHint(IEquipDataProvider, Vector3, MonsterData, Vector3, bool, bool)"/>
    public static void ShowHint(
        IEquipData? equipData, Vector3 position, MonsterData? playerMonster = null,
        Vector3 onPlayerPosition = default, bool showOnPlayer = false, bool shouldCompare = true) =>
        ShowHint(equipData?.ToEquipDataProvider(), position, playerMonster, onPlayerPosition, showOnPlayer, shouldCompare);

    /// <summary>
    /// Shows the hint in the middle of the screen, whatever the two positions say; without an item nothing. With <c>shouldCompare</c>, what
    /// the monster wears in the same slot is shown beside it; <c>showOnPlayer</c> says that the item is the worn one.
    /// </summary>
    public static void ShowHint(
        IEquipDataProvider? item, Vector3 position, MonsterData? playerMonster = null,
        Vector3 onPlayerPosition = default, bool showOnPlayer = false, bool shouldCompare = true)
    {
        // The last argument is the monster that a magic item is made for, and null for other
        // items. It is separate from playerMonster, which may be another monster or none.
        if (item != null)
            Show(
                Create, item, playerMonster, showOnPlayer, shouldCompare,
                item is MagicEquipData magic ? MonsterDataHelper.GetMonsterById(magic.MonsterId) : null);
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_fadeContainer, OnClose);

    /// <summary>
    /// Data, Monster, IsWorn and CompareBoosts must be set before this runs. Containers are
    /// switched both on and off, so that filling a hint again leaves no section of an earlier item
    /// visible.
    /// </summary>
    protected override void Init()
    {
        Localization.Localize(_itemName, Data.GetTitle());
        _equipItem.Live()?.Init(Data);
        Localization.Localize(_rarityLabel, MonsterDataUtils.GetItemRarityName(Data.Rarity));
        _rarityLabel.Color = RarityColorsController.GetPaperColor(Data.Rarity);
        // An item's own stats show no lock on their rows; a reason that forbids wearing it appears
        // in the lock container instead.
        _itemStatFrame.Init(Data.IsMelee, Data.ItemStatUpgrades, CompareBoosts, locked: false);
        _slotImage.Sprite = AtlasesCollectionLoader.GetSpriteByName(EquipStaticData.SlotSprites[Data.SlotId]);
        _onPlayerContainer.SetActive(IsWorn);
        CheckSet();
        CheckMagic();
        CheckLock();
    }

    private static EquipHint Create(bool isMain)
    {
        var template = Resources.Load<SceneItem>(Template) ?? throw new InvalidOperationException("There is no blueprint " + Template);
        var hint = Blueprint.Clone(template, WindowManager.instance.cnvsRoot).Get<EquipHint>()!;
        hint.Owner.SetActive(false);
        // Only the main hint keeps its clickable fade, so a second hint shown beside it does not
        // put another one over the screen.
        hint._fadeContainer.Owner.SetActive(isMain);
        return hint;
    }

    private void CheckSet()
    {
        // Magic items are not looked up, as they belong to no set; the section is then hidden like
        // that of an ordinary item without a set.
        var set = Data.IsMagical ? null : EquipDataHelper.GetSetForItem(Data.Id);
        _setContainer.SetActive(set != null);
        if (set == null)
            return;
        // Without a monster there is nobody to lack the set, so it is shown unlocked and at full
        // opacity.
        var locked = Monster != null && !Monster.appliedSets.Contains(set);
        Localization.Localize(_setNameLabel, set.GetTitle());
        _setStatFrame.Init(Data.IsMelee, set.Boosts, null, locked);
        ShowPieces(set.GetItems(Monster));
        _setOpacity.Alpha = locked ? LockedSetAlpha : 1;
        // Only the progress label may follow this return; a step that every set needs has to go
        // above it.
        if (_setProgressLabel == null)
            return;
        Localization.Localize(_setProgressLabel, GetSetProgress(set));
        // Progress is counted for a wearer, so the label is hidden when there is no monster.
        _setProgressLabel.Owner.SetActive(Monster != null);
    }

    /// <summary>
    /// The number of cells is fixed by the blueprint. With five cells and three pieces the last two
    /// are hidden; pieces beyond the last cell are not shown. A null piece hides its cell too.
    /// </summary>
    private void ShowPieces(List<EquipStaticData?> pieces)
    {
        foreach (var (i, cell) in _setItems.Index())
        {
            var piece = pieces.ElementAtOrDefault(i);
            cell.Owner.SetActive(piece != null);
            if (piece == null)
                continue;
            cell.Init(piece);
            cell.InitSetItem(Monster);
        }
    }

    private void CheckMagic()
    {
        _magicContainer.SetActive(Data.IsMagical);
        if (Data is not MagicEquipData magic)
            return;
        _skillIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(magic.SkillIcon);
        Localization.Localize(_skillName, magic.SkillName);
        // The description is worked out for a particular monster, so without one it stays empty
        // while the icon and the name are still shown.
        var text = Monster == null ? "" : _skillDescriptionCreator.LocalizeUnequipped(magic.staticData, Monster);
        Localization.Localize(_skillDescription, MiniEventUtils.ConvertColorStringFromWdgtToCnvs(text));
    }

    /// <summary>
    /// GetLockReason returns null when nothing forbids wearing the item, and the container is then
    /// hidden.
    /// </summary>
    private void CheckLock()
    {
        var reason = GetLockReason();
        _lockContainer.SetActive(reason != null);
        if (reason != null)
            Localization.Localize(_lockLabel, reason);
    }
}

/// <summary>
/// Lets code that knows only IEquipHints open and close the tooltip for an item that a monster
/// wears.
/// </summary>
internal sealed class EquipHints : IEquipHints
{
    public void ShowHint(SceneNode origin, IEquipDataProvider item, MonsterData wearer)
    {
        // An open hint is not replaced, and a locked one is not opened: the call is then dropped,
        // not queued.
        if (!EquipHint.IsActive && !EquipHint.Locked)
            EquipHint.ShowHint(item, origin.Transform.Position, wearer, showOnPlayer: true);
    }

    /// <summary>
    /// Uses the same closing method as a click on the fade, so it is not limited to a hint opened
    /// through this class.
    /// </summary>
    public void Hide() => EquipHint.OnClose();
}
