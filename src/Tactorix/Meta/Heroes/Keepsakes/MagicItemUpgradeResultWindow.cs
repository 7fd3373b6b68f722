using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Keepsakes;

/// <summary>Shows a step that a keepsake has made: the old card gathers light and turns into the new one.</summary>
public sealed class MagicItemUpgradeResultWindow : CNVSBaseWindow<MagicItemUpgradeResultWindow>
{
    // From the blueprint.
    private EquipItem _equipItem = null!;
    private MagicItemComparison _comparison = null!;
    private MagicItemSkill _skillContainer = null!;
    private List<CanvasImage> _graphicsToColor = [];
    private CNVSButtonListener _backButton = null!;

    private MagicEquipData _newData = null!; // set before it is shown

    public static void ShowMagicEquipUpgradeResultWindow(
        MagicEquipData oldData, MagicEquipData newData, MonsterData monsterData, Action? onHideAction = null, Action? onCompleteShow = null)
    {
        instance.Init(oldData, newData, monsterData);
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false, onHideAction);
    }

    /// <summary>The animation calls it, under its flash.</summary>
    public void SetNewEquipData()
    {
        AudioLibrary.GameUiSounds.Craft();
        _equipItem.Init(_newData, showAmount: false);
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_backButton, Close);

    private void Init(MagicEquipData oldData, MagicEquipData newData, MonsterData monster)
    {
        _newData = newData;
        _graphicsToColor.ForEach(graphic => graphic.Color = RarityColorsController.GetColor(newData.Rarity).WithAlpha(graphic.Color.A));
        _skillContainer.Owner.SetActive(oldData.Rarity != newData.Rarity);
        _skillContainer.Init(newData, monster);
        _equipItem.Init(oldData, showAmount: false);
        _comparison.Init(oldData, newData, monster.IsMelee);
    }
}
