using Tactorix.Journey;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Server.Http;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Harness;

/// <summary>Short ways through the campaign, whose wins open most other features.</summary>
internal static class CampaignShortcuts
{
    /// <summary>Puts the player behind so many wins in all, with their story told and without their rewards, and starts the game again.</summary>
    /// <param name="isTold">False leaves what follows the last win, such as its dialog and the walk, for the map to show.</param>
    public static void WinCampaign(this ServedGame game, int wins, bool isTold = true)
    {
        var cells = new SectorMapCellsCollection(Locator.GetService<IFightInfoDataProvider>()!.Cells);
        var next = wins == 0 ? Cell.Default : cells.GetNextCell(Cell.Default, wins);
        game.EditProfile(profile =>
        {
            var bit = profile.Bit("JourneyBit", Answers.Date(game.Now));
            (bit["island"], bit["sector"], bit["level"]) = (next.Island, next.Sector, next.Id);
            bit["levels_completed"] = wins;
            bit["dialog_shown"] = cells.GetPreviousCell(next).Id - (isTold ? 0 : 1);
        });
    }

    /// <summary>Goes to the map as the hub's boat does, and waits until the clouds have parted.</summary>
    public static SectorView OpenMap(this ServedGame game)
    {
        game.Await(WindowSwitcher.GoToJourney(fromMainWindow: true));
        game.Rest(1.5f);
        return SectorView.instance;
    }
}
