/*
 * Stands between the equipment page and the forge's presenter: it makes itself the page's receiver
 * and forwards each press to the receiver given to Init, adding a notice where a button is locked.
 */
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Meta.Forge.Inventory;

/// <summary>Adapts the equipment page of the monster screen to the forge: a locked button says why before its press is passed on.</summary>
public sealed class ForgeInventoryView : SceneNode, IMonsterInfoEquipPageEventReceiver
{
    private MonsterInfoEquipPageView monsterInfoEquipPageView = null!; // from the blueprint
    private IMonsterInfoEquipPageEventReceiver? _eventReceiver;

    public MonsterInfoEquipPageView Page => monsterInfoEquipPageView;

    public void Init(IMonsterInfoEquipPageEventReceiver eventReceiver)
    {
        _eventReceiver = eventReceiver;
        // The page reports to this view and not to the receiver directly; otherwise the notices
        // would be skipped.
        Page.Init(this);
    }

    public void SetBestButtonLocked(bool locked)
    {
        // The pimp is the reverse of the lock: it is on just while the button can be used.
        Page.SetBestPimp(!locked);
        Page.SetBestButtonLocked(locked, needYellow: true);
    }

    public void OnFilterButtonPressed() => _eventReceiver?.OnFilterButtonPressed();

    public void OnEquipAutoPressed()
    {
        // The notice doesn't end the press, so the receiver must cope with one from a locked
        // button.
        if (Page.IsEquipBestButtonLocked)
            FlyText.ShowNotice("#forge_equip_best_button_locked");
        _eventReceiver?.OnEquipAutoPressed();
    }

    public void OnUnequipAllPressed()
    {
        if (Page.IsUnequipButtonLocked)
            FlyText.ShowNotice("#forge_unequip_best_button_locked");
        _eventReceiver?.OnUnequipAllPressed();
    }

    public void OnSummonPressed() => _eventReceiver?.OnSummonPressed();
}
