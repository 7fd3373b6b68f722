using System.Collections;
using Tactorix.Assets.Sounds;
using Tactorix.Config.Texts;
using Tactorix.Meta.Settings;
using Tactorix.Net;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Startup.Screens;

/// <summary>The visible part of the loading screen: progress bar, tip, player code, and the buttons for login and sound.</summary>
public sealed class LoadingScreenView : SceneNode
{
    private const string SEEN_VIDEO_KEY = "SEEN_VIDEO", RegularHint = "#loading_hint_";
    private const float WAIT_CHANGE_TIPS = 5, BarSeconds = 0.1f;
    private const int LOAD_STAGES = 100;

    // From the blueprint.
    private ChangeStateButton soundButton = null!;
    private LabelWidget LoadingTipTf = null!, IdTf = null!, IdDescr = null!;
    private SpriteWidget barSprite = null!;
    private SceneItem bar = null!, loginButton = null!;
    private LoadingPictureController loadingPictureController = null!;

    private Tween? sliderColorTween;
    private Action? _startLoad;

    /// <summary>The last value that the bar has taken.</summary>
    public int curBarState { get; private set; }

    /// <param name="startLoad">Runs when the player has chosen a login; null keeps the last one.</param>
    public void SetDefaultState(Action? startLoad = null)
    {
        _startLoad = startLoad ?? _startLoad;
        ResetLoadingBar();
        bar.SetActive(false);
        LoadingTipTf.Text = "";
    }

    public void SetLoginButtonState(bool state) => loginButton.SetActive(state);

    /// <summary>The bar only moves forward until it is reset.</summary>
    public void UpdateLoadingBar(int value)
    {
        bar.SetActive(true);
        if (curBarState >= value)
            return;
        curBarState = value;
        if (sliderColorTween is { IsActive: true })
            return; // the running tween reads the new value; restarting it for every table, one a frame, would keep the bar from moving
        var from = barSprite.FillAmount;
        sliderColorTween = Tween.Float(
            () => 0, way => barSprite.FillAmount = float.Lerp(from, Math.Min(1, curBarState / (float)LOAD_STAGES), way), 1, BarSeconds)
            .SetEase(Ease.InCubic).SetTarget(barSprite);
    }

    public void ResetLoadingBar()
    {
        bar.SetActive(true);
        curBarState = 0;
        sliderColorTween?.Kill();
        barSprite.FillAmount = 0;
    }

    /// <summary>Tips are numbered from 1; the first gap ends them.</summary>
    public void SetRandomTip()
    {
        var count = 0;
        while (Localization.instance.HasKey(RegularHint + (count + 1)))
            count++;
        if (count > 0)
            Localization.Localize(LoadingTipTf, RegularHint + (EngineRandom.Int(0, count) + 1));
    }

    /// <summary>One tip after the other, as long as the screen is shown.</summary>
    public void ShowTips() => RunRoutine(ChangeTips());

    public void CheckRedeemCode()
    {
        ProfileHandler.RedeemUpdated -= UpdateRedeemCode;
        ProfileHandler.RedeemUpdated += UpdateRedeemCode;
        UpdateRedeemCode();
    }

    public void UpdateRedeemCode()
    {
        var code = Preferences.GetString(ProfileHandler.ID_PREF_KEY);
        if (code.Length > 0 || !Preferences.Has(ProfileHandler.ID_PREF_KEY))
            IdTf.Text = code;
        IdDescr.Owner.SetActive(code.Length > 0);
    }

    public void StartLoadingEventPicture() => loadingPictureController.LoadPicture();

    public IPromise SwitchToEventPicture() => loadingPictureController.StartSwitchPicture();

    public void ShowLoginInGameWindow()
    {
        SetLoginButtonState(false);
        LoginWindow.ShowWindow(_startLoad);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(loginButton, ShowLoginInGameWindow);
        ButtonEventListener.AddFunctionToButton(soundButton, ToggleSound);
    }

    protected override void OnEnabled()
    {
        SetDefaultState();
        UpdateRedeemCode();
        var isKnown = Preferences.Has(SEEN_VIDEO_KEY);
        soundButton.Owner.SetActive(isKnown);
        RunRoutine(ShowSoundState()); // the settings may have changed it since the last start
        if (isKnown)
            return;
        Preferences.SetString(SEEN_VIDEO_KEY, "true");
        Preferences.Save();
    }

    protected override void OnDestroyed() => ProfileHandler.RedeemUpdated -= UpdateRedeemCode;

    private IEnumerator ChangeTips()
    {
        while (Owner.ActiveInHierarchy)
        {
            SetRandomTip();
            yield return Wait.Seconds(WAIT_CHANGE_TIPS);
        }
    }

    private IEnumerator ShowSoundState()
    {
        yield return null;
        yield return Wait.Until(() => SoundManager.IsInited && ActivityMonitor.Focused); // in the background all sounds are off
        soundButton.SetLocked(SoundManager.GetSoundVolume(SoundManager.SoundType.UiSound) <= 0);
    }

    private void ToggleSound()
    {
        var isOn = SoundManager.GetSoundVolume(SoundManager.SoundType.UiSound) > 0;
        soundButton.SetLocked(isOn);
        if (!isOn)
        {
            SoundManager.RestoreDefaultVolume();
            return;
        }
        foreach (var type in SoundManager.SoundsInPrefs)
            SoundManager.SetSoundVolume(type, 0, saveToPrefs: true);
    }
}
