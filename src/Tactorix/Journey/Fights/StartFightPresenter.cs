/*
 * Shows the window for the current cell's fight and passes its buttons on.
 * StartFightWindowController checks that the cell can be entered and has a level, then calls
 * ShowBoss, which works out the recommendation, shows the view and fills it. Clicks come back from
 * the view to the presenter, which forwards them to IStartFightController. The recommendation's
 * two inputs are kept in fields, since the label is written again when the window gains focus.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Fights;

/// <summary>Fills the window before a fight.</summary>
public sealed class StartFightPresenter : CellPresenter<StartFightView>, IGridElementEventReceiver<IMonsterInfo>
{
    private readonly IStartFightController _controller;
    private readonly StartFightViewData _viewData;
    private readonly MonsterElementFabric _monsterElementFabric;
    private int _recommendedMight;
    private float _playerAvgPromote;

    public StartFightPresenter(JourneyServiceContainer services, IGetStartFightData fightData, IStartFightController controller)
        : base(services, fightData)
    {
        _controller = controller;
        _viewData = new(services.LocalizationService);
        _monsterElementFabric = new(services.JourneyBlueprintFabric, services.JourneyAssetManager, this);
    }

    /// <summary>
    /// Composed on each read from the two fields that ShowBoss sets, so they must be set before the
    /// labels are.
    /// </summary>
    private string Recommendation => _viewData.RecommendedPromote(_playerAvgPromote, _recommendedMight, Services.StartFightConstants);

    public void ShowBoss(IEnemyLevelInfo level, BossReward reward)
    {
        var (boss, army, races) = (level.BossInfo, level.Army, level.AvaliableRaces);
        _playerAvgPromote = Services.PlayerUserData.GetCurrentRacesAveragePromote(races);
        // Uses the army and the level's own value, while the player's side above is an average
        // over the races that this level allows.
        _recommendedMight = CalculateMight(army.EnemyArmy, level.RecommendedPromote, Services.StartFightConstants.MightRound);

        var view = View;
        view.Show(null);
        view.SetBossAnimation(boss.BossVisual);
        ShowArmy(army);
        ShowRewards(reward);
        view.InitLevelHint(_viewData.GetHintTitle(), _viewData.GetHintDescription());
        view.InitLabelData(
            _viewData.LandName(CurrentCell, _controller.BossCountOnSector()),
            _viewData.GetTitleProgress(_controller.GetCurrentProgress(), _controller.GetMaxProgress()), boss.BossName,
            _viewData.Description(CurrentCell), Recommendation, _viewData.RewardLabel(), _viewData.StartFightLabel());
        view.GetSynergyFrame().Init(boss, army);
        view.GetAvailableSynergy().Init(races.Select(InterprojectUtils.ConvertToProjectRace).ToList());
        ShowBackground(view, level.BG + "_bg");
    }

    public override void OnStartFightAction() => _controller.StartFight();

    public void OnShowArmyAction() => _controller.ShowArmy();

    public void OnShowWarlordAction() => _controller.ShowWarlordInfo();

    /// <summary>
    /// Reached from the enemies' cards, because the constructor gives this presenter to the fabric
    /// as their event receiver.
    /// </summary>
    public void GridElementClick(IMonsterInfo monster) => _controller.ShowMonsterInfo(monster);

    public override void OnWindowFocused()
    {
        View.SetStrenghtLabel(Recommendation);
        base.OnWindowFocused();
    }

    /// <summary>The level's own recommendation; without one the enemies' might, rounded to a step.</summary>
    internal static int CalculateMight(IEnumerable<IMonsterInfo> army, int recommendedPromote, int mightRound)
    {
        // A configured step of zero or less counts as 1, which avoids a division by zero. With a
        // might of 1230 in total and a step of 100 the result is 1200; a level's own
        // recommendation is returned unrounded.
        var step = Math.Max(1, mightRound);
        return recommendedPromote != 0 ? recommendedPromote : (int)MathF.Round(army.Sum(monster => monster.Might) / step) * step;
    }

    protected override void Bind(StartFightView view) => view.Init(this);

    private void ShowArmy(ArmyInfo army)
    {
        var grid = new GridElementsController<MonsterElement, IMonsterInfo>(View.GetMonsterGridCollection(), _monsterElementFabric);
        // FitMonsters also sets the grid's columns, so it runs before Init places the cards,
        // rarest first.
        grid.SetItemsSize(View.FitMonsters(army.EnemyArmy.Count));
        grid.Init([.. army.EnemyArmy.OrderByDescending(monster => monster.Rarity)], RewardUtils.VisualOptions.DisablePimps);
    }

    private void ShowBackground(StartFightView view, string name)
    {
        // For a level whose BG is "forest", name is "forest_bg": the gradient and the sharp
        // picture go by that, the blurred one by "blur_forest_bg".
        view.SetFrameGradient(view.GradientColorGetter().GetGradientForStartFight(name));
        Services.JourneyAssetManager.GetBlurBackground("blur_" + name).Done(view.SetLowResBG);
        Services.JourneyAssetManager.GetBackground(name).Done(sprite =>
        {
            // The picture may arrive after the view is gone, or not be found; then the blurred one
            // stays.
            if (view != null && sprite != null)
                view.SetBG(sprite);
        });
    }
}

/// <inheritdoc/>
public sealed class StartFightWindowController(
    StartFightPresenter presenter, IGetStartFightData userData, FightInfo fightInfo, ISectorMapCellsCollection cellsCollection)
    : IStartFightWindowController
{
    public void ShowWindow(Action? onSuccess)
    {
        // The order matters: a missing cell or a refused TryEnter ends here, and a cell without a
        // level ends below with an error. In each case onSuccess does not run and the presenter is
        // not touched.
        if (JourneyModuleUtils.FindLevel(cellsCollection, userData.CurrentCell) is not { } cell || !cell.TryEnter())
            return;
        if (fightInfo[userData.CurrentCell] is not { } level)
        {
            Log.Error($"The cell {userData.CurrentCell} has no level {cell.LevelIdStr}");
            return;
        }
        onSuccess?.Invoke();
        presenter.ShowBoss(level, BossReward.Of(cell));
    }

    public void Reset() => presenter.Reset();
}
