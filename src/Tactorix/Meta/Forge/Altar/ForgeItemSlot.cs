/*
 * Wraps one altar cell, whose active flag is the only record of whether the slot is filled.
 * InitEquipItem writes the data without showing it, so a caller follows it with EnableElement, or
 * with EnableEquipItem for the effect and animation.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Effects.Particles;

namespace Tactorix.Meta.Forge.Altar;

/// <summary>One place on the altar. It holds a stack while its cell is active.</summary>
public sealed class ForgeItemSlot : SceneNode
{
    private static readonly int ForgeItemAnimationHash = Animator.Hash("ForgeItemSlotAnimation");

    // From the blueprint.
    private List<SceneItem> _selection = [];
    private EquipItem _equipItem = null!;
    private Animator _animations = null!;
    private OneShotEffect _addedEffect = null!;

    /// <summary>
    /// Uses the cell's own flag, so a filled slot stays filled while its window is hidden.
    /// </summary>
    public bool IsHasEquip() => _equipItem.Owner.ActiveSelf;

    public bool IsSelected() => _selection.Exists(mark => mark.ActiveInHierarchy);

    public EquipItem GetEquipItem() => _equipItem;

    public void SetHighlight(bool on) => _selection.ForEach(mark => mark.SetActive(on));

    public void InitEquipItem(IEquipData equipData) => _equipItem.Init(equipData, showAmount: true);

    /// <summary>Lets the cell drop into the slot.</summary>
    public void EnableEquipItem()
    {
        EnableElement();
        AddedEffectEnable();
        _animations.Play(ForgeItemAnimationHash);
    }

    public void EnableElement() => _equipItem.Owner.SetActive(true);

    public void AddedEffectEnable() => _addedEffect.Play();

    /// <summary>
    /// Only hides the cell and doesn't clear its data, so check IsHasEquip before reading it.
    /// </summary>
    public void DisableEquipItem() => _equipItem.Owner.SetActive(false);
}
