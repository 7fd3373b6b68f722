/*
 * Opens the window of game modes from the main window, clicks one unlocked mode at random and goes
 * back, pausing between the steps.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.Modes;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Players;

/// <summary>Looks at the modes, which records those that have opened and gives their rewards.</summary>
internal sealed class HubRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Gifts;

    protected override void Live()
    {
        // The mode window is opened from the main window, so any other window on top is left
        // first.
        if (ServedGame.TopWindow is not MainWindow)
            WindowSwitcher.GoToMainWindow();
        Game.UntilShown<MainWindow>().ShowGameModeWindow();
        var window = Game.UntilShown<GameModeWindow>();
        Game.Rest(3);
        // At least one of the three modes must be unlocked, since the click below draws an index
        // from this array.
        var open = Array.FindAll([ModeType.Casual, ModeType.Ranked, ModeType.Rush], mode => !GameModeUtils.ModeIsLocked(mode));
        Game.Click(window.GetElementByType(open[Chance.Next(open.Length)])!);
        Game.Rest(2);
        Game.Back();
        Game.Rest();
        Did("mode");
    }
}
