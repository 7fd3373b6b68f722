/*
 * Fills one item tooltip from the data that the base class holds. Both ShowHint overloads end in
 * the inherited Show, which gets Create as the way to make a hint, and the comparison flag is
 * dropped when the monster wears a magical item in the same slot. Create clones the blueprint, and
 * Init then writes the item, its set and its lock into the widgets. The two offset methods only
 * measure and return a shift, so the caller has to apply it.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>The tooltip of an ordinary item, in widgets. The game's screens use its twin, <see cref="EquipHint"/>.</summary>
public sealed class ItemHint : ItemHintCore<ItemHint>
{
    private const string Template = "Blueprints/Windows/ItemWindow";
    private const float ScreenMargin = 10, Gap = 25;

    // From the blueprint.
    private Panel mainPanel = null!;
    private Transform ScaleContainer = null!;
    private SceneItem fadeContainer = null!;
    private SceneItem onPlayerContainer = null!;
    private Widget bgWidget = null!;
    private LabelWidget itemName = null!;
    private LabelWidget rarityLabel = null!;
    private InventoryItem itemElement = null!;
    private SpriteWidget slotSprite = null!;
    private BoostStatFrame itemStatFrame = null!;
    private LabelWidget setNameLabel = null!;
    private LabelWidget setProgressLabel = null!;
    private WidgetLayout nameProgressTable = null!;
    private SceneItem setLockedFade = null!;
    private BoostStatFrame setStatFrame = null!;
    private WidgetLayout setItemsGrid = null!;
    private List<InventoryItem> setItems = [];
    private WidgetLayout lockContainer = null!;
    private SceneItem lockLevelContainer = null!;
    private LabelWidget lockLevelLabel = null!;
    private SceneItem lockAttackContainer = null!;
    private LabelWidget lockAttackLabel = null!;
    private Color lockedColor;

    /// <summary>
    /// A little more than half the width: a background 360 wide gives 200.
    /// </summary>
    protected override float PairOffset => bgWidget.Width / 1.8f;

    protected override Transform Scaled => ScaleContainer;

    protected override float Alpha
    {
        get => mainPanel.Alpha;
        set => mainPanel.Alpha = value;
    }

    /// <inheritdoc cref="EquipHint.ShowHint(IEquipDataProvider, Vector3, MonsterData, Vector3, bool, bool)"/>
    public static void ShowHint(
        IEquipData equipData, Vector3 position, MonsterData? playerMonster = null,
        Vector3 onPlayerPosition = default, bool showOnPlayer = false, bool shouldCompare = true) =>
        ShowHint(equipData.ToEquipDataProvider(), position, playerMonster, onPlayerPosition, showOnPlayer, shouldCompare);

    /// <inheritdoc cref="EquipHint.ShowHint(IEquipDataProvider, Vector3, MonsterData, Vector3, bool, bool)"/>
    public static void ShowHint(
        IEquipDataProvider item, Vector3 position, MonsterData? playerMonster = null,
        Vector3 onPlayerPosition = default, bool showOnPlayer = false, bool shouldCompare = true) =>
        Show(Create, item, playerMonster, showOnPlayer, shouldCompare && playerMonster?.GetItemForSlot(item.SlotId)?.IsMagical != true);

    /// <summary>The shift to the side that keeps the hint on the screen.</summary>
    public Vector2 OutOfScreenOffset()
    {
        // Both distances are taken in world units from the background's edges to the screen's
        // edges, and are negative when the hint sticks out. With 4 left on the right the result is
        // 4 - 10 = -6, a move to the left; with 3 left on the left it is 10 - 3 = 7. The right
        // edge is tested first, so it wins when both are too close.
        var camera = Initializer.GetUIRoot(LayerName.GUI).Camera!;
        var right = camera.ViewportToWorld(Vector3.One).X - (bgWidget.Transform.Position.X + bgWidget.Width / 2f);
        var left = bgWidget.Transform.Position.X - bgWidget.Width / 2f - camera.ViewportToWorld(Vector3.Zero).X;
        return new(right < ScreenMargin ? right - ScreenMargin : MathF.Max(0, ScreenMargin - left), 0);
    }

    /// <summary>The shift to the side that takes the other hint off this one.</summary>
    public Vector2 OutOfOtherHintOffset(ItemHint other)
    {
        // Centres must lie half of both widths plus half the gap apart. For two hints 200 wide
        // that is 212.5; if this one is 100 to the right of the other, 112.5 is missing and the
        // result is -112.5, which is meant for the other hint and pushes it further left. At
        // distance 0 the other hint goes left as well.
        var distance = bgWidget.Transform.Position.X - other.bgWidget.Transform.Position.X;
        var overlap = (bgWidget.Width + other.bgWidget.Width + Gap) / 2 - MathF.Abs(distance);
        return new(overlap > 0 ? -MathF.CopySign(overlap, distance) : 0, 0);
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(fadeContainer, OnClose);

    /// <summary>
    /// Reads Data, Monster and CompareBoosts, so the base class must have set them before this
    /// runs.
    /// </summary>
    protected override void Init()
    {
        Localization.Localize(itemName, Data.GetTitle());
        itemElement.Init(Data);
        Localization.Localize(rarityLabel, MonsterDataUtils.GetItemRarityName(Data.Rarity));
        rarityLabel.Color = RarityColorsController.GetPaperColor(Data.Rarity);
        itemStatFrame.Init(Data.IsMelee, Data.ItemStatUpgrades, CompareBoosts, locked: false);
        slotSprite.SpriteName = EquipStaticData.SlotSprites[Data.SlotId];
        onPlayerContainer.SetActive(IsWorn);
        ShowSet(EquipDataHelper.GetSetForItem(Data.Id));
        ShowLock(GetLockReason());
    }

    private static ItemHint Create(bool isMain)
    {
        var template = Resources.Load<ItemHint>(Template) ?? throw new InvalidOperationException("There is no blueprint " + Template);
        var hint = Blueprint.Clone(template, Initializer.GetUIRoot(LayerName.GUI).Transform);
        // The clone is returned inactive. Only the main hint keeps its fade, which carries the
        // close action, and the second hint gets a depth one higher than its blueprint's.
        hint.Owner.SetActive(false);
        hint.fadeContainer.SetActive(isMain);
        hint.mainPanel.DepthDelta += isMain ? 0 : 1;
        return hint;
    }

    private void ShowSet(ItemSetData? set)
    {
        // Where this call returns instead of throwing, the null set is carried through: blank
        // title, no progress, no boosts, every cell off and the locked fade on.
        if (set == null)
            MyUtil.ThrowExceptionOnDevOrLogError("Items w/o set not supported! Just do it!");
        // Without a monster no set counts as complete, so its boosts are shown as locked.
        var isComplete = set != null && Monster?.appliedSets.Contains(set) == true;
        var progress = set == null ? "" : GetSetProgress(set);
        Localization.Localize(setNameLabel, set?.GetTitle() ?? "");
        Localization.Localize(setProgressLabel, " " + progress);
        // The test is on progress and not on the label's text, which has a leading space and so is
        // never empty.
        setProgressLabel.Owner.SetActive(progress.Length > 0);
        nameProgressTable.Reposition();
        setStatFrame.Init(Data.IsMelee, set?.Boosts ?? [], null, locked: !isComplete);
        InitItems(set?.GetItems(Monster) ?? []);
        setLockedFade.SetActive(!isComplete);
    }

    private void InitItems(List<EquipStaticData?> items)
    {
        // Runs over the blueprint's cells, not the items, so that cells left from the template are
        // switched off. With 6 cells and 4 items the last two go dark; items beyond the last cell
        // are not shown, and a null entry hides its own cell.
        foreach (var (i, cell) in setItems.Index())
        {
            var piece = items.ElementAtOrDefault(i);
            cell.Owner.SetActive(piece != null);
            if (piece == null)
                continue;
            cell.Init(piece);
            cell.InitSetItem(Monster);
        }
        setItemsGrid.Reposition();
    }

    private void ShowLock(string? reason)
    {
        lockContainer.Owner.SetActive(reason != null);
        if (reason == null)
            return;
        // Relies on a reason being given only when there is a monster. If the monster fits the
        // item's attack type, the reason is taken to be the level; otherwise the attack row is
        // shown.
        var isByLevel = Data.MonsterFitsAttackType(Monster!);
        lockLevelContainer.SetActive(isByLevel);
        lockAttackContainer.SetActive(!isByLevel);
        var label = isByLevel ? lockLevelLabel : lockAttackLabel;
        Localization.Localize(label, reason);
        label.Color = lockedColor;
        lockContainer.Reposition();
    }
}
