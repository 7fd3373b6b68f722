/*
 * Plays a film with its subtitles and settles a promise when it ends or is skipped. PlayVideoclip
 * shows the node, silences the music and starts a routine that feeds the subtitles each frame. The
 * film's end and the skip button both lead to Stop, which tears down through Abort and then
 * resolves the promise. The pending promise in _deferred doubles as the mark that a film is
 * running, so a second Stop or Abort does nothing.
 */
using System.Collections;
using Tactorix.Assets.Sounds;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using static Tactorix.Assets.Sounds.SoundManager;

namespace Tactorix.Meta.Tutorial.Film;

/// <inheritdoc cref="IVideoclipPlayerController"/>
public sealed class VideoclipPlayerController : SceneNode, IVideoclipPlayerController
{
    private const float MusicEndDelay = 0.5f;

    private static VideoclipPlayerController? instance;

    // From the blueprint.
    private VideoPlayer _videoPlayer = null!;
    private SubtitlePresenter _subtitlePresenter = null!;
    private ChangeStateButton _skipButton = null!;

    private ISubtitleController? _subtitleController;
    /// <summary>
    /// _musicEnd is set only while the delayed stop of the music is pending; StopMusic clears it.
    /// </summary>
    private Routine? _endWait, _musicEnd;
    private float _lastMusicVolume;
    private Deferred? _deferred;

    public static void Register()
    {
        if (instance.Live() is { } player)
            Locator.Register<IVideoclipPlayerController>(player);
    }

    public ISubtitlePresenter GetSubtitlePresenter() => _subtitlePresenter;

    public IPromise PlayVideoclip(ISubtitleController subtitleController)
    {
        // Ends a film that still runs and resolves its promise, before the fields below are
        // overwritten. Otherwise its caller would wait forever.
        Stop();
        _subtitleController = subtitleController;
        ErrorLayer.SetShown(this, true);
        var played = _deferred = new();
        Owner.SetActive(true);
        _skipButton.Owner.SetActive(true);
        FadeManager.GetFadeIn(null, 0, 1).Complete();
        SilenceMusic();
        _videoPlayer.Play();
        subtitleController.Start();
        _endWait = RunRoutine(WaitForEnd());
        return played;
    }

    public void Abort()
    {
        if (_deferred == null)
            return;
        _deferred = null;
        FadeManager.GetFadeOut(null, 0).Complete();
        _endWait?.Stop();
        // The film ended within the first 0.5 seconds, so the music is muted but not yet stopped.
        // It is stopped now, or it would be heard again once the volume returns below.
        if (_musicEnd != null)
        {
            _musicEnd.Stop();
            StopMusic();
        }
        if (_lastMusicVolume > 0 && ActivityMonitor.Focused) // a game in the background is silent, and gets its volumes back with the focus
            SetSoundVolume(SoundType.Music, _lastMusicVolume, saveToPrefs: false);
        _videoPlayer.Stop();
        _skipButton.Owner.SetActive(false);
        ErrorLayer.SetShown(this, false);
        Owner.SetActive(false);
        _subtitleController!.Stop();
    }

    protected override void OnCreated()
    {
        instance = this;
        ButtonEventListener.AddFunctionToButton(_skipButton, Stop);
        Owner.SetActive(false);
    }

    private IEnumerator WaitForEnd()
    {
        while (_videoPlayer.IsPlaying)
        {
            _videoPlayer.SetDirectAudioVolume(0, GetSoundVolume(SoundType.UiSound)); // it changes with the focus
            _subtitleController!.Update(Time.Delta);
            yield return null;
        }
        // Does nothing when the film was skipped, since Stop has then already run.
        Stop();
    }

    /// <summary>The film has a sound of its own, as loud as the interface.</summary>
    private void SilenceMusic()
    {
        // Must be read before the next line sets the volume to 0, as Abort restores this value.
        _lastMusicVolume = GetSoundVolume(SoundType.Music);
        SetSoundVolume(SoundType.Music, 0, saveToPrefs: false);
        _musicEnd = Initializer.WaitForSeconds(MusicEndDelay, StopMusic);
    }

    private void StopMusic()
    {
        _musicEnd = null;
        SoundManager.Instance.Live()?.StopAllMusic();
    }

    private void Stop()
    {
        if (_deferred is not { } played)
            return;
        // Abort clears _deferred, so the promise was taken into a local first. Resolving comes
        // last so that a callback may start another film without this teardown hitting it.
        Abort();
        played.Resolve();
        Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.IntroStopped);
    }
}
