/*
 * Announces a new keepsake and leads from there to its owner's page. The controller finds the
 * monster, fills the window and then shows it; the button opens the page on the keepsake's tab and
 * has the window closed once the page is up. With no keepsake to show, the caller's callback runs
 * at once.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Meta.Heroes.MonsterInfoTabButton;

namespace Tactorix.Meta.Heroes.Keepsakes;

/// <summary>Presents a keepsake that has just been found, beside its owner.</summary>
public sealed class MagicItemUnlockWindow : CNVSBaseWindow<MagicItemUnlockWindow>
{
    // From the blueprint.
    private MagicItemHeader _header = null!;
    private MagicItemSkill _skill = null!;
    private MagicItemOwner _owner = null!;
    private List<EquipStatElementCNVS> _upgradeStats = [];
    private CNVSButtonListener activateButton = null!;

    public void Init(MonsterData monster, MagicEquipData item, Action activateCallback)
    {
        // Since OnDisabled takes the handler away again, Init must be called before each showing.
        ButtonEventListener.SetFunctionToButton(activateButton, activateCallback);
        _header.Init(item);
        foreach (var (i, row) in _upgradeStats.Index())
        {
            // Rows beyond the item's stats are emptied, so that they don't keep values from the
            // item before.
            if (i < item.ItemStatUpgrades.Count)
                row.InitMagic(monster.IsMelee, item.ItemStatUpgrades[i], 0, showPlusSign: true, showGlowIcons: true);
            else
                row.InitEmpty();
        }
        _skill.Init(item, monster);
        _owner.Init(monster);
    }

    protected override void OnDisabled() => ButtonEventListener.RemoveFunctionsFromButton(activateButton);
}

/// <summary>Shows that window, whose button leads on to the owner's page.</summary>
public sealed class MagicEquipUnlockController : IMagicEquipUnlockController
{
    /// <param name="onHide">Runs when the owner's page has been closed.</param>
    public void ShowWindow(MagicEquipData? item, Action? onHide)
    {
        if (item == null)
        {
            // A caller that waits for onHide to go on would otherwise be stuck when there is
            // nothing to present.
            onHide?.Invoke();
            return;
        }
        // A keepsake can turn up before its owner is in the army. A monster is then created for
        // display.
        var monster = UserArmyModule.instance.GetMonster(item.MonsterId)
            ?? MonsterDataUtils.CreateMonster(item.MonsterId, 1, 1, 0, useFoil: true);
        var window = MagicItemUnlockWindow.instance;
        // The window's own Close is passed as onCompleteShow, so it stays up until the page has
        // appeared. The caller's onHide goes to the page and not to this window, and the page's
        // controller is looked up on the click.
        window.Init(monster, item, () => Locator.Require<IMonsterInfoWindowController>().ShowWindow(
            monster, MonsterDataUtils.GetMonsterInfoState(monster), onCompleteShow: window.Close, onHide: onHide,
            pageToOpen: MonsterInfoPage.MagicEquip, showMagicEquipUnlockAnimation: true));
        window.Show(showFade: true);
    }
}
