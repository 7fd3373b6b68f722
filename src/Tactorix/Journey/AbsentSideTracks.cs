/*
 * Answers requests to open side windows by reporting them closed at once. Methods that take a
 * close callback or an actions object call it before they return, so the caller's follow-up runs
 * inside its own call. Reset and the ShowWindow without arguments do nothing.
 */
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey;

// TODO: delete when the windows of idle chest, fast rewards, trophies and gem fund are built.
internal sealed class AbsentSideTracks
    : IIdleChestWindowController, IFastRewardsWindowController, ITrophyWindowController, ITrophyPremiumWindowController, IGemFundWindowController
{
    public AbsentSideTracks(params object[] needed) => _ = needed;

    public void Reset() { }
    public void ShowWindow() { }
    public void ShowWindow(Action? onClose) => onClose?.Invoke();
    public void ShowWindow(ITrophyWindowActions trophyWindowActions, bool isLastChance, bool holdPremiumState) => trophyWindowActions.CallClosedAction();
    public void ShowWindow(IGemFundWindowActions actions, Action? onCompleteAction) => actions.CallClosedAction();
    /// <summary>
    /// onCompleteShow is not called, since no window appears.
    /// </summary>
    public void ShowPushWindow(bool isLastChance, Action? onCloseAction, Action? onCompleteShow) => onCloseAction?.Invoke();
}
