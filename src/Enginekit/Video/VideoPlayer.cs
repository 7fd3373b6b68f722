namespace Enginekit;

/// <summary>Plays a clip below its item, on the item's layer, with the sound of the <see cref="AudioSource"/> on the same item.</summary>
public sealed class VideoPlayer : SceneNode
{
    private SceneItem? _picture;
    private float _time;

    [field: Data] public VideoClip? Clip { get; set; }

    /// <summary>True from <see cref="Play"/> to the end of the clip.</summary>
    public bool IsPlaying { get; private set; }

    public void Play()
    {
        Stop();
        if (Clip == null || !Running)
            return;
        IsPlaying = true;
        _time = 0;
        _picture = Blueprint.Clone(Clip.Picture, Transform);
        _picture.SetLayerWithChildren(Owner.Layer);
        if (Get<AudioSource>() is not { } speaker)
            return;
        speaker.Clip = Clip.Sound;
        speaker.Play();
    }

    public void Stop()
    {
        IsPlaying = false;
        Destroy(_picture);
        _picture = null;
        Get<AudioSource>()?.Stop();
    }

    /// <summary>How loud the clip's own sound is. There is one track, 0.</summary>
    public void SetDirectAudioVolume(int track, float volume)
    {
        if (track == 0 && Get<AudioSource>() is { } speaker)
            speaker.Volume = volume;
    }

    protected override void OnFrame()
    {
        if (!IsPlaying)
            return;
        _time += Time.Delta;
        if (_time >= Clip!.Length)
            IsPlaying = false; // the last picture stays until Stop
    }

    protected override void OnDisabled() => Stop();
}
