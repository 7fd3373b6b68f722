using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using static Tactorix.Meta.Heroes.MonsterInfoTabButton;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>Holds the shown monster and its neighbours in the list, and updates page and tabs for it.</summary>
public sealed partial class MonsterInfoWindowPresenter(Func<MonsterInfoWindow> getView)
{
    private MonsterInfoWindow? _view;
    private MonsterInfoPresenter _monsterInfoPresenter = null!; // these two come with the view
    private MonsterInfoTabsPresenter _tabsPresenter = null!;
    private MonsterData? _monsterData;
    private MonsterInfoState _state;
    private IReadOnlyList<MonsterData> _monsterIds = [];
    private Action? _closeAction;
    private int _requests;

    /// <summary>Fills the window for a friend.</summary>
    /// <param name="onCloseAction">
    /// Runs as soon as the window closes, so that the caller's screen is up to date when it comes into view.
    /// </param>
    /// <returns>What must run when the window has been hidden, by whomever.</returns>
    public Action Prepare(MonsterData data, MonsterInfoState state, IReadOnlyList<MonsterData>? monsterIds, Action? onCloseAction)
    {
        if (_view == null) // also after it has been unloaded
        {
            (_view = getView()).Init(this);
            _monsterInfoPresenter = new(_view.GetMonsterInfoView(), this);
            _tabsPresenter = new(_view.TabsView, this);
        }
        _monsterIds = monsterIds ?? [];
        _closeAction = onCloseAction;
        ShowMonster(data, state);
        var request = ++_requests;
        return () =>
        {
            if (request == _requests && _monsterData != null)
                OnClosed();
        };
    }

    public void OpenTab(MonsterInfoPage pageType, bool showMagicEquipUnlockAnimation)
    {
        if (_monsterData != null)
            _tabsPresenter.OpenTab(pageType, showMagicEquipUnlockAnimation);
    }

    public void CloseWindow() => _view.Live()?.Close();

    public void OnFocus()
    {
        if (_monsterData == null)
            return;
        if (_state != MonsterInfoState.Promote && UserArmyModule.instance.IsAvailableToPromote(_monsterData))
            ShowMonster(_monsterData, MonsterInfoState.Promote); // the friend has been invited from this page
        else
            InitMonsterData();
    }

    public void OnUnfocus()
    {
        if (_monsterData == null)
            return;
        _tabsPresenter.EnableInventoryDrags(false);
        MetaGameAdapter.ApplyItemChanges(_monsterData);
    }

    public void OnHide()
    {
        var onClose = _closeAction;
        _closeAction = null;
        onClose?.Invoke();
    }

    public void OnShowNextMonster() => TurnTo((IndexOfShown() + 1) % _monsterIds.Count);

    public void OnShowPreviousMonster() => TurnTo((IndexOfShown() is > 0 and var index ? index : _monsterIds.Count) - 1);

    public void OnMonsterUpdated()
    {
        if (_view == null || _monsterData == null || _monsterInfoPresenter.IsPromoting)
            return;
        _monsterInfoPresenter.OnMonsterUpdated();
        _tabsPresenter.OnMonsterUpdated();
    }

    private int IndexOfShown() => _monsterIds.ToList().FindIndex(monster => monster.monsterId == _monsterData!.monsterId);

    private void TurnTo(int index) => ShowMonster(_monsterIds[index], MonsterDataUtils.GetMonsterInfoState(_monsterIds[index]));

    private void ShowMonster(MonsterData data, MonsterInfoState state)
    {
        // Rewards and levels bring monsters of their own. What was spent on such a copy would be lost.
        var owned = UserArmyModule.instance.GetMonster(data.monsterId);
        if (state == MonsterInfoState.Promote && owned != data)
            (data, state) = owned == null
                ? (data, MonsterInfoState.NotAvailableToPromote)
                : (owned, MonsterDataUtils.GetMonsterInfoState(owned));
        if (data.Unlocked && UserArmyModule.instance.IsAvailableToPromote(data))
            AttributeModule.instance.SetMonsterShown(data.monsterId);
        data.CheckFoil(); // else it would change while the page is being filled
        Follow(data);
        _state = state;
        InitMonsterData();
    }

    private void Follow(MonsterData? data)
    {
        if (_monsterData != null)
        {
            _monsterData.OnUpdated -= OnMonsterUpdated;
            MetaGameAdapter.ApplyItemChanges(_monsterData);
        }
        _monsterData = data;
        _monsterData?.OnUpdated += OnMonsterUpdated;
    }

    private void InitMonsterData()
    {
        _monsterInfoPresenter.Init(_monsterData!, _state, shouldShowMonsterSwitchButtons: _monsterIds.Count > 1);
        _tabsPresenter.Initialize(_monsterData!, _state);
        _view!.SetMagicEquipResourceContainers(MagicItemModule.instance.GetEquipsForMonster(_monsterData!.monsterId).Count > 0);
    }

    private void OnClosed()
    {
        Follow(null);
        _monsterInfoPresenter.OnClose();
        _tabsPresenter.OnClose();
    }
}
