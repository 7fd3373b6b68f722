/*
 * Handles the craft, plus and minus buttons of the altar. The Set...Locked methods store the lock
 * in the button itself and change its look, and the press handlers read it back to choose a
 * notice. Each press then goes on to _equipInteractions, so the receiver has to decide for itself
 * what a press on a locked button may do.
 */
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Forge.Altar;

// A locked button says why, and its press is reported all the same.
public sealed partial class ForgeAltarView
{
    // From the blueprint.
    private CNVSButtonListener _plusButton = null!;
    private CNVSButtonListener _minusButton = null!;
    private CNVSButtonListener _craftButton = null!;
    private DefaultButtonComponent _craftButtonDefaultComponent = null!;
    private SceneItem _plusLockedState = null!;
    private SceneItem _plusUnlockedState = null!;
    private SceneItem _minusLockedState = null!;
    private SceneItem _minusUnlockedState = null!;

    /// <summary>
    /// Read only when a locked craft button is pressed. ByQuality picks the quality notice; any
    /// other value, No included, gives the one about the count.
    /// </summary>
    private CraftButtonLockedState _craftButtonLockedState;

    public bool IsPlusButtonLocked() => _plusButton.lockedState;

    public bool IsMinusButtonLocked() => _minusButton.lockedState;

    public bool IsCraftButtonLocked() => _craftButton.lockedState;

    public void SetCraftButtonLocked(bool locked, CraftButtonLockedState lockedState)
    {
        _craftButtonLockedState = lockedState;
        _craftButton.SetLocked(locked);
        _craftButtonDefaultComponent.SetBgState(locked ? BackgroundButtonStates.Locked : BackgroundButtonStates.Yellow);
    }

    public void SetPlusButtonLocked(bool locked) => SetLocked(_plusButton, _plusLockedState, _plusUnlockedState, locked);

    public void SetMinusButtonLocked(bool locked) => SetLocked(_minusButton, _minusLockedState, _minusUnlockedState, locked);

    protected override void OnStarted()
    {
        // Attached at start, independently of Initialize; until that has supplied
        // _equipInteractions, a press is not passed on.
        ButtonEventListener.SetFunctionToButton(_craftButton, OnCraftPressed);
        ButtonEventListener.SetFunctionToButton(_plusButton, OnPlusPressed);
        ButtonEventListener.SetFunctionToButton(_minusButton, OnMinusPressed);
    }

    private static void SetLocked(CNVSButtonListener button, SceneItem lockedLook, SceneItem unlockedLook, bool locked)
    {
        // The button's lock and its two pictures must change together, or the look would
        // contradict what a press does. Exactly one picture is left on.
        button.SetLocked(locked);
        lockedLook.SetActive(locked);
        unlockedLook.SetActive(!locked);
    }

    private void OnCraftPressed()
    {
        if (IsCraftButtonLocked())
            FlyText.ShowNotice(_craftButtonLockedState == CraftButtonLockedState.ByQuality
                ? "#forge_craft_button_locked_by_quality"
                : "#forge_craft_button_locked_by_count");
        // There is no return after the notice: this call is reached in both cases.
        _equipInteractions?.OnCraftButtonPressed();
    }

    private void OnPlusPressed()
    {
        if (IsPlusButtonLocked())
            FlyText.ShowNotice("#forge_plus_button_locked");
        _equipInteractions?.OnPlusButtonPressed();
    }

    private void OnMinusPressed()
    {
        if (IsMinusButtonLocked())
            FlyText.ShowNotice("#forge_minus_button_locked");
        _equipInteractions?.OnMinusButtonPressed();
    }
}
