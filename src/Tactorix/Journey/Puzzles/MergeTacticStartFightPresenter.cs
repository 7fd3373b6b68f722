/*
 * Opens the window before a puzzle for the current cell, fills it, and starts or skips the puzzle.
 * The window controller checks the cell and hands it to the presenter, which shows the view once
 * its background has loaded. Both buttons go through Run, which allows one attempt at a time and
 * afterwards closes the window and refreshes the map.
 */
using Tactorix.Journey.Fights;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Puzzles;

public sealed class MergeTacticStartFightViewData(ILocalizationService localization) : CellViewData(localization)
{
    public string GetHintTitle() => Text("#journey_merge_start_fight_hint_title");

    public string GetHintDescription() => Text("#journey_merge_start_fight_hint_descr");

    public string SkipFightLabel() => Text("#journey_level_skip");
}

/// <summary>Fills the window before a puzzle, and returns to the map after it.</summary>
public sealed class MergeTacticStartFightPresenter(
    JourneyServiceContainer services, IGetStartFightData fightData, MergeTacticStartFightController controller)
    : CellPresenter<MergeTacticStartView>(services, fightData)
{
    private readonly MergeTacticStartFightViewData _viewData = new(services.LocalizationService);
    private IPromise? _running;

    public void ShowBoss(BossReward reward, ISectorCellData record)
    {
        var view = View;
        view.LoadSpriteForBg(record.GetBundleName()).Surely(view).Done(() =>
        {
            _running = null; // a puzzle that has never ended must not keep the buttons disabled
            view.Show(null);
            ShowRewards(reward);
        });
        // Texts do not wait for the background, so they are already set if the sprites take time
        // to load.
        view.InitLevelHint(_viewData.GetHintTitle(), _viewData.GetHintDescription());
        view.InitLabelData(
            _viewData.LandName(CurrentCell, controller.BossCountOnSector()),
            _viewData.GetTitleProgress(controller.GetCurrentProgress(), controller.GetMaxProgress()),
            _viewData.RewardLabel(), _viewData.SkipFightLabel(), _viewData.StartFightLabel());
    }

    public override void OnStartFightAction() => Run(controller.StartFight);

    public void OnSkipFightAction() => Run(controller.SkipFight);

    protected override void Bind(MergeTacticStartView view) => view.Init(this);

    private void Run(Func<IPromise> play)
    {
        // Just a pending attempt blocks the buttons; one that has ended, even by rejection for a
        // missing cell, lets the next begin.
        if (_running != null && BaseDeferred.IsPending(_running))
            return;
        _running = play().Done(() =>
        {
            // The view may have been closed in the meantime, but the map is refreshed either way.
            if (View.isShown)
                View.Close();
            controller.UpdateSector();
        });
    }
}

/// <inheritdoc/>
public sealed class MergeTacticStartFightWindowController(
    MergeTacticStartFightPresenter presenter, IGetStartFightData userData, ISectorMapCellsCollection cellsCollection)
    : IMergeTacticStartFightWindowController
{
    public void ShowWindow(Action? onSuccess)
    {
        // If the cell is missing or refuses entry, nothing is shown and onSuccess is not called.
        if (JourneyModuleUtils.FindLevel(cellsCollection, userData.CurrentCell) is not { } cell || !cell.TryEnter())
            return;
        onSuccess?.Invoke();
        presenter.ShowBoss(BossReward.Of(cell), cell);
    }
}
