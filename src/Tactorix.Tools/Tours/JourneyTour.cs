using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Journey;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Journey.Puzzles;
using Tactorix.Tools.Harness;

namespace Tactorix.Tools.Tours;

/// <summary>The campaign from its first cell to its end: map, islands, and the windows before a fight and a puzzle.</summary>
internal sealed class JourneyTour : Tour
{
    protected override void Walk()
    {
        Game.OpenMap();
        Look("first");
        ReadHints("the map", SectorView.instance);
        OpenFight("first");
        ReadBosses();

        Game.WinCampaign(4, isTold: false);
        Game.OpenMap();
        Look("walking");
        Game.Rest(3);
        Look();

        Game.WinCampaign(9);
        Game.OpenMap();
        Look("boss");
        OpenFight("boss");

        Game.WinCampaign(14);
        Game.OpenMap();
        Game.Click("Buttons/Fight");
        Game.UntilShown<MergeTacticStartView>();
        Game.Rest();
        Look();
        ReadHints("before a puzzle", MergeTacticStartView.instance);

        Game.WinCampaign(72);
        Game.OpenMap();
        OpenFight("late");
        OpenIslands("");
        ReadHints("the islands", IslandsMapView.instance);

        Game.WinCampaign(149);
        Game.OpenMap();
        OpenFight("last");

        Game.WinCampaign(150);
        Game.OpenMap();
        Look("finished");
        OpenIslands("finished");
    }

    private void OpenFight(string state)
    {
        Game.Click("Buttons/Fight");
        Game.UntilShown<StartFightView>();
        Game.Rest(1.5f);
        Look(state);
        ReadHints($"before the fight, {state}", StartFightView.instance);
        Game.Back();
        Game.Rest();
    }

    /// <summary>The names and speeches of all cells, in the window of the first.</summary>
    private void ReadBosses()
    {
        Game.Click("Buttons/Fight");
        var window = Game.UntilShown<StartFightView>();
        Game.Rest();
        var texts = new StartFightViewData(Localization.instance);
        var (bosses, verdicts) = (BossesDataHelper.Bosses.ToList(), Keys("#journey_might_recomendation_").ToList());
        foreach (var (i, row) in Locator.GetService<IFightInfoDataProvider>()!.Cells.Index())
        {
            var cell = new Cell(row.Island, row.Sector, row.Id);
            window.InitLabelData(
                texts.LandName(cell, 10), texts.GetTitleProgress(cell.Id, 10), bosses[i % bosses.Count].GetName(), texts.Description(cell), verdicts[i % verdicts.Count],
                texts.RewardLabel(), texts.StartFightLabel());
            Read($"before the fight of {cell}");
        }
    }

    private void OpenIslands(string state)
    {
        Game.Click("Buttons/Islands");
        Game.UntilShown<IslandsMapView>();
        Game.Rest(2);
        Look(state);
    }
}
