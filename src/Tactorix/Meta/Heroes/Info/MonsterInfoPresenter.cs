/*
 * Fills the main part of a monster's window and reacts to its grade switcher and equipment slots.
 * Init takes a monster and state, then Refresh redraws promotion, stats and slots; later changes
 * come in through OnMonsterUpdated and go the same way. Two monsters are held: _data is the one
 * that gets promoted and equipped, _shown is the one whose stats are displayed. Opening other tabs
 * and closing the window are left to the window presenter.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes.Keepsakes;
using Tactorix.Player.Items;
using static Tactorix.Meta.Heroes.MonsterInfoTabButton;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>Fills the part of the window with the monster's figure, stats and equipment slots.</summary>
public sealed partial class MonsterInfoPresenter
{
    private const float SetEffectLifetime = 1.5f;

    private readonly MonsterInfoView _view;
    private readonly MonsterInfoWindowPresenter _eventReceiver;
    private MonsterData _data = null!, _shown = null!; // set by Init; the second is a copy while another grade is previewed
    private MonsterInfoState _state;
    /// <summary>
    /// The grade chosen in the switcher, not the monster's own; it goes back to 1 for another
    /// monster or after closing.
    /// </summary>
    private int _starGrade = 1;
    private bool _isOpen;

    /// <summary>
    /// Callbacks are attached once here, while Init runs for each monster, so the handlers read the
    /// current _data instead of capturing one.
    /// </summary>
    public MonsterInfoPresenter(MonsterInfoView view, MonsterInfoWindowPresenter eventReceiver)
    {
        _view = view;
        _eventReceiver = eventReceiver;
        view.InitMonsterSwitchButtons(eventReceiver.OnShowNextMonster, eventReceiver.OnShowPreviousMonster, view.PlayNextMonsterAnimation);
        view.InitGradeSwitcher(OnSetGrade);
        view.InitPromoteButton(OnPromoteClick, OnPromoteHold);
        foreach (var slot in view.MonsterSlots)
        {
            slot.SetSetRecommendedCallback(EquipRecommended);
            slot.OnMagicItemTapped += OnMagicItemTapped;
        }
    }

    /// <summary>
    /// Only in this state can the monster be promoted and its equipment changed; the other states
    /// just display it.
    /// </summary>
    public bool AvailableToActions => _state == MonsterInfoState.Promote;

    public void Init(MonsterData data, MonsterInfoState state, bool shouldShowMonsterSwitchButtons)
    {
        // Reopening counts as another monster even when the data is the same, so the figure is set
        // up again after OnClose.
        var isOther = !_isOpen || data != _data;
        _data = data;
        _state = state;
        _isOpen = true;
        if (isOther)
        {
            _starGrade = 1;
            _view.OnClose(); // animations that still run belong to the previous friend
            _view.SetMonsterVisual(data);
        }
        _view.SetGrade(_starGrade);
        _view.SetMonsterSwitchButtonsState(shouldShowMonsterSwitchButtons);
        _view.SetMonsterLabels(data);
        Refresh(monsterIdChanged: true);
    }

    public void OnMonsterUpdated() => Refresh(monsterIdChanged: false);

    /// <summary>Called after something has been put on.</summary>
    public void OnShouldShowJustEquippedSetEffect()
    {
        // Without a completed set there is only the plain sound; with one, every slot plays the
        // effect.
        if (_data.appliedSets.Count == 0)
        {
            AudioLibrary.GameUiSounds.MonsterEquipItem();
            return;
        }
        AudioLibrary.GameUiSounds.MonsterEquipSet();
        foreach (var slot in _view.MonsterSlots)
            slot.PlayJustCompletedSetEffect(SetEffectLifetime);
    }

    public void OnClose()
    {
        _isOpen = false;
        _view.OnClose();
    }

    private void OnSetGrade(int grade)
    {
        var isOther = grade != _starGrade;
        _starGrade = grade;
        // Must come before the figure is changed, because Refresh is what brings _shown up to
        // date.
        OnMonsterUpdated();
        if (isOther)
            _view.SetMonsterVisual(_shown);
    }

    private void Refresh(bool monsterIdChanged)
    {
        // At the monster's own grade both fields are the same object. With a monster of grade 3
        // and the switcher at 1, stats come from a preview of grade 1, while promotion and slots
        // still use the real monster.
        _shown = _data.starGrade == _starGrade ? _data : MonsterDataUtils.CreatePreview(_data, _starGrade);
        UpdatePromote(monsterIdChanged);
        _view.InitStats(_shown);
        InitSlots(monsterIdChanged);
    }

    private void InitSlots(bool monsterIdChanged)
    {
        // An empty list makes Find return null below, so no slot gets a recommendation when
        // nothing can be changed.
        var best = AvailableToActions ? CreateBestSetUtils.CreateBestSet(false, _data) : [];
        foreach (var slot in _view.MonsterSlots)
        {
            slot.SetActiveSwapButton(active: AvailableToActions, locked: !AvailableToActions);
            // A locked monster shows empty slots.
            slot.Init(_state == MonsterInfoState.Locked ? null : _data.GetItemForSlot((int)slot.Slot), monsterIdChanged, _data);
            slot.SetRecommendedItemForSlot(best.Find(item => item.SlotId == (int)slot.Slot));
            slot.SetPimp(AvailableToActions && slot.Data is MagicEquipData magic && MagicItemModule.CanBeUpgraded(magic));
        }
    }

    private void EquipRecommended(IEquipData item)
    {
        // Drags are off while the item is put on, and come back afterwards.
        _eventReceiver.SetInventoryDragsState(false);
        _data.EquipItem(item.SlotId, item);
        OnShouldShowJustEquippedSetEffect();
        _eventReceiver.SetInventoryDragsState(true);
    }

    private void OnMagicItemTapped(MagicEquipData item)
    {
        // Kept in a local because _data may be another monster by the time the next frame runs the
        // callback.
        var owner = _data;
        if (item.IsFullyUpgraded)
            _eventReceiver.OpenTab(MonsterInfoPage.MagicEquip, showMagicEquipUnlockAnimation: false);
        else
            Initializer.WaitForOneFrame(() => MagicItemUpgradeWindow.ShowMagicEquipUpgradeWindow(item, owner));
    }
}
