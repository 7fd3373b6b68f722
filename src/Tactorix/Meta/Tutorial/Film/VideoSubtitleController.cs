namespace Tactorix.Meta.Tutorial.Film;

/// <summary>Shows a video's subtitles at their time, which is the sum of the frames since its start.</summary>
public sealed class VideoSubtitleController(ISubtitlePresenter presenter, VideoSubtitlesContainer? subtitles) : ISubtitleController
{
    private SubtitleStaticData? _shown;
    private float _time;
    private bool _isActive;

    public void Start()
    {
        _time = 0;
        _isActive = true;
    }

    public void Stop() => _isActive = false;

    public void Update(float deltaTime)
    {
        if (!_isActive)
            return;
        _time += deltaTime;
        var now = subtitles?.GetRelevantSubtitle(_time);
        if (ReferenceEquals(now, _shown))
            return;
        _shown = now;
        if (now != null)
            presenter.ShowSubtitle(now.GetLocalizedString());
        else
            presenter.HideSubtitle();
    }
}
