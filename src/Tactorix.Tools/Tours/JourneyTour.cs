/*
 * Follows the campaign by raising the number passed to WinCampaign from 4 up to 150 and opening
 * the map again after each jump. OpenFight and OpenIslands click buttons of the map, so they need
 * it open. ReadBosses, ShowMates and ShowOwnElements instead feed the game's own views with data
 * put together here. They borrow the open sector view or fight window, so their place in Walk
 * matters.
 */
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Journey;
using Tactorix.Journey.Claim;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Mates;
using Tactorix.Journey.Puzzles;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;

namespace Tactorix.Tools.Tours;

/// <summary>The campaign from its first cell to its end: map, islands, and the windows before a fight and a puzzle.</summary>
internal sealed class JourneyTour : Tour
{
    protected override void Walk()
    {
        Game.OpenMap();
        Look("first");
        ReadHints("the map", SectorView.instance);
        Visit(() => Game.Click("Settings"), "on the map");
        OpenFight("first");
        ReadBosses();

        Game.WinCampaign(4, isTold: false);
        Game.OpenMap();
        Look("walking");
        Game.Rest(3);
        Look();
        ShowMates();
        ShowOwnElements();

        Game.WinCampaign(9);
        Game.OpenMap();
        Look("boss");
        OpenFight("boss");

        Game.WinCampaign(10, isTold: false);
        Game.OpenMap();
        // The first SeeThrough gets a stop condition, so that the islands can be looked at as they
        // open; the second, without a condition, comes before the look "next".
        Game.SeeThrough(until: IslandsMapView.IsInstantiatedAndShown);
        Game.UntilShown<IslandsMapView>();
        Game.Rest(1.5f);
        Look("opening");
        Game.SeeThrough();
        Look("next");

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

    /// <summary>
    /// Goes from the map to the fight window and back, so that the caller can carry on with the
    /// map.
    /// </summary>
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
        // Bosses and verdicts are dealt out to the cells in turn, whatever cell they belong to in
        // the campaign. With 3 verdicts, cell index 4 gets verdict 4 % 3 = 1. A list is read to
        // its end only if there are at least as many cells as entries, and an empty list would
        // make the remainder throw.
        var (bosses, verdicts) = (BossesDataHelper.Bosses.ToList(), Keys("#journey_might_recomendation_").ToList());
        foreach (var (i, row) in Locator.Require<IFightInfoDataProvider>().Cells.Index())
        {
            var cell = new Cell(row.Island, row.Sector, row.Id);
            // Relabels the one open window for each cell instead of opening it again. The might
            // values 24 and 25 are samples that fill the placeholders of the verdict.
            window.InitLabelData(
                texts.LandName(cell, 10), texts.GetTitleProgress(cell.Id, 10), bosses[i % bosses.Count].GetName(), texts.Description(cell),
                Localization.Localize(verdicts[i % verdicts.Count]).Replace("%might%", "24").Replace("%recommended%", "25"),
                texts.RewardLabel(), texts.StartFightLabel());
            Read($"before the fight of {cell}");
        }
    }

    /// <summary>No screen shows them, because the server doesn't send other players' positions.</summary>
    private void ShowMates()
    {
        // Builds a second sector map under the spawn point of the open view and lets the real
        // controllers work on it. The same fabric makes the map, serves both controllers and takes
        // the map back at the end.
        var fabric = new JourneyBlueprintFabric();
        var map = fabric.CreateSectorBlueprint(new(1, 1), SectorView.instance.GetSpawnTransform());
        var rows = new SectorMapCellsCollection(Locator.Require<IFightInfoDataProvider>().Cells).GetCellsBySectorIsland(Cell.Default);
        var cells = new SectorCellMapController(new(fabric), rows, Stub.Of<ISectorCellEventReceiver>(), map, 4);
        // Resolved before it is handed over, so the stubbed GetSectorMates has its answer ready
        // and UpdateMates needs no server.
        var answer = new Deferred<ISectorMatesCollection>()
            .Resolve(new SectorMatesCollection([new("a", 1, 2), new("b", 6, 3), new("c", 6, 4)], [new("d", 6, 5)]));
        new SectorMatesController(
            cells, Stub.Of<ISectorMatesServerRequest>(("GetSectorMates", answer)),
            new JourneyAssetManager(), fabric, map.FlagSpawnTransform)
            .UpdateMates(new(1, 1, 10));
        SectorView.instance.GetCellPointer().Show();
        // Index 7 requires the current sector to have at least eight cells.
        SectorView.instance.GetCellPointer().PointTo(cells.CurrentSectorCells[7]);
        Game.Rest(0.3f);
        Look("mates");
        // The pointer belongs to the shared sector view, so it is hidden again before the tour
        // goes on.
        SectorView.instance.GetCellPointer().Hide();
        fabric.Push(map);
    }

