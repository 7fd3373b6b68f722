using Tactorix.Economy.Rewards;
using Tactorix.Journey;

namespace Tactorix.Meta.Tutorial;

/// <summary>The window that plays a puzzle, as the game's start and the result screen use it.</summary>
public interface IPuzzleWindow
{
    bool isPreloading { get; }

    IPromise PreloadPuzzle(string puzzleName, string level);

    /// <param name="onInit">Runs when the puzzle can be seen.</param>
    /// <returns>Resolves when the window has closed.</returns>
    IPromise ShowPuzzleWindow(
        string puzzleName, string level, Action<IReadOnlyList<IRewardInfo>>? win,
        Action? lose, Action? onInit, IReadOnlyList<IReward> rewards, bool fromNewbieFlow);

    void HideWebView();

    void OnContinue();

    void OnSkip();

    /// <summary>Restarts the level.</summary>
    void OnTryAgain();
}
