/*
 * Fills five window interfaces without showing a screen of its own. ShowWindowWithClouds leads to
 * the main window, and the ShowWindow for rewards reports itself closed, so code that waits for
 * these callbacks can go on. The other methods are empty, and ShowWindow with onSuccess does not
 * call it.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Map;
using Tactorix.Journey.Puzzles;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Journey;

// TODO: delete when the campaign's screens are built.
internal sealed class AbsentScreens : ISectorWindowController, IStartFightWindowController, IMergeTacticStartFightWindowController, IIslandsMapWindowController,
    IRewardClaimWindowController
{
    public AbsentScreens(params object[] needed) => _ = needed;

    public void ShowWindow(bool fromMainWindow) { }
    /// <summary>
    /// The clouds are told to hide before onCompleteShow runs, both only after the switch to the
    /// main window.
    /// </summary>
    public void ShowWindowWithClouds(bool fromMainWindow, Action? onCompleteShow) => WindowSwitcher.GoToMainWindow().Always(() =>
    {
        CloudsManager.SimpleHideClouds();
        onCompleteShow?.Invoke();
    });
    public void UpdateWarlordPosition() { }
    public void ShowAndStartFight(bool fromMainWindow) { }
    public void ShowWindow(Action? onSuccess) { }
    public void Reset() { }
    public void ShowWindow() { }
    public void ShowSectorUnlock(SectorData currentSector, SectorData newSector) { }
    public void PrepareForShow(IReadOnlyList<IRewardInfo> rewards, IRewardClaimAnimator? animator, bool ignoreHolding) { }
    /// <summary>
    /// The closed callback runs before this method returns, so the caller must have its state ready
    /// beforehand.
    /// </summary>
    public void ShowWindow(IRewardClaimActions? rewardClaimActions, bool showResourcesBar, bool showPlayerInfo, Action? onHide) => rewardClaimActions?.CallClosedAction();
}