    /// <summary>The reward elements that the campaign draws itself, which no window uses.</summary>
    private void ShowOwnElements()
    {
        var fabric = new JourneyBlueprintFabric();
        // The order counts: elements keep the index of their reward, and the gold at index 0 is
        // the one whose count is raised below.
        var rewards = Game.Receive("resource gold 1250", "resource gems 30", "rank exp 5", "monster 1 3", "monster 56 40")
            .ConvertAll(AbstractRewardInfo.ToAbstractRewardInfo);
        // Picks the element class by reward type; whatever is neither a monster nor a rank reward
        // is drawn as a resource.
        var elements = rewards.ConvertAll(reward => reward.RewardAbstractType switch
        {
            AbstractRewardType.Monster => Make<MonsterRewardElement>(reward),
            AbstractRewardType.Rank => Make<ExpRewardElement>(reward),
            _ => Make<ResourceRewardElement>(reward),
        });
        foreach (var (i, element) in elements.Index())
        {
            // Spreads the five elements evenly around the middle: index 0 lands at x = (0 - 2) *
            // 170 = -340, index 2 at 0 and index 4 at 340.
            element.Transform.LocalPosition = new((i - 2) * 170, 260, 0);
            (element as MonsterRewardElement).Live()?.AnimatePromoteData(rewards[i]);
        }
        // Both animations are started as arguments of All, so they run side by side, and the wait
        // lasts until both are done.
        Game.Await(Deferred.All(elements[0].IncreaseCountSize(), elements[0].IncreaseCount(2500)));
        Game.Rest();
        Look("own elements");
        ReadHints("the campaign's own reward elements", elements[0]);

        var claim = new IdleChestRewardClaimAnimator(elementCount: 5, expCount: 3, new JourneyDelayActionService());
        claim.SetAnimationSettings(new RewardClaimAnimationSettings { PerItemDelay = 0.1f, AfterAnimationDelay = 0.1f });
        claim.SetResourceContainer(AbstractResource.Gold, Stub.Of<IJourneyAutoResourceContainerAnimator>(("AnimateChange", Steps.None)));
        // No player info view is used here, so a stub gives the position of the sector's title as
        // that of the experience bar.
        claim.SetExpContainer(Stub.Of<IPlayerInfoView>(("BarPosition", SectorView.instance.Transform.Child("Heading/Title")!.Position)));
        // Started without waiting, looked at after 0.5 and awaited only then; awaiting it first
        // would leave no flights to look at.
        var flights = claim.Animate([.. elements.Zip(rewards)], Stub.Of<IRewardClaimPresenter>());
        Game.Rest(0.5f);
        Look("flights");
        Game.Await(flights);

        AbstractRewardElement Make<T>(IRewardInfo reward)
            where T : AbstractRewardElement =>
            new JourneyRewardFabric<T>(fabric, new JourneyAssetManager(), null)
                .CreateElement(SectorView.instance.Transform, reward, RewardUtils.VisualOptions.None);
    }

    /// <summary>
    /// Leaves the islands open, so the caller can read their hints from the instance straight
    /// afterwards.
    /// </summary>
    private void OpenIslands(string state)
    {
        Game.Click("Buttons/Islands");
        Game.UntilShown<IslandsMapView>();
        Game.Rest(2);
        Look(state);
    }
}
