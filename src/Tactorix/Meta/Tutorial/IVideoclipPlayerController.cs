namespace Tactorix.Meta.Tutorial;

/// <summary>Plays the film that a game may open with.</summary>
public interface IVideoclipPlayerController
{
    /// <returns>Resolves when it has ended, or the player has skipped it.</returns>
    IPromise PlayVideoclip(ISubtitleController subtitleController);

    ISubtitlePresenter GetSubtitlePresenter();

    /// <summary>Ends the video because the game stops: its promise stays open.</summary>
    void Abort();
}

/// <summary>Follows a video and decides which subtitle is shown.</summary>
public interface ISubtitleController
{
    void Start();

    void Stop();

    /// <summary>Once a frame while the video plays.</summary>
    void Update(float deltaTime);
}

public interface ISubtitlePresenter
{
    void ShowSubtitle(string text);

    void HideSubtitle();
}
