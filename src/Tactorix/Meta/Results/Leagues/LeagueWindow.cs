/*
 * Switches the league page between its tabs and holds back input while the previous tab is still
 * leaving. Show clears what the last visit left behind and opens the ranking; ShowTab then moves
 * the current tab to _leavingTab and marks the chosen one. TabButtonsLocked looks at whether the
 * leaving tab's object is still active, so a tab that failed to switch itself off would block both
 * ShowTab and OnClose.
 */
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>The page of the league. It only switches between its tabs; all that the player reads is in them.</summary>
public sealed class LeagueWindow : WindowScriptCore<LeagueWindow>
{
    // From the blueprint.
    private List<LeagueTabInfo> _tabInfo = [];
    private SceneItem _closeButton = null!;
    private SceneItem _backGround = null!, _backGroundRanked = null!;

    private LeagueTabInfo? _currentInfo;
    private LeagueWindowTab? _leavingTab;
    private bool _isGoBack;

    /// <summary>While the tab that was left is still on its way out.</summary>
    private bool TabButtonsLocked => _leavingTab != null && _leavingTab.Owner.ActiveSelf;

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        _isGoBack = false;
        base.Show(onAnimation, onHideAction);
        _currentInfo?.tabElement.Hide();
        _tabInfo.ForEach(info => info.tabElement.Owner.SetActive(false)); // the last visit's tab is not seen leaving
        // Without this, ShowTab would take the ranking for the current tab after a visit that
        // ended there, and return without showing it.
        _currentInfo = null;
        _leavingTab = null;
        ShowTab(LeagueWindowTabType.Ranking);
        OnHide += WindowHidden;
    }

    public void ShowTab(LeagueWindowTabType type)
    {
        if (TabButtonsLocked)
            return;
        var chosen = _tabInfo.Find(info => info.tabElement.TabType == type) ?? throw new ArgumentException($"{type} not found!");
        // Choosing the current tab again would make it its own leaving tab, and the buttons would
        // stay locked as long as it is visible.
        if (chosen == _currentInfo)
            return;
        _leavingTab = _currentInfo?.tabElement;
        _leavingTab.Live()?.Hide();
        _currentInfo = chosen;
        chosen.tabElement.Show();
        foreach (var info in _tabInfo)
        {
            info.activeContainer.SetActive(info == chosen);
            info.stateButton.SetLocked(info != chosen);
        }
    }

    public override void OnFocus()
    {
        base.OnFocus();
        // The first focus after Show just sets the flag, as ShowTab has already shown the tab;
        // later ones mean a return and reach the tab.
        if (_isGoBack)
            _currentInfo?.tabElement.Focus();
        _isGoBack = true;
    }

    public void OnClose()
    {
        if (TabButtonsLocked || !isShown)
            return;
        _currentInfo?.tabElement.Hide();
        WindowManager.HideWindow(NAME);
    }

    protected override void OnStarted()
    {
        foreach (var button in (SceneItem[])[_closeButton, _backGround, _backGroundRanked])
            ButtonEventListener.AddFunctionToButton(button, OnClose);
        foreach (var info in _tabInfo)
            ButtonEventListener.AddFunctionToButton(info.tabButton, () => ShowTab(info.tabElement.TabType));
    }

    /// <summary>
    /// Rewards are returned here and not in OnClose, so that the cards do not vanish while the
    /// window is still going.
    /// </summary>
    private void WindowHidden()
    {
        _tabInfo.ForEach(info => info.tabElement.PushRewards());
        OnHide -= WindowHidden;
    }

    /// <summary>
    /// ShowTab compares entries by reference and finds them by TabType, taking the first match, so
    /// two entries should not share a type.
    /// </summary>
    public sealed class LeagueTabInfo
    {
        public required SceneItem tabButton { get; init; }
        public required LeagueWindowTab tabElement { get; init; }

        /// <summary>Shown only while the tab is the current one.</summary>
        public required SceneItem activeContainer { get; init; }

        /// <summary>Locked while it is not.</summary>
        public required ChangeStateButton stateButton { get; init; }
    }
}
