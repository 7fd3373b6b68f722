/*
 * Shows one keepsake of a monster: header, skill, the additions by rarity, stats and a single
 * button. InitializeAndOpen fills all of it from the monster and item it is given and can be
 * called again to refresh the page. The button puts the item on while it is unworn and opens the
 * upgrade window once it is worn, with a short pause between the two.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Heroes.Keepsakes;
using Tactorix.Ui.Framework.CanvasButtons;
using ClickPause = Tactorix.Ui.Framework.Buttons.ClickPause;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>A friend's keepsake: what it does now, what higher rarities add, and a button to put it on or improve it.</summary>
public sealed class MonsterInfoMagicEquipPageView : SceneNode
{
    // From the blueprint.
    private MagicItemHeader _header = null!;
    private MagicItemSkill _skill = null!;
    private EquipStatFrameCNVS _equipStatFrame = null!;
    private List<MagicEquipSkillAdditionElement> _skillAdditionDescriptionSlots = [];
    private DefaultButtonComponent _buttonComponent = null!;
    private CNVSButtonListener _button = null!;
    private CanvasText _buttonLabel = null!;
    private SceneItem _maxLevelContainer = null!;

    /// <summary>
    /// Begun when the item is put on; while it lasts, OnPressed ignores presses that would open the
    /// upgrade window.
    /// </summary>
    private readonly ClickPause _pauseBeforeUpgrade = new();

    public void InitializeAndOpen(MonsterData monster, MagicEquipData item)
    {
        _header.Init(item);
        _skill.Init(item, monster);
        foreach (var (i, line) in _skillAdditionDescriptionSlots.Index())
        {
            // Slots count from 0 and rarities here from 1, so slot 0 looks up rarity 1 and slot 2
            // rarity 3. A rarity for which there is no item leaves its line empty.
            if (MagicEquipDataHelper.GetItem(item.Id, (ItemRarity)(i + 1)) is { } step)
                line.Init(step.Rarity, MagicItemSkill.DescribeAddition(step, monster), isUnlocked: step.Rarity <= item.Rarity);
            else
                line.InitEmpty();
        }
        // The list of the monster's own values is built from the same upgrades in the same order,
        // so each value lines up with its stat.
        _equipStatFrame.InitMagic(
            monster.IsMelee, item.ItemStatUpgrades,
            [.. item.ItemStatUpgrades.Select(stat => monster.GetSelfStatValue(stat.GetPromoteStat()))]);
        InitButton(monster, item);
        Owner.SetActive(true);
    }

    public void Hide() => Owner.SetActive(false);

    private void InitButton(MonsterData monster, MagicEquipData item)
    {
        // A fully upgraded item that is not worn still needs the button, or it could not be put
        // on.
        var isMax = item.IsEquipped && item.IsFullyUpgraded;
        _maxLevelContainer.SetActive(isMax);
        _button.Owner.SetActive(!isMax);
        _buttonComponent.SetBgState(item.IsEquipped ? BackgroundButtonStates.Green : BackgroundButtonStates.Yellow);
        Localization.Localize(_buttonLabel, item.IsEquipped ? "#me_button_upgrade" : "#me_button_activate");
        ButtonEventListener.SetFunctionToButton(_button, () => OnPressed(monster, item));
    }

    private void OnPressed(MonsterData monster, MagicEquipData item)
    {
        // IsEquipped is read at the press and not when the button was set up, so a second press
        // after equipping takes the other branch.
        if (!item.IsEquipped)
        {
            _pauseBeforeUpgrade.Begin(); // a double click must not go on to the upgrade, which has the same button
            monster.EquipItem(item.SlotId, item);
            AudioLibrary.GameUiSounds.MonsterEquipItem();
        }
        else if (!_pauseBeforeUpgrade.Swallows())
        {
            MagicItemUpgradeWindow.ShowMagicEquipUpgradeWindow(item, monster);
        }
    }
}
