using Tactorix.Journey;
using Tactorix.Journey.Levels;
using Tactorix.Server.Http;

namespace Tactorix.Tools.Harness;

/// <summary>Short ways through the campaign, whose wins open most other features.</summary>
internal static class CampaignShortcuts
{
    /// <summary>Puts the player behind so many wins in all, with their story told and without their rewards, and starts the game again.</summary>
    public static void WinCampaign(this ServedGame game, int wins)
    {
        var cells = new SectorMapCellsCollection(Locator.GetService<IFightInfoDataProvider>()!.Cells);
        var next = wins == 0 ? Cell.Default : cells.GetNextCell(Cell.Default, wins);
        game.EditProfile(profile =>
        {
            var bit = profile.Bit("JourneyBit", Answers.Date(game.Now));
            (bit["island"], bit["sector"], bit["level"]) = (next.Island, next.Sector, next.Id);
            bit["levels_completed"] = wins;
            bit["dialog_shown"] = cells.GetPreviousCell(next).Id;
        });
    }
}
