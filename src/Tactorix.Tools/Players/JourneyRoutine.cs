using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Journey;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Puzzles;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Match.Pve;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Results.Matches;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Tools.Players;

/// <summary>
/// About ten minutes of campaign a day, played as simply as by <c>CampaignPlayer</c>, with which the fights are
/// balanced. Puzzles are skipped.
/// </summary>
internal sealed class JourneyRoutine : DailyRoutine
{
    private const int Looks = 40; // at the shop, in one round

    /// <summary>A day.</summary>
    public int Tries { get; init; } = 5;

    public override TimeOfVisit When => TimeOfVisit.Playing;

    private static IJourneyModule Journey => Locator.Require<IJourneyModule>();

    private static ISectorCellData Next =>
        Locator.Require<IFightInfoDataProvider>().Cells.First(cell => cell.ToCell() == Journey.CurrentCell);

    public override string Standing() => $"{Journey.BeatenCount} campaign wins";

    /// <summary>Plays the current cell's fight without its screens; the campaign applies the result as ever. True for a win.</summary>
    public static bool Fight(ServedGame game)
    {
        var onScreen = Locator.GetService<IBattleController>();
        var match = new HeadlessMatch(
            new PveMatchType(Locator.Require<ILevelDataHelperService>().GetLevelData(Next.LevelIdStr), Next.RewardId),
            ModeType.PVE, game.Step);
        try
        {
            Journey.StartFight(); // joins the running match when the clouds have closed
            game.Rest(1.5f, frame: 0.25f);
            match.Play((shop, player) => Prepare(game, shop, player));
            CloudsManager.SimpleHideClouds();
            game.Rest(1, frame: 0.25f);
            return match.Result!.Result == ResultType.Victory;
        }
        finally
        {
            Locator.Unregister<IBattleController>();
            if (onScreen != null)
                Locator.Register(onScreen);
        }
    }

    /// <summary>Skips the current cell's puzzle by its window, from the map.</summary>
    public static void SkipPuzzle(ServedGame game)
    {
        game.Click("Buttons/Fight");
        game.UntilShown<MergeTacticStartView>();
        game.Click("Frame/Skip");
        game.UntilShown<MatchCompletedWindow>();
        game.Rest(2);
        game.SeeThrough();
    }

    protected override void Live()
    {
        if (!HubFeatures.IsOpen(FeatureType.journey) || !Journey.IsCanPlayNextLevels(1))
            return;
        VisitMap();
        for (var tries = 0; tries < Tries && Journey.IsCanPlayNextLevels(1); tries++)
            Play();
        WindowSwitcher.GoToMainWindow(showFade: false);
        Game.Rest();
    }

    /// <summary>Fills the board, then spends all coins on looking for copies.</summary>
    private static void Prepare(ServedGame game, IBattleShopController shop, IParticipantController player)
    {
        var me = player.GetParticipant();
        for (var look = 0; look < Looks; look++)
        {
            foreach (var (place, offer) in shop.GetAvailableMonsters(player).ToList().Index())
            {
                if (offer != null && player.CanBuyMonster(offer, false)
                    && Wants(offer.Monster.monsterId, MonsterPatternsDataHelper.RarityPatterns[offer.Monster.rarity].coinsCost))
                    shop.BuyMonster(offer, place, player, false);
            }
            if (me.GetCoins() <= shop.GetRefreshCost())
                break;
            player.RefreshShop(shop);
            game.Rest(0.1f, frame: 0.05f);
        }
        player.FillEmptyPlacesOnField(isButtonPressed: true);
        game.Rest(0.5f);

        bool Wants(int friend, int price)
        {
            var owned = me.GetArmy().Values.Concat(me.GetHand().Values).ToList();
            var free = me.CurrentSlotsCount - owned.Count;
            return free > 0 ? price <= me.GetCoins() - (free - 1) : owned.Exists(own => own.monsterId == friend);
        }
    }

    private void Play()
    {
        var (wins, isPuzzle) = (Journey.BeatenCount, Next.IsPuzzle());
        if (isPuzzle)
        {
            SkipPuzzle(Game);
        }
        else if (!Fight(Game))
        {
            Did("lost squabble");
            return;
        }
        Game.Check(Journey.BeatenCount == wins + 1, "The win has not been counted");
        if (!isPuzzle)
            VisitMap();
        Did(isPuzzle ? "puzzle" : "squabble");
    }

    /// <summary>Only the map shows the story's dialogs and begins the next trophy.</summary>
    private void VisitMap()
    {
        Game.OpenMap();
        Game.SeeThrough();
    }
}
