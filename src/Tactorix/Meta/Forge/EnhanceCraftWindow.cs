using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Forge;

/// <summary>Presents a crafted item in the look of its rarity. A click anywhere closes it.</summary>
public sealed class EnhanceCraftWindow : CNVSBaseWindow<EnhanceCraftWindow>
{
    // From the blueprint; the containers from Common to Divine, each with its rarity's title and effect inside.
    private CNVSButtonListener _fadeButton = null!;
    private EquipItem _equipItem = null!;
    private CanvasText _craftLabel = null!;
    private List<SceneItem> _rarityContainers = [];

    public static void ShowEnhanceCraftWindow(EquipData equipData, Action? onShowAction = null, Action? onHideAction = null)
    {
        instance.Init(equipData);
        onShowAction?.Invoke();
        AudioLibrary.GameUiSounds.AwardAppear();
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onHideAction);
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_fadeButton, Close);

    private void Init(EquipData equipData)
    {
        Localization.Localize(_craftLabel, "#forge_craft_completed");
        SetRarity(equipData.Rarity);
        _equipItem.Init(equipData, showAmount: false);
    }

    private void SetRarity(ItemRarity rarity)
    {
        for (var i = 0; i < _rarityContainers.Count; i++)
            _rarityContainers[i].SetActive(ItemRarity.Common + i == rarity);
    }
}
