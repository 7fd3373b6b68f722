using Tactorix.Assets.Sounds;
using Tactorix.Assets.Sounds.Library;

namespace Tactorix.Battle.Screens;

/// <summary>Plays a warlord's voice and shows a speech bubble meanwhile.</summary>
public sealed class WarlordBubbleElement : SceneNode
{
    private const float FadeTime = 1;

    private static readonly IPromise Resolved = new Deferred().Resolve();

    private Animator? _soundElementAnimator; // from the blueprint
    private AudioSpeaker? _currentSpeaker;
    private Deferred? _currentSpeakingDeferred;

    public bool IsTalking => _currentSpeaker is { IsBusy: true };

    /// <summary>
    /// Plays a voice line, after fading out the current one. Resolves when the line ends or is interrupted, or
    /// immediately if it cannot be played.
    /// </summary>
    public IPromise DoTalk(string? soundName) => IsTalking ? ShutUp().Then(() => DoTalk(soundName)) : TryToTalkInner(soundName);

    public IPromise ShutUp()
    {
        if (!IsTalking)
        {
            StopTalkingInner();
            return Resolved;
        }
        _currentSpeaker!.FadeOut(FadeTime);
        var (silent, speaking) = (new Deferred(), _currentSpeakingDeferred);
        Initializer.WaitForSeconds(FadeTime, () =>
        {
            if (speaking == _currentSpeakingDeferred) // otherwise another line has begun
                StopTalkingInner();
            silent.Resolve();
        });
        return silent;
    }

    protected override void OnDestroyed() => StopTalkingInner(); // a round may be waiting for the end of the line

    private IPromise TryToTalkInner(string? soundName)
    {
        if (string.IsNullOrEmpty(soundName))
            return Resolved;
        if (!AudioLibrary.WarlordSounds.SoundIsLoaded(soundName))
        {
            AudioLibrary.WarlordSounds.PreloadSound(soundName); // for the next time
            return Resolved;
        }
        var sound = AudioLibrary.WarlordSounds.PlayWarlordSound(soundName);
        if (sound.Speaker == null)
            return Resolved;
        _currentSpeaker = sound.Speaker;
        var speaking = _currentSpeakingDeferred = new();
        Show(true);
        sound.Promise.Always(() =>
        {
            if (speaking == _currentSpeakingDeferred)
                StopTalkingInner();
        });
        return speaking;
    }

    private void StopTalkingInner()
    {
        var speaking = _currentSpeakingDeferred;
        _currentSpeakingDeferred = null;
        _currentSpeaker = null;
        Show(false);
        speaking?.Resolve();
    }

    private void Show(bool talking)
    {
        if (_soundElementAnimator != null)
            _soundElementAnimator.SetBool("IsTalking", talking);
    }
}
