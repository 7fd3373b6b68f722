using Tactorix.Config.GameConstants;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Startup.Screens;

/// <summary>Asks for the player's consent to the terms of use. The game doesn't start without it.</summary>
public sealed class UserLicenceAgreementWindow : WindowScriptCore<UserLicenceAgreementWindow>
{
    // From the blueprint.
    private SceneItem confirmBtn = null!, termsBtn = null!, privacyBtn = null!;
    private LabelWidget descriprion = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(confirmBtn, Confirm);
        ButtonEventListener.AddFunctionToButton(termsBtn, () => Open(Constants.licence_terms_url));
        ButtonEventListener.AddFunctionToButton(privacyBtn, () => Open(Constants.licence_privacy_url));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Initializer.WaitForOneFrame(() => descriprion.Live()?.ProcessText());
    }

    private static void Open(string? url)
    {
        if (!string.IsNullOrEmpty(url))
            MyUtil.OpenUrlFunction(url);
    }

    private void Confirm()
    {
        if (!isShown)
            return; // the player has confirmed, and the window is fading out
        EnvironmentModule.instance.SetLicenseConfirmed(Constants.curent_licence_version);
        WindowManager.HideWindow(NAME);
    }
}
