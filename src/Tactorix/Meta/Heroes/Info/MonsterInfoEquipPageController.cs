/*
 * Runs the list of unworn equipment beside a monster, with its filter, its drags and the buttons
 * that put on the best set or take everything off. MonsterInfoTabsPresenter opens, refreshes and
 * hides it. Opening fills the grid before the drag behaviour gets its cells, and only then lets
 * drags begin. The buttons pass their work on to the window presenter, and a drop just fills the
 * grid again. A null _monsterData means hidden, and the methods that could still be called then
 * check for it.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>The equipment page of a monster: all unworn items that it can wear, now or later.</summary>
public sealed class MonsterInfoEquipPageController(MonsterInfoEquipPageView view, MonsterInfoWindowPresenter window)
    : IMonsterInfoEquipPageEventReceiver, IEquipDragCollectionController
{
    private readonly EquipGrid _grid = new(view);
    private readonly EquipDragBehaviour _dragBehaviour = new();
    private MonsterData? _monsterData; // null while the page is hidden
    private bool _monsterLocked;

    public void InitializeAndOpen(MonsterData monster, bool isLocked)
    {
        // Drags stop before the cells are filled anew; Register at the end allows them again.
        OnHide();
        // Hide clears _monsterData, so the list also goes back to the top when the same monster is
        // opened again. The scroll position survives only a refill of the open page.
        if (monster != _monsterData)
            view.ScrollToTop();
        _monsterData = monster;
        _monsterLocked = isLocked;
        view.Owner.SetActive(true);
        view.Init(this);
        view.SetLockImage(isLocked);
        // Drops the Register callback that OnFilterButtonPressed has left on the filter.
        view.EquipFilter.SetCallback(null);
        view.EquipFilter.Init(OnMonsterUpdated);
        OnMonsterUpdated();
        _dragBehaviour.Init(view.ItemsCollider, view.ItemSlotsCollider, _grid.Items, window, view.ScrollRect, this, view.DraggableParent);
        Register();
    }

    public void Hide()
    {
        OnHide();
        // Changes are applied once for each opening: a second Hide finds null here and skips this.
        if (_monsterData != null)
            MetaGameAdapter.ApplyItemChanges(_monsterData);
        _monsterData = null;
        view.Owner.SetActive(false);
    }

    /// <summary>Stops drags.</summary>
    public void OnHide() => _dragBehaviour.Unregister();

    public void Register()
    {
        // Also runs as the filter's callback, so it checks that the page is still open. A locked
        // monster gets no drags.
        if (_monsterData != null && !_monsterLocked)
            _dragBehaviour.Register();
    }

    public void OnMonsterUpdated()
    {
        if (_monsterData is not { } monster)
            return;
        // Items that the monster can never wear are dropped, then the rest is split by whether
        // they fit now. A lookup yields an empty sequence for a missing key, so either half may be
        // empty.
        var stacks = MonsterData.ForgeModule!.GetEquipCollectionWithMagicItems(false, monster.monsterId)
            .Where(item => !item.MonsterUnattainableItem(monster) && view.EquipFilter.EquipFitsFilters(item))
            .ToLookup(item => item.MonsterFits(monster));
        _grid.Show(
            [
                .. stacks[true].Order(Comparer<IEquipData>.Create(EquipUtils.EquipSort)),
                .. stacks[false].Order(Comparer<IEquipData>.Create((a, b) => EquipUtils.LockedEquipSort(monster, a, b))),
            ],
            (cell, item) => Fill(cell, item, monster));

        // True when the best set holds at least one item that is not worn yet. With 5 and 8 in the
        // best set and only 5 worn, 8 is missing and the button is open.
        var hasBestEquip = !_monsterLocked
            && CreateBestSetUtils.CreateBestSet(false, monster).Exists(item => !monster.AppliedItems.Contains(item.UID));
        view.SetBestPimp(hasBestEquip);
        view.SetBestButtonLocked(!hasBestEquip, needYellow: false);
        view.SetUnequipButtonLocked(_monsterLocked || !monster.HasEquip);
    }

    public void OnFilterButtonPressed()
    {
        OnHide();
        view.EquipFilter.SetCallback(Register);
        view.EquipFilter.Show();
    }

    public void OnEquipAutoPressed()
    {
        if (_monsterLocked || _monsterData == null)
            return;
        // The trigger goes out a frame later, once the equipping below has been done.
        Initializer.WaitForOneFrame(() =>
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.EquipBestButtonClicked));
        window.OnEquipBest(CreateBestSetUtils.CreateBestSet(false, _monsterData));
    }

    public void OnUnequipAllPressed()
    {
        if (!_monsterLocked && _monsterData != null)
            window.OnUnequipAll();
    }

    public void OnSummonPressed() => WindowSwitcher.GoToBank(BankVisualUtils.Page.SummonMonsters);

    public EquipItem GetNewEquipItem() => view.GetNewEquipItem();

    public void OnElementDraggedToSelection(EquipItem draggedElement, bool isDragFromSelection) => OnMonsterUpdated();

    public void OnElementDraggedToCollection(EquipItem draggedElement, bool isDragFromSelection) => OnMonsterUpdated();

    private void Fill(EquipItem cell, IEquipData item, MonsterData monster)
    {
        // The attack type is checked before the level, so a ranged item on a melee monster shows
        // LockedAsRange even when the level is too low as well.
        var state = !item.MonsterFitsAttackType(monster)
            ? monster.IsMelee ? EquipItem.LockState.LockedAsRange : EquipItem.LockState.LockedAsMelee
            : item.MonsterFitsLevel(monster) ? EquipItem.LockState.Unlocked : EquipItem.LockState.LockedByLevel;
        cell.Init(
            item, state, view.ScrollRect, state == EquipItem.LockState.LockedByLevel ? item.GetLvlLock(monster) : "", showStars: true);
    }
}
