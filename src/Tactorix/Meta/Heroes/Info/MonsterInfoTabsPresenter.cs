/*
 * Manages the equipment, keepsake and story tabs. Initialize stores the monster and state, marks
 * locked buttons and fills the current page; ShowPage then does all switching, opening one page
 * and hiding the other two. Locks apply only to presses on the tab buttons: code that calls
 * OpenTab gets past them. The equipment page has its own controller, while the other two are
 * filled directly through the view.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Items;
using Tactorix.Ui.Effects.Texts;
using static Tactorix.Meta.Heroes.MonsterInfoTabButton;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>Decides which tabs of a friend's page are locked, and which one is open.</summary>
public sealed class MonsterInfoTabsPresenter(MonsterInfoTabsView view, MonsterInfoWindowPresenter window)
{
    private readonly MonsterInfoEquipPageController _equipPage = new(view.InventoryPage, window);
    private MonsterData _currentMonster = null!; // set by Initialize
    private MonsterInfoState _state;
    /// <summary>
    /// Outlives a change of monster, so paging to the next one stays on the same tab where
    /// possible.
    /// </summary>
    private MonsterInfoPage _currentPage;

    /// <summary>
    /// Looked up anew at each read. It is null outside the Promote state even when the monster has
    /// a keepsake.
    /// </summary>
    private MagicEquipData? MagicItem =>
        _state == MonsterInfoState.Promote
            ? MagicItemModule.instance.GetEquipsForMonster(_currentMonster.monsterId).FirstOrDefault()
            : null;

    public void Initialize(MonsterData monster, MonsterInfoState state)
    {
        // Both fields are set before the buttons, since GetLockReason reads them.
        _currentMonster = monster;
        _state = state;
        foreach (var button in view.Buttons)
            button.Init(
                GetLockReason(button.Page) == null ? MonsterInfoTabButton.ButtonState.Inactive : MonsterInfoTabButton.ButtonState.Locked,
                OnTabButtonPressed);
        UpdateMagicEquipPimp();
        ShowPage(_currentPage, showMagicEquipUnlockAnimation: false);
    }

    /// <summary>Opens a locked tab, too. Without a keepsake, its tab falls back to the drawer.</summary>
    public void OpenTab(MonsterInfoPage pageType, bool showMagicEquipUnlockAnimation)
    {
        if (pageType != _currentPage || showMagicEquipUnlockAnimation) // else it has just been filled
            ShowPage(pageType, showMagicEquipUnlockAnimation);
    }

    /// <summary>
    /// The story does not depend on the monster's progress, so it is not refilled.
    /// </summary>
    public void OnMonsterUpdated()
    {
        if (_currentPage == MonsterInfoPage.Equipment)
            _equipPage.OnMonsterUpdated();
        else if (_currentPage == MonsterInfoPage.MagicEquip && MagicItem is { } item)
            view.MagicEquipPage.InitializeAndOpen(_currentMonster, item);
        UpdateMagicEquipPimp();
    }

    public void EnableInventoryDrags(bool on)
    {
        if (on)
            _equipPage.Register();
        else
            _equipPage.OnHide();
    }

    public void OnClose()
    {
        // Also applies the equipment changes made while the page was open.
        _equipPage.Hide();
        view.StoryPage.Hide();
        view.MagicEquipPage.Hide();
    }

    private void ShowPage(MonsterInfoPage page, bool showMagicEquipUnlockAnimation)
    {
        // After this line the keepsake page can be current only with an item present, which the
        // non-null assertion below relies on.
        _currentPage = page == MonsterInfoPage.MagicEquip && MagicItem == null ? MonsterInfoPage.Equipment : page;
        if (_currentPage == MonsterInfoPage.Equipment)
            _equipPage.InitializeAndOpen(_currentMonster, isLocked: _state != MonsterInfoState.Promote);
        else
            _equipPage.Hide();
        if (_currentPage == MonsterInfoPage.MagicEquip)
            view.MagicEquipPage.InitializeAndOpen(_currentMonster, MagicItem!);
        else
            view.MagicEquipPage.Hide();
        if (_currentPage == MonsterInfoPage.Story)
            view.StoryPage.InitializeAndOpen("#monster_window_history_monster_" + _currentMonster.monsterId);
        else
            view.StoryPage.Hide();
        // The unlock effect plays only if the page asked for is the one that opened. A request for
        // the keepsake page that fell back to equipment passes false.
        view.OnTabOpened(_currentPage, showMagicEquipUnlockAnimation && _currentPage == page);
    }

    private void OnTabButtonPressed(MonsterInfoPage page)
    {
        if (GetLockReason(page) is { } reason)
            FlyText.ShowNotice(reason);
        else
            OpenTab(page, showMagicEquipUnlockAnimation: false);
    }

    /// <summary>Null for a tab that is not locked.</summary>
    private string? GetLockReason(MonsterInfoPage page)
    {
        // The first reason that applies wins: the tab's own condition, then the locked monster,
        // then the missing keepsake. Pages without an entry in the table have no condition, and
        // the story is readable even for a locked monster.
        if (Constants.MonsterWindowTabsLock.GetValueOrDefault(page) is { } condition && !condition.IsUnlocked())
            return UnlockDataUtils.GetDescr(condition);
        if (page != MonsterInfoPage.Story && !_currentMonster.Unlocked)
            return _currentMonster.UnlockText;
        if (page != MonsterInfoPage.MagicEquip || MagicItem != null)
            return null;
        // MagicItem is also null outside the Promote state, so a keepsake may exist here. The two
        // texts tell that case from a monster that has none.
        return MagicItemModule.instance.GetEquipsForMonster(_currentMonster.monsterId).Count > 0
            ? "#monster_info_locked_summon_stars"
            : "#monster_info_magicequip_tab_lock";
    }

    private void UpdateMagicEquipPimp() => view.SetMagicEquipPimp(
        _state != MonsterInfoState.Locked && MagicItemModule.instance.MonsterNeedsAttention(_currentMonster.monsterId));
}
