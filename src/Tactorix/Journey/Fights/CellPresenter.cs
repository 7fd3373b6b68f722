/*
 * Carries the shared part of the dialogue between a cell's window and the game: it fills the
 * reward grid, closes the window after its animation and sends a tutorial trigger on focus. A
 * derived presenter supplies Bind to connect its view, and the action that starts play. CellLocks
 * adds a check of a cell's unlock condition, which tells the player why entry is refused.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Effects.Texts;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Fights;

/// <summary>What the presenters of fights and puzzles have in common: the cell's rewards, closing, and the tutorial's trigger.</summary>
public abstract class CellPresenter<TView> : ICellWindowEventReceiver
    where TView : CellWindow<TView>
{
    private const VisualOptions RewardOptions = VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.ShowInfo;

    private readonly WindowLink<TView> _window;
    private readonly IGetStartFightData _fightData;
    private readonly JourneyRewardFabric<QrzRewardElement> _rewardFabric;

    protected CellPresenter(JourneyServiceContainer services, IGetStartFightData fightData)
    {
        Services = services;
        _fightData = fightData;
        // Bind is handed over as a delegate and not called here, because the derived constructor's
        // body has not run yet and its fields may still be unset.
        _window = new(Bind);
        _rewardFabric = new(services.JourneyBlueprintFabric, services.JourneyAssetManager, null);
    }

    protected JourneyServiceContainer Services { get; }

    protected TView View => _window.View;

    protected Cell CurrentCell => _fightData.CurrentCell;

    public void Reset() => _rewardFabric.HideAll();

    /// <summary>
    /// Close waits for the closing animation; called at once, it would cut the animation short.
    /// </summary>
    public void OnCloseAction() => View.AnimatedClose().Done(View.Close);

    public abstract void OnStartFightAction();

    /// <summary>
    /// The trigger ends with the current cell, so a tutorial step can wait for one particular cell.
    /// </summary>
    public virtual void OnWindowFocused() =>
        Services.TutorialService.ReceiveTrigger($"{TutorialTriggers.StartJourneyFightWindowOpened}_{CurrentCell}");

    protected abstract void Bind(TView view);

    protected void ShowRewards(BossReward reward)
    {
        var grid = new GridElementsController<QrzRewardElement, IRewardInfo>(View.GetRewardGridCollection(), _rewardFabric);
        grid.SetItemsSize(View.RewardItemSize);
        grid.Init(reward.BeatRewards, RewardOptions);
    }
}

public static class CellLocks
{
    /// <summary>Whether the cell may be played. If not, shows the reason.</summary>
    public static bool TryEnter(this ISectorCellData cell)
    {
        if (UnlockDataUtils.Unlocked(cell.Unlock))
            return true;
        FlyText.ShowNotice(UnlockDataUtils.FirstLockDescr(cell.Unlock));
        return false;
    }
}
