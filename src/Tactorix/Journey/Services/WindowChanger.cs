/*
 * Opens the fight, the army and the window for missing resources on behalf of the side screens,
 * keeping no state of its own.
 */
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey.Services;

public interface IWindowChanger
{
    /// <summary>Without the clouds.</summary>
    void StartFight(ISectorCellData sectorCellData, Action<IReadOnlyList<IRewardInfo>>? onVictory, Action? onLose);

    void ShowArmy();

    void ShowNotEnoughWindow(
        AbstractResource resource, int needCount, Action? onHided = null, bool reInit = true,
        Action? buyAction = null, Action? closeAction = null, Action? onGoToBank = null);
}

/// <summary>The windows that idle chest and fast rewards lead to.</summary>
public sealed class WindowChanger(IExternalWindowService windows) : IWindowChanger
{
    /// <summary>
    /// Goes through the static WindowSwitcher, unlike the other methods, which use the injected
    /// window service; a substitute for that service therefore doesn't catch fights.
    /// </summary>
    public void StartFight(ISectorCellData sectorCellData, Action<IReadOnlyList<IRewardInfo>>? onVictory, Action? onLose) =>
        WindowSwitcher.GoToJourneyAndFight(sectorCellData, onVictory, onLose);

    public void ShowArmy() => windows.ShowArmy();

    /// <summary>
    /// Opens the window without checking the player's stock, so the caller must have found the
    /// shortage and worked out needCount.
    /// </summary>
    public void ShowNotEnoughWindow(
        AbstractResource resource, int needCount, Action? onHided = null, bool reInit = true,
        Action? buyAction = null, Action? closeAction = null, Action? onGoToBank = null) =>
        windows.ShowNotEnoughWindow(resource, needCount, onHided, reInit, buyAction);
}
