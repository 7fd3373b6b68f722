namespace Tactorix.Journey.Services;

/// <summary>The campaign's way to the rest of the game's windows.</summary>
public interface IExternalWindowService
{
    /// <summary>Makes the rank-up window wait.</summary>
    void BlockProjectWindows();

    /// <param name="onShowComplete">Runs at once, before the first rank-up that has waited.</param>
    void UnblockProjectWindows(Action? onShowComplete);

    /// <summary>Always throws. To wait for the rank-up window, use <see cref="UnblockProjectWindows"/>.</summary>
    void WaitForExternalWindowsClosed(Action callback);

    /// <summary>Closes the clouds and fights for the cell. A match that fails calls neither action.</summary>
    void StartFight(ISectorCellData sectorCellData, Action<IReadOnlyList<IRewardInfo>> onVictory, Action onLose);

    void ShowArmy();

    /// <summary>Shows an enemy of the level's first round.</summary>
    void ShowMonsterInfo(IMonsterInfo clickedElement, ISectorCellData currentLevel);

    void ShowWarlordInfo(ISectorCellData currentLevel);

    /// <summary>Does nothing for a reward that is no monster.</summary>
    void ShowMonsterInfo(IRewardInfo clickedElement, Action? OnClose);

    void ShowNotEnoughWindow(
        AbstractResource resource, int needCount, Action? onHided = null, bool reInit = true,
        Action? buyAction = null, Action? closeAction = null, Action? onGoToBank = null);

    /// <summary>Always throws, as the next one does: the campaign has no window for a first purchase.</summary>
    void PrepeareFirstBuyWindow();

    /// <inheritdoc cref="PrepeareFirstBuyWindow"/>
    void ShowFirstBuyWindow();

    /// <summary>Only reports the skip; the caller grants the reward.</summary>
    void SkipMergeTacticFight(ISectorCellData sectorCellData);

    /// <summary>Always throws. The last chance to buy is offered by <see cref="ShowLastChanceToBuyInfoWindow"/>.</summary>
    void ShowTrophyPremiumOutOfTime(Action? onOk, Action? onClose);

    void ShowLastChanceToBuyInfoWindow(Action? onOk, Action? onClose);

    /// <param name="onClose">Runs when the notice has closed, or the support window that it has led to.</param>
    void ShowBuyFailure(Action? onClose);

    /// <returns>Resolves when the puzzle window closes.</returns>
    IPromise StartMergeTacticFight(ISectorCellData sectorCellData, Action<IReadOnlyList<IRewardInfo>> win, Action lose);

    void PreloadCreative(string name, string level);
}
