using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass;

/// <summary>Sells levels for gems; beyond the highest one at a time.</summary>
public interface IBattlePassBuyLevelsController
{
    /// <param name="onLevelsBought">Gets what the bought levels gave.</param>
    void ShowWindow(Action<IReadOnlyList<IReward>>? onLevelsBought, Action? onCompleteShow);

    void OnBuyLevelsAction();

    void OnSliderValueChange(float newLevel);

    void OnCloseAction();

    void IncreaseSlider();

    void DecreaseSlider();
}
