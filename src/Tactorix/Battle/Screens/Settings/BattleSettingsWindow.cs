/*
 * Lets the player change volumes and language or leave a match, in a panel that hangs from the
 * button that opened it. ShowSettingsWindow toggles: it closes an open panel, otherwise it runs
 * Init, places the panel and shows it. Slider changes go to ChangeSoundValue and ChangeMusicValue,
 * which set the icons and store the volume, while the mute buttons merely move the sliders.
 * Closing by button, back button or outside press goes through CloseWindow, so that the opening
 * button's animation is reversed too.
 */
using System.Numerics;
using Tactorix.Assets.Sounds;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Meta.Settings;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Settings;

/// <summary>
/// Volume, language and the button to leave a match. A press outside closes the panel, and so does the button that has opened it.
/// </summary>
public sealed class BattleSettingsWindow : WindowScriptCore<BattleSettingsWindow>
{
    /// <summary>
    /// Volumes below 0.0001 show the muted icon, which spares a comparison with exactly zero.
    /// </summary>
    private const float Silent = 1e-4f;

    private static readonly int ShowTag = Animator.Hash("Show");
    private static readonly int HideTag = Animator.Hash("Hide");

    // From the blueprint.
    public CNVSButtonListener languageButton = null!;
    public CNVSButtonListener muteMusicButton = null!;
    private CanvasSlider soundSlider = null!;
    private CanvasSlider musicSlider = null!;
    private CanvasText languageLabel = null!;
    private CNVSButtonListener surrenderButton = null!;
    private CNVSButtonListener muteSoundButton = null!;
    private CNVSButtonListener closeButton = null!;
    private SceneItem surrenderButtonObject = null!;
    private SceneItem soundOnImage = null!;
    private SceneItem soundOffImage = null!;
    private SceneItem musicOffImage = null!;
    private RectTransform background = null!;

    private IBattleController? _battleController;
    private RectTransform? _settingsButton;
    private Animator? _settingsAnimator;
    /// <summary>
    /// They start at the default, so that unmuting works even if the stored volume was already 0.
    /// </summary>
    private float _musicLastValue = SoundManager.DEFAULT_VOLUME, _soundLastValue = SoundManager.DEFAULT_VOLUME; // before they were muted

    public override WindowType UIType => WindowType.CNVS;

    private static bool IsChoosingLanguage => ChooseLanguageWindow.IsInstantiated() && ChooseLanguageWindow.instance.Owner.ActiveSelf;

    /// <summary>Opens the window, or closes it if it is open.</summary>
    /// <param name="battleController">Null outside matches.</param>
    /// <param name="settingsAnimator">Animator of the button that opens the window.</param>
    public static void ShowSettingsWindow(IBattleController? battleController, SceneItem settingsButton, Animator? settingsAnimator)
    {
        if (instance.IgnoresPress())
            return; // the second half of a double click
        if (IsInstantiatedAndShown())
        {
            instance.CloseWindow();
            return;
        }
        // Content and position are set before showing, so the panel does not appear with those of
        // its last use.
        instance.Init(battleController);
        instance._settingsButton = (RectTransform)settingsButton.Transform;
        instance._settingsAnimator = settingsAnimator;
        instance.HangBelow(settingsButton.Transform.Position.X);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
        if (settingsAnimator != null)
            settingsAnimator.SetTrigger(ShowTag);
    }

    public static void HideSettingsWindow()
    {
        if (IsInstantiatedAndShown())
            instance.CloseWindow();
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        // Registers CloseWindow instead of Hide, because Hide alone would leave the opening button
        // in its opened state. Hide removes the same method again.
        AndroidBackButtonGlobalListener.AddFunctionToBackButton(CloseWindow);
        base.Show(onAnimation, onHideAction);
    }

    public override void Hide()
    {
        AndroidBackButtonGlobalListener.RemoveFunctionFromBackButton(CloseWindow);
        base.Hide();
        // The language window is opened from this panel and would otherwise stay behind without
        // it.
        if (IsChoosingLanguage)
            ChooseLanguageWindow.HideWindow();
    }

    protected override void OnStarted()
    {
        // Mute sets nothing but the slider, so icons and volumes depend on these handlers.
        soundSlider.ValueChanged += ChangeSoundValue;
        musicSlider.ValueChanged += ChangeMusicValue;
        // The ref leads to the field itself, so sound and music each remember their own last
        // value.
        ButtonEventListener.SetFunctionToButton(muteSoundButton, () => Mute(soundSlider, ref _soundLastValue));
        ButtonEventListener.SetFunctionToButton(muteMusicButton, () => Mute(musicSlider, ref _musicLastValue));
        ButtonEventListener.SetFunctionToButton(languageButton, () =>
            ChooseLanguageWindow.ShowWindow(UpdateLanguageButtonText, hideBackArrow: true));
        ButtonEventListener.SetFunctionToButton(surrenderButton, OnSurrenderClick);
        ButtonEventListener.SetFunctionToButton(closeButton, CloseWindow);
    }

