namespace Tactorix.Meta.Tutorial;

/// <summary>Plays the film that a game may open with.</summary>
public interface IVideoclipPlayerController
{
    /// <param name="videoId">Whose subtitles are shown.</param>
    /// <returns>Resolves when it has ended, or the player has skipped it.</returns>
    IPromise PlayVideoclip(int videoId);
}
