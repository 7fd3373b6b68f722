using Tactorix.Journey.Story;

namespace Tactorix.Tools.Harness;

internal static class StoryShortcuts
{
    /// <summary>Waits for a dialog of the story and taps through it, until its window is gone.</summary>
    /// <param name="atStep">Gets the number of each step, from 1, once its whole message is visible.</param>
    public static void ReadDialog(this ServedGame game, Action<int>? atStep = null)
    {
        var window = game.UntilShown<JourneyDialogWindowView>();
        var stage = window.StateView;
        for (var step = 1; window.isShown; step++)
        {
            game.Until(() => stage.IsReady || !window.isShown, frame: 0.2f);
            if (!window.isShown)
                break;
            atStep?.Invoke(step);
            game.Click("Stage/Next");
            game.Until(() => !stage.IsReady, frame: 0.1f);
        }
        game.Until(() => !window.Owner.ActiveSelf);
    }
}
