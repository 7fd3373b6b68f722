using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass.Levels;

/// <inheritdoc/>
public sealed class BattlePassBuyLevelsController(IBattlePassController battlePassController) : IBattlePassBuyLevelsController
{
    private IBattlePass? _battlePass;

    public void ShowWindow(Action<IReadOnlyList<IReward>>? onLevelsBought, Action? onCompleteShow) => _battlePass = battlePassController.GetCurrentBattlePass();

    public void OnBuyLevelsAction()
    {
    }

    public void OnSliderValueChange(float newLevel)
    {
    }

    public void OnCloseAction() => _battlePass = null;

    public void IncreaseSlider()
    {
    }

    public void DecreaseSlider()
    {
    }
}