    protected override void OnFrame()
    {
        // Presses on the two buttons are left to their own handlers. Closing here on a press of
        // the settings button would compete with the toggle in ShowSettingsWindow. While a
        // language is being chosen, presses belong to that window.
        if (isShown && Input.PrimaryDown && !IsChoosingLanguage && !IsOn(background)
            && !IsOn((RectTransform)closeButton.Transform) && !IsOn(_settingsButton))
            CloseWindow();
    }

    private static bool IsOn(RectTransform? rect)
    {
        // There is no settings button until the panel has been opened by one.
        if (rect == null)
            return false;
        // The pointer goes from screen to world through the windows' camera and then into the
        // rectangle's own space, where its bounds are defined.
        var point = Vector3.Transform(WindowManager.instance.windowCamera.ScreenToWorld(new(Input.Pointer, 0)), rect.WorldToLocal);
        return rect.Rect.Contains(new Vector2(point.X, point.Y));
    }

    /// <summary>
    /// Toggles between 0 and the remembered value: at 0.7 the first press stores 0.7 and sets 0,
    /// the next one sets 0.7 again.
    /// </summary>
    private static void Mute(CanvasSlider slider, ref float lastValue)
    {
        if (slider.Value <= 0)
            slider.Value = lastValue;
        else
        {
            lastValue = slider.Value;
            slider.Value = 0;
        }
    }

    /// <summary>
    /// Each change is saved at once, so closing the panel needs no saving step.
    /// </summary>
    private static void ChangeVolume(SoundManager.SoundType type, float value) =>
        SoundManager.SetSoundVolume(type, value, saveToPrefs: true);

    /// <summary>Makes the panel open towards the middle of the screen.</summary>
    private void HangBelow(float x)
    {
        const float Overhang = 0.08f;
        // The pivot is the point of the panel that is put at the button. For a button right of the
        // middle it is 1 - 0.04 = 0.96, so the panel extends to the left; otherwise it is 0.08,
        // and the panel extends to the right.
        background.Pivot = background.Pivot with { X = x > Transform.Position.X ? 1 - Overhang / 2 : Overhang };
        background.Position = background.Position with { X = x };
    }

    private void Init(IBattleController? battleController)
    {
        _battleController = battleController;
        // Precedes the reading of the volumes, so that the sliders start from the stored ones.
        SoundManager.RestoreVolumeFromPrefs(false);
        soundSlider.Value = SoundManager.GetSoundVolume(SoundManager.SoundType.SfxMaster);
        musicSlider.Value = SoundManager.GetSoundVolume(SoundManager.SoundType.Music);
        // Called directly as well, so that icons and volumes are right even where setting a slider
        // changes nothing.
        ChangeSoundValue(soundSlider.Value);
        ChangeMusicValue(musicSlider.Value);
        // Comparing with true turns a missing controller or match into false, which hides the
        // button outside matches and in modes without conceding.
        surrenderButtonObject.SetActive(battleController?.GetCurrentMatch()?.GetModeDataProvider().CanConcede == true);
        UpdateLanguageButtonText();
    }

    private void UpdateLanguageButtonText() => languageLabel.Text = Localization.GetStringByLanguage(Localization.instance.currentLanguage);

    private void CloseWindow()
    {
        Arrive(); // a double click on the gear must not open it again
        WindowManager.HideWindow(NAME);
        if (_settingsAnimator != null)
            _settingsAnimator.SetTrigger(HideTag);
    }

    /// <summary>
    /// One slider drives three kinds of sound. Init reads back SfxMaster alone, so opening the
    /// panel gives the other two its value.
    /// </summary>
    private void ChangeSoundValue(float value)
    {
        soundOnImage.SetActive(value >= Silent);
        soundOffImage.SetActive(value < Silent);
        ChangeVolume(SoundManager.SoundType.SfxMaster, value);
        ChangeVolume(SoundManager.SoundType.Ambient, value);
        ChangeVolume(SoundManager.SoundType.UiSound, value);
    }

    private void ChangeMusicValue(float value)
    {
        musicOffImage.SetActive(value < Silent);
        ChangeVolume(SoundManager.SoundType.Music, value);
    }

    private void OnSurrenderClick()
    {
        // The match may have ended while the panel was open; then there is nothing to ask, and the
        // panel stays.
        if (_battleController?.GetCurrentMatch() == null)
            return;
        // This merely asks. The match is left by the question's own callback if the player agrees.
        LeaveQuestion.Ask(_battleController);
        CloseWindow();
    }
}
