/*
 * Opens the game's windows on behalf of the campaign: fights, puzzles, monster details, shop
 * notices and support. Most calls are passed on to a static window or switcher, with the
 * campaign's data converted on the way where needed. Puzzle calls that start from a cell share
 * PuzzleOf, which reads the puzzle from the static override or the cell's level id, and both
 * monster lookups end in ShowMonster. BlockProjectWindows holds the rank-up window back until
 * UnblockProjectWindows.
 */
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Results.Ranks;
using Tactorix.Meta.Settings.Support;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Journey.Services;

/// <inheritdoc/>
public sealed class ExternalWindowService(ILevelDataHelperService levelDataHelper) : IExternalWindowService
{
    /// <summary>
    /// Static, so it holds for each instance of the service until it is set to null.
    /// </summary>
    private static string? overriddenCreativeId;

    /// <summary>Plays this puzzle, such as "creative_seating_3", on every puzzle cell; null ends that.</summary>
    public static void OverrideCreativeId(string? id) => overriddenCreativeId = id;

    public void BlockProjectWindows() => RankUpWindow.instance.BlockWindow();

    public void UnblockProjectWindows(Action? onShowComplete)
    {
        // With no rank-up window there is nothing to release, so the callback runs here directly.
        if (RankUpWindow.IsInstantiated())
            RankUpWindow.instance.UnblockWindow(onShowComplete);
        else
            onShowComplete?.Invoke();
    }

    public void WaitForExternalWindowsClosed(Action callback) => throw new NotImplementedException();

    /// <summary>Further clicks before the fight covers the map start nothing.</summary>
    public void StartFight(ISectorCellData sectorCellData, Action<IReadOnlyList<IRewardInfo>> onVictory, Action onLose)
    {
        // A click dropped here calls neither action. The switch to the fight is the clouds'
        // callback, so that the map is covered before it goes.
        if (!CloudsManager.IsClosing && !WindowSwitcher.IsInJourneyFight)
            CloudsManager.SimpleShowClouds(() => WindowSwitcher.GoToJourneyAndFight(sectorCellData, onVictory, onLose));
    }

    public void ShowArmy() => WindowSwitcher.GoToMeta(closeOther: false);

    public void ShowMonsterInfo(IMonsterInfo clickedElement, ISectorCellData currentLevel)
    {
        // Takes the first unit with that id, so of two units of one monster the earlier is shown.
        // A round with no army or no match opens nothing.
        if (levelDataHelper.GetLevelData(currentLevel.LevelIdStr).Rounds[0].EnemyArmy
            ?.FirstOrDefault(unit => unit.MonsterId == clickedElement.Id) is { } enemy)
            ShowMonster(enemy.CreateMonsterData(), null);
    }

    public void ShowWarlordInfo(ISectorCellData currentLevel) => Log.Error("Warlord info is not shown here");

    public void ShowMonsterInfo(IRewardInfo clickedElement, Action? OnClose)
    {
        // OnClose does not run for other rewards, as no window opens.
        if (clickedElement is AbstractRewardInfo { Reward: { RewardType: RewardType.monster } reward })
            ShowMonster(MonsterDataUtils.CreateMonster(reward.MonsterId, 1, 1, useFoil: true), OnClose);
    }

    public void ShowNotEnoughWindow(
        AbstractResource resource, int needCount, Action? onHided = null, bool reInit = true,
        Action? buyAction = null, Action? closeAction = null, Action? onGoToBank = null) =>
        NotEnoughWindow.ShowNotEnoughWindow(InterprojectUtils.ConvertToProjectResource(resource), needCount, onHided, buyAction: buyAction);

    public void PrepeareFirstBuyWindow() => throw new NotImplementedException();

    public void ShowFirstBuyWindow() => throw new NotImplementedException();

    public void SkipMergeTacticFight(ISectorCellData sectorCellData)
    {
        var (name, level) = PuzzleOf(sectorCellData);
        // A level that is no whole number, as in "creative_seating_x", is not reported.
        if (int.TryParse(level, CultureInfo.InvariantCulture, out var number))
            ThirdStatisticHandler.statisticsHandler?.SendCreativeStats(name, number, PuzzleAction.BattleSkipped);
    }

    public void ShowTrophyPremiumOutOfTime(Action? onOk, Action? onClose) => throw new NotImplementedException();

    public void ShowLastChanceToBuyInfoWindow(Action? onOk, Action? onClose) => TwoButtonWindow.ShowWarningWindow(
        new InfoWindow.StateData
        {
            TitleKey = "#trophy_premium_last_chance_title",
            MessageKey = "#trophy_premium_last_chance_description",
            ButtonKeyLeft = "#trophy_premium_quit_button_title",
            ButtonKeyRight = "#trophy_premium_cancel_quit_button_title",
        },
        onOk, onClose, null);

    public void ShowBuyFailure(Action? onClose) => InfoWindow.ShowWindow(
        BankModule.instance.LastVerificationResult ? InfoWindow.Situation.payment_failed : InfoWindow.Situation.payment_verification_failed,
        onOk: () => WindowSwitcher.GoSupport(onClose: onClose),
        onClose: () =>
        {
            // OK hands onClose to the support window, so the notice's own closing must not run it
            // while that window is showing, or it would run twice.
            if (!SupportWindow.IsInstantiated() || !SupportWindow.instance.Owner.ActiveInHierarchy)
                onClose?.Invoke();
        });

    public IPromise StartMergeTacticFight(ISectorCellData sectorCellData, Action<IReadOnlyList<IRewardInfo>> win, Action lose)
    {
        // An id that can't be split throws here, before there is a promise to reject.
        var (name, level) = PuzzleOf(sectorCellData);
        return PuzzleWindow.ShowPuzzleWindow(name, level, win, lose, null, [sectorCellData.GetPrize()], fromNewbieFlow: false);
    }

    /// <summary>
    /// Takes the puzzle as given; the override is not applied.
    /// </summary>
    public void PreloadCreative(string name, string level) => PuzzleWindow.instance.PreloadPuzzle(name, level);

    /// <summary>
    /// Needs at least three parts; the first and any after the third are ignored.
    /// "creative_seating_3" gives "seating" and "3", while "seating_3" throws.
    /// </summary>
    private static (string Name, string Level) PuzzleOf(ISectorCellData cell) =>
        (overriddenCreativeId ?? cell.LevelIdStr).Split('_') is [_, var name, var level, ..]
            ? (name, level)
            : throw new FormatException($"'{overriddenCreativeId ?? cell.LevelIdStr}' names no puzzle and level");

    /// <summary>
    /// The player's collection decides the window's state, for enemies as well as rewards. When no
    /// controller is registered nothing opens and onHide does not run.
    /// </summary>
    private static void ShowMonster(MonsterData monster, Action? onHide) => Locator.GetService<IMonsterInfoWindowController>()?.ShowWindow(
        monster,
        UserArmyModule.instance.HasInCollection(monster.monsterId) ? MonsterInfoState.Promote : MonsterInfoState.NotAvailableToPromote,
        onHide: onHide);
}
