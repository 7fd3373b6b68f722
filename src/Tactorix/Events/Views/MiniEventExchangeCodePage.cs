/*
 * Passes the typed code to the exchange controller and lets the redeem button follow whether the
 * field holds text. OnCreated hooks up the field, Init binds the buttons and the length limit, and
 * a change of the text goes through OnValueChanged to the button's look.
 */
using Tactorix.Economy.Offers.Views;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Events.Views;

/// <summary>Where the player types in codes.</summary>
public sealed class MiniEventExchangeCodePage : MiniEventPage
{
    // From the blueprint.
    private CanvasInput _inputField = null!;
    private CNVSButtonListener _buttonFB = null!;
    private CNVSButtonListener _buttonDiscord = null!;
    private CNVSButtonListener _buttonEnterCode = null!;
    private MiniEventHeader _header = null!; // its texts are in the blueprint, too
    private GrayEffect _buttonEnterCodeColorEffects = null!;
    private CanvasText _buttonEnterCodeLabel = null!;
    private SceneItem _buttonEnterCodeActiveState = null!;
    private Color _buttonEnterCodeActiveStateTextColor;

    private IExchangeRewardsController _exchangeRewardsRoot = null!;
    private Color _buttonEnterCodeInactiveStateTextColor;

    public void Init(IExchangeRewardsController exchangeRewardsController, Action<SuperBundleInfo>? enableSuperBundle)
    {
        SocialButtons.Bind(_buttonFB, _buttonDiscord, exchangeRewardsController);
        ButtonEventListener.SetFunctionToButton(_buttonEnterCode, Redeem);
        _exchangeRewardsRoot = exchangeRewardsController;
        _inputField.CharacterLimit = exchangeRewardsController.ExchangeCodeCharacterLimit;
        enableSuperBundle?.Invoke(SuperBundleInfo.Empty);
    }

    public void OnValueChanged() => ChangeRedeemButtonAppearance(_inputField.Text.Length > 0);

    public override void Dispose() => _header.Dispose();

    protected override void OnCreated()
    {
        // The blueprint's label color serves as the inactive one, so it must be read before the
        // first change of the button's look.
        _buttonEnterCodeInactiveStateTextColor = _buttonEnterCodeLabel.Color;
        // Turns typed letters into capitals by culture-free rules, so "i" becomes "I" under a
        // Turkish locale, too.
        _inputField.Validator = (_, _, typed) => char.ToUpperInvariant(typed);
        _inputField.ValueChanged += _ => OnValueChanged();
    }

    /// <summary>
    /// No change event comes for the text the field starts with, so an empty field disables the
    /// button here.
    /// </summary>
    protected override void OnStarted() => OnValueChanged();

    /// <summary>
    /// The field is emptied only when the controller calls back; until then the code stays there to
    /// be corrected.
    /// </summary>
    private void Redeem() => _exchangeRewardsRoot.ApplyExchangeReward(_inputField.Text, () => _inputField.Text = "");

    private void ChangeRedeemButtonAppearance(bool active)
    {
        _buttonEnterCodeColorEffects.Enabled = !active;
        _buttonEnterCodeActiveState.SetActive(active);
        _buttonEnterCode.SetInteractable(active);
        _buttonEnterCodeLabel.Color = active ? _buttonEnterCodeActiveStateTextColor : _buttonEnterCodeInactiveStateTextColor;
    }
}
