/*
 * Runs the main settings window, from which the other settings, login, support and purchase
 * windows open. OnCreated binds sliders and buttons once; Show then fills in what may have changed
 * since the last opening: volumes, player code, language and which buttons are visible. Slider
 * changes are applied and saved at once, so closing has nothing to confirm. Buttons go through
 * Bind, which drops clicks while the window isn't shown.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Screens;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Net.Payments;
using Tactorix.Player.Identity;
using Tactorix.Startup;
using Tactorix.Startup.Emails;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Assets.Sounds.SoundManager;

namespace Tactorix.Meta.Settings;

/// <summary>The volumes, the player's public code, and the ways to everything else that can be set or asked.</summary>
public sealed class SettingsWindow : CNVSBaseWindow<SettingsWindow>
{
    // From the blueprint.
    private CNVSButtonListener _closeButton = null!;
    private CNVSButtonListener _bgButton = null!;
    private CanvasText _playerRedeem = null!;
    private CanvasSlider _soundSlider = null!;
    private CanvasSlider _musicSlider = null!;
    private SceneItem _musicOff = null!;
    private SceneItem _soundOff = null!;
    private CNVSButtonListener _notificationsButton = null!;
    private CNVSButtonListener _languageButton = null!;
    private CanvasText _languageLabel = null!;
    private CNVSButtonListener _supportButton = null!;
    private CNVSButtonListener _restorePurchasesButton = null!;
    private CNVSButtonListener _licenseAgreementButton = null!;
    private CNVSButtonListener _showLoginWindowButton = null!;
    private CNVSButtonListener _facebookButton = null!;
    private CNVSButtonListener _discordButton = null!;
    private CNVSButtonListener _wikiButton = null!;

    public static void ShowWindow() => instance.Show();

    /// <summary>Opens the settings with the login window above them.</summary>
    public static void ShowLoginWindow()
    {
        // The login window is opened directly and not through Bind, so this doesn't depend on
        // isShown being set already.
        ShowWindow();
        HandleShowLoginWindow();
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        _musicSlider.Value = GetSoundVolume(SoundType.Music);
        // One value stands for the whole slider, because SoundValueChanged writes the same volume
        // to all three of its sound types.
        _soundSlider.Value = GetSoundVolume(SoundType.SfxMaster);
        _playerRedeem.Text = ProfileHandler.Redeem;
        // Elsewhere nobody is asked for consent.
        _licenseAgreementButton.Owner.SetActive(InfraConstants.platforms_for_gdpr.Contains(Device.Platform));
        // Decided again at each opening: a link whose address is null or empty has no button.
        _discordButton.Owner.SetActive(!string.IsNullOrEmpty(ExternalLinksUtils.DiscordUrl));
        _facebookButton.Owner.SetActive(!string.IsNullOrEmpty(ExternalLinksUtils.FacebookUrl));
        UpdateLanguageButton();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _soundSlider.ValueChanged += SoundValueChanged;
        _musicSlider.ValueChanged += MusicValueChanged;
        Bind(_closeButton, Close);
        Bind(_bgButton, Close);
        Bind(_supportButton, WindowSwitcher.GoToSupport);
        Bind(_restorePurchasesButton, OnRestorePurchasesClick);
        Bind(_licenseAgreementButton, OnLicenseAgreementClick);
        Bind(_facebookButton, ExternalLinksUtils.OpenFacebookPage);
        Bind(_showLoginWindowButton, HandleShowLoginWindow);
        Bind(_discordButton, ExternalLinksUtils.OpenDiscordPage);
        // Opens nothing, it only shows a flying text; without a registered IFlyTexts the click has
        // no effect.
        Bind(_wikiButton, () => Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize("#wiki_coming_soon")));
        // The language window gets UpdateLanguageButton as a callback, since this window may stay
        // open beneath it and would otherwise keep the old label until the next Show.
        Bind(_languageButton, () => ChooseLanguageWindow.ShowWindow(UpdateLanguageButton, hideBackArrow: false));
        Bind(_notificationsButton, NotificationsWindow.ShowWindow);
    }

    /// <summary>Without a social network, the player's account is one with an e-mail address.</summary>
    private static void HandleShowLoginWindow()
    {
        // Relogin is passed as the action that LoginWindow runs after a successful login; it
        // doesn't run when the player just closes that window.
        if (DeviceServices.SocialLogin.IsAvailable)
            LoginWindow.ShowWindow(LoadingScreen.Relogin);
        else
            LoginUserWindow.openLoginWindow(OpenLoginWindowState.LOGIN);
    }

    private static void OnLicenseAgreementClick() =>
        TwoButtonWindow.ShowWarningWindow(InfoWindowDataHelper.States["reject_gdpr"], OnRejectLicense, null, null);

    private static void OnRejectLicense()
    {
        // The rejection is recorded before the restart, so the reloaded game starts with it. The
        // restart waits two frames, and the service is looked up only then; without one, nothing
        // restarts.
        EnvironmentModule.instance.SetLicenseRejected();
        Initializer.WaitForFramesCount(2, () => Locator.GetService<IGameStart>()?.RestartGame(reload: true));
    }

    /// <summary>The buttons rest while the window comes and goes.</summary>
    private void Bind(CNVSButtonListener button, Action action) => ButtonEventListener.SetFunctionToButton(button, () =>
    {
        // Checked at the click and not when binding, as OnCreated binds the buttons just once for
        // all openings.
        if (isShown)
            action();
    });

    private void UpdateLanguageButton() => _languageLabel.Text = Localization.GetStringByLanguage(Localization.instance.currentLanguage);

    private void MusicValueChanged(float value)
    {
        // The mark for silence appears at exactly 0; the smallest volume above it hides the mark.
        _musicOff.SetActive(value == 0);
        SetSoundVolume(SoundType.Music, value, saveToPrefs: true);
    }

    private void SoundValueChanged(float value)
    {
        _soundOff.SetActive(value == 0);
        // Effects, ambience and interface sounds share one slider, so a type left out here would
        // keep its old volume.
        foreach (var type in (ReadOnlySpan<SoundType>)[SoundType.SfxMaster, SoundType.Ambient, SoundType.UiSound])
            SetSoundVolume(type, value, saveToPrefs: true);
    }

    /// <summary>After a restore that has worked the button stays locked for as long as the window exists.</summary>
    private void OnRestorePurchasesClick()
    {
        // Locked before the request, so that a second click can't start another one. The lock and
        // the loading display last until PurchaseList calls back. A failed restore passes false to
        // SetLocked, which frees the button for another try.
        _restorePurchasesButton.SetLocked(true, disable: true);
        LoadingWindow.instance.ShowLoading();
        PaymentsHandler.Instance.PurchaseList(isRestored =>
        {
            LoadingWindow.instance.HideLoading();
            _restorePurchasesButton.SetLocked(isRestored, disable: true);
            if (isRestored)
                InfoWindow.ShowWindow(InfoWindow.Situation.purchases_restored);
            else
                InfoWindow.ShowWindow(new InfoWindow.StateData("purchases_not_restored", "#info_window_button_ok", "i_dmg"));
        });
    }
}
