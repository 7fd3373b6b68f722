using Tactorix.Economy.Rewards;
using Tactorix.Journey;

namespace Tactorix.Meta.Tutorial.Puzzles;

/// <summary>Reaches the puzzle window, and makes it only for a puzzle that is to be loaded or ended.</summary>
public sealed class PuzzleScreens : IPuzzleWindow
{
    public bool isPreloading => PuzzleWindow.IsInstantiated() && PuzzleWindow.instance.IsPreloading;

    public IPromise PreloadPuzzle(string puzzleName, string level) => PuzzleWindow.instance.PreloadPuzzle(puzzleName, level);

    public IPromise ShowPuzzleWindow(
        string puzzleName, string level, Action<IReadOnlyList<IRewardInfo>>? win,
        Action? lose, Action? onInit, IReadOnlyList<IReward> rewards, bool fromNewbieFlow) =>
        PuzzleWindow.ShowPuzzleWindow(puzzleName, level, win, lose, onInit, rewards, fromNewbieFlow);

    public void HideWebView()
    {
        if (PuzzleWindow.IsInstantiatedAndShown())
            PuzzleWindow.instance.HideWebView();
    }

    public void OnContinue() => PuzzleWindow.instance.OnContinue();

    public void OnSkip()
    {
        // A puzzle that the campaign has skipped unplayed has been counted there, and may only be preloaded here.
        if (!PuzzleWindow.IsInstantiatedAndShown())
            PuzzleWindow.instance.UnloadPuzzle();
        PuzzleWindow.instance.OnSkip();
    }

    public void OnTryAgain() => PuzzleWindow.instance.OnTryAgain();
}
