using System.Numerics;
using Tactorix.Journey;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Server.Http;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Tools.Harness;

/// <summary>Short ways through the campaign, whose wins open most other features.</summary>
internal static class CampaignShortcuts
{
    /// <summary>Gives the player this many wins in all, with their story shown and without their rewards, and restarts the game.</summary>
    /// <param name="isTold">False leaves what follows the last win, such as its dialog and the walk, for the map to show.</param>
    public static void WinCampaign(this ServedGame game, int wins, bool isTold = true)
    {
        var cells = new SectorMapCellsCollection(Locator.Require<IFightInfoDataProvider>().Cells);
        var next = wins == 0 ? Cell.Default : cells.GetNextCell(Cell.Default, wins);
        game.EditProfile(profile =>
        {
            var bit = profile.Bit("JourneyBit", Answers.Date(game.Now));
            (bit["island"], bit["sector"], bit["level"]) = (next.Island, next.Sector, next.Id);
            bit["levels_completed"] = wins;
            bit["dialog_shown"] = cells.GetPreviousCell(next).Id - (isTold ? 0 : 1);
        });
    }

    /// <summary>Presses through the map to the next fight. Its opponent may not be known yet afterwards.</summary>
    public static void BeginFight(this ServedGame game)
    {
        game.Click("Buttons/Fight");
        game.UntilShown<StartFightView>();
        game.Rest(0.5f);
        game.Click("Frame/Fight");
    }

    /// <summary>Goes to the map as the hub's boat does, and waits until the clouds have parted.</summary>
    public static SectorView OpenMap(this ServedGame game)
    {
        game.Await(WindowSwitcher.GoToJourney(fromMainWindow: true));
        game.Rest(1.5f);
        return SectorView.instance;
    }

    /// <summary>
    /// Taps through all that the map shows by itself, such as dialogs and the islands, until it has been left alone for a while.
    /// </summary>
    public static void SeeThrough(this ServedGame game, Func<bool>? until = null)
    {
        const int Calm = 4, Patience = 400; // half seconds
        for (int calm = 0, waited = 0; until?.Invoke() != true && (until != null || calm < Calm); waited++)
        {
            game.Check(waited < Patience, $"{ServedGame.TopWindow.Live()?.Name} doesn't give the map back");
            var isBusy = !ButtonEventListener.AllButtonsInteractive || CloudsManager.CloudsContinues;
            var top = ServedGame.TopWindow;
            calm = top is SectorView && !isBusy ? calm + 1 : 0;
            if (!isBusy && top is not (SectorView or null))
                Dismiss(game, top, byKey: waited % 2 == 0);
            game.Rest(0.5f);
        }
    }

    private static void Dismiss(ServedGame game, WindowScript window, bool byKey)
    {
        if (byKey || window is IslandsMapView)
            game.Back();
        else
            game.Click(new Vector2(Screen.Width / 2f, 2));
    }
}
