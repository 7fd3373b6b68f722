/*
 * Runs a small settings panel that its caller opens with two callbacks. Show reads the current
 * volumes and language into the widgets and remembers the volumes, which the toggles return to.
 * The buttons are bound once, in OnStarted, and their handlers read the fields at the click, so
 * they use the values of the latest Show.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using static Tactorix.Assets.Sounds.SoundManager;

namespace Tactorix.Meta.Settings;

/// <summary>A compact panel of widgets: music and sound on or off, the language, and a way to surrender.</summary>
public sealed class SettingsElement : SceneNodeExt
{
    // From the blueprint.
    private SceneItem closeButton = null!;
    private SceneItem NextLanguage = null!;
    private SceneItem PrewLanguage = null!;
    private SceneItem surrenderButton = null!;
    private ChangeStateButton soundButton = null!;
    private ChangeStateButton musicButton = null!;
    private LabelWidget LanguageLabel = null!;

    private Action? _onSurrender;
    private Action? _onClose;

    // The volumes to return to when a toggle is switched on.
    private float _tempMusicValue;
    private float _tempSoundValue;

    public void Show(Action? onSurrender, Action? onClose)
    {
        _onSurrender = onSurrender;
        _onClose = onClose;
        Owner.SetActive(true);
        _tempMusicValue = Prepare(musicButton, SoundType.Music);
        _tempSoundValue = Prepare(soundButton, SoundType.UiSound);
        LanguageLabel.Text = Localization.GetStringByLanguage(Localization.instance.currentLanguage);
    }

    public void Hide()
    {
        // The check keeps the close callback to one run per opening. The callback runs while the
        // panel is still active.
        if (!Owner.ActiveSelf)
            return;
        _onClose?.Invoke();
        Owner.SetActive(false);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(closeButton, Hide);
        ButtonEventListener.AddFunctionToButton(musicButton, () => Toggle(musicButton, SoundType.Music, _tempMusicValue));
        ButtonEventListener.AddFunctionToButton(soundButton, () => Toggle(soundButton, SoundType.SfxMaster, _tempSoundValue));
        ButtonEventListener.AddFunctionToButton(surrenderButton, OnSurrenderClick);
        ButtonEventListener.AddFunctionToButton(NextLanguage, () => StepLanguage(1));
        ButtonEventListener.AddFunctionToButton(PrewLanguage, () => StepLanguage(-1));
    }

    private static float Prepare(ChangeStateButton button, SoundType type)
    {
        // A volume of 0.4 shows the button as on and is remembered as 0.4. A volume of 0 shows it
        // as off and is remembered as 1, so that switching on is always audible.
        var volume = GetSoundVolume(type);
        button.SetChosen(volume != 0);
        return volume != 0 ? volume : 1;
    }

    private static void Toggle(ChangeStateButton button, SoundType type, float volumeWhenOn)
    {
        // Any volume other than 0 counts as on and goes to 0; from 0 it goes to the remembered
        // one.
        var volume = GetSoundVolume(type) == 0 ? volumeWhenOn : 0;
        SetSoundVolume(type, volume, saveToPrefs: true);
        button.SetChosen(volume != 0);
    }

    private void OnSurrenderClick()
    {
        // The close callback therefore runs before the surrender callback.
        Hide();
        _onSurrender?.Invoke();
    }

    private void StepLanguage(int step)
    {
        var languages = Localization.instance.GetLanguagesToInclude().ToList();
        // Wraps at both ends. With three languages, a step on from index 2 gives 3 % 3 = 0, and a
        // step back from 0 gives -1, hence the last. A current language that isn't in the list has
        // index -1, so a step on leads to the first and a step back to the last. The list must not
        // be empty.
        var index = languages.IndexOf(Localization.instance.currentLanguage) + step;
        var language = index < 0 ? languages[^1] : languages[index % languages.Count];
        Localization.instance.currentLanguage = language;
        Localization.instance.SetPreferedLanguage(language);
        LanguageLabel.Text = Localization.GetStringByLanguage(language);
    }
}
