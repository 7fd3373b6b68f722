/*
 * Wins the campaign up to a cell in each sector and pictures the map under that sector's name.
 */
using Tactorix.Journey;

namespace Tactorix.Tools.Tours;

/// <summary>The map of every sector.</summary>
internal sealed class SectorsTour : Tour
{
    private const int Sectors = 15, Cells = 10;

    protected override void Walk()
    {
        for (var sector = 0; sector < Sectors; sector++)
        {
            // Lands inside the sector: 4 for the first, 14 for the second, 144 for the last.
            Game.WinCampaign(sector * Cells + 4);
            Game.OpenMap();
            Look(Locator.Require<IJourneyModule>().CurrentCell.GetSector().ToString());
        }
    }
}
