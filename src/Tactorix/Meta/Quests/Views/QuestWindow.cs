/*
 * Shows one quest tab at a time, with the battle pass as a tab of its own kind. Show leads to
 * ShowState, which stores the tab in _currentMetatype and sets up its header, chests and rows;
 * later changes go through UpdateState, which redraws what is open. While the window is hidden
 * _currentMetatype is None, so redraws that come late do nothing and the next ShowState is not
 * taken for a repeat. Watch and Unwatch attach and detach the quest module and the refresh timer,
 * and have to stay paired.
 */
using System.Numerics;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Quests.Refresh;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Quests.Views;

/// <summary>The notice board: daily, weekly and epic quests, and the battle pass as a fourth tab.</summary>
public sealed partial class QuestWindow : CNVSBaseWindow<QuestWindow>, IQuestWindow
{
    /// <summary>
    /// The order is a priority. When no tab is asked for, Show opens the first page here with a
    /// completed quest: with 0 daily, 2 weekly and 1 epic it is Weekly. If all are 0 it falls back
    /// to Daily, and the battle pass is not chosen this way.
    /// </summary>
    private static readonly QuestMetatype[] _pages = [QuestMetatype.Daily, QuestMetatype.Weekly, QuestMetatype.Epic];

    // From the blueprint.
    private CNVSButtonListener backButton = null!;
    private SceneItem questsWindow = null!;
    private SceneItem header = null!;
    private RectTransform questsOuterContainer = null!;
    private RectTransform questsViewContainer = null!;
    private ScrollRect scrollRect = null!;
    private QuestsChestsVisualController chestQuestVisualController = null!;
    private float periodicalQuestsContainerTop = 245;
    private float periodicalViewContainerTop = 13;
    private float epicQuestsContainerTop = 89;
    private float epicViewContainerTop = 5.5f;

    private QuestMetatype _currentMetatype;
    /// <summary>
    /// The very objects that Watch subscribed to, so that Unwatch detaches from them even if the
    /// module or the service has been replaced since.
    /// </summary>
    private IQuestModule? _watchedModule;
    private IQuestRefreshTimer? _watchedTimer;

    /// <summary>Stays for later shows; <see cref="QuestMetatype.None"/> lets the window choose.</summary>
    public QuestMetatype metatypeToShow { get; set; }

    private static IQuestModule Quests => QuestUtils.QuestModule ?? throw new InvalidOperationException("The quests have not been loaded");

    /// <summary>Rebuilds the list if it shows the quest.</summary>
    public static void UpdateQuest(IQuestData quest)
    {
        // The order of the checks matters: instance is read only once the window is known to exist
        // and to be shown.
        if (UiServices.HasScreens && IsInstantiatedAndShown() && quest.MetaType == instance._currentMetatype)
            instance.UpdateState();
    }

    /// <summary>A quest is complete, perhaps on another tab than the one that is open.</summary>
    public static void UpdateDots()
    {
        if (UiServices.HasScreens && IsInstantiatedAndShown())
            instance.UpdatePimps();
    }

    public void SetMetatypeToShow(QuestMetatype metatype) => metatypeToShow = metatype;

    public QuestMetatype GetCurrentMetatype() => _currentMetatype;

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        Locator.GetService<IQuestRefreshTimer>()?.ForceUpdate(); // a day or a season may have ended while the machine slept
        base.Show(onAnimation, onHideAction);
        UpdateTabList();
        ShowState(metatypeToShow != QuestMetatype.None
            ? metatypeToShow
            : _pages.FirstOrDefault(page => Quests.CompletedCount(page) > 0, QuestMetatype.Daily));
        // An entry that is still running from an earlier show would work on the same tabs as the
        // new one.
        StopRoutine(_tabsEntry);
        _tabsEntry = RunRoutine(AnimateTabs());
        Watch();
    }

    public override void Hide()
    {
        if (battlePassView.Owner.ActiveInHierarchy)
            _battlePassAnimator.SetTrigger("HideTrigger");
        chestQuestVisualController.PlayHideAnimation();
        // Set before base.Hide, because OnDisabled takes None as the sign that the window is
        // really closing and then closes the battle pass too.
        _currentMetatype = QuestMetatype.None;
        Unwatch();
        base.Hide();
    }

    public override void Close()
    {
        // The same condition guards ShowState, so while it is false neither closing nor changing
        // the tab has an effect. Hide does not ask it.
        if (!CanLeaveBattlePass)
            return;
        HideClaimWindow();
        base.Close();
    }

    public override void OnFocus()
    {
        base.OnFocus();
        WatchPremium(BattlePasses?.GetPremiumController());
        // The wait also ends when the window is destroyed or loses focus, so that it cannot go on
        // forever. UpdateState checks for a destroyed or hidden window itself.
        Initializer.WaitForCondition(() => this == null || Owner.ActiveInHierarchy || !isFocused, UpdateState);
    }

    public override void OnUnfocus()
    {
        base.OnUnfocus();
        WatchPremium(null);
    }

    public void InitChestQuests(QuestMetatype metatype, bool tabChange)
    {
        // Epic quests and the battle pass have no chest bar, so for them the bar keeps its last
        // data.
        if (metatype is not (QuestMetatype.Epic or QuestMetatype.BattlePass))
            chestQuestVisualController.Init(Quests.GetQuestChestsController().GetQuestChests(metatype), metatype, tabChange);
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(backButton, Close);

    protected override void OnDisabled()
    {
        ShowAllEntries();
        if (_currentMetatype == QuestMetatype.None) // else it is only covered for a while
            CloseBattlePass();
        HideClaimWindow();
    }

    /// <summary>
    /// Destruction may come without Hide. After a Hide the second Unwatch does no harm, since
    /// removing a handler that is not attached changes nothing.
    /// </summary>
    protected override void OnDestroyed()
    {
        Unwatch();
        WatchPremium(null);
        base.OnDestroyed();
    }

    /// <summary>Tabs and rows come in one after another, which ends when another window covers this one.</summary>
    private void ShowAllEntries()
    {
        // An entry routine that was cut short leaves later tabs switched off, and nothing else
        // here would switch them on again.
        foreach (var tab in _sectionButtons.Values)
            tab.Live()?.Owner.SetActive(true);
        questVisuals.ForEach(row => row.Live()?.Owner.SetActive(true));
    }

    private static void HideClaimWindow()
    {
        if (ClaimRewardWindow.IsInstantiatedAndShown())
            WindowManager.HideWindow(ClaimRewardWindow.NAME);
    }

    /// <summary>
    /// OffsetMax is measured upwards from the upper anchor, so an inset of 245 becomes Y = -245 and
    /// lowers the top edge by that much. X is kept.
    /// </summary>
    private static void SetTop(RectTransform container, float inset) => container.OffsetMax = container.OffsetMax with { Y = -inset };

    private void ShowState(QuestMetatype metatype)
    {
        // Choosing the open tab again must not restart its animations or scroll the list back.
        if (metatype == _currentMetatype || !CanLeaveBattlePass)
            return;
        var isBattlePass = metatype == QuestMetatype.BattlePass;
        // Has to come before UpdateState, which reads the tab from this field.
        _currentMetatype = metatype;
        questsWindow.SetActive(!isBattlePass);
        SwitchBackground(isBattlePass);
        SetHeader(metatype);
        if (isBattlePass)
        {
            OpenBattlePass();
            UpdateState();
            return;
        }
        CloseBattlePass();
        chestQuestVisualController.KillAnim();
        InitChestQuests(metatype, tabChange: true);
        chestQuestVisualController.PlayShowAnimation();
        UpdateState();
        // Started after UpdateState, which sets the rows that the routine brings in.
        StopRoutine(_rowsEntry);
        _rowsEntry = RunRoutine(AnimateRows());
        // Without this a fling from the previous tab would carry on in the new list. The position
        // (0, 1) is the top.
        scrollRect.Velocity = Vector2.Zero;
        scrollRect.NormalizedPosition = Vector2.UnitY;
        if (metatype != QuestMetatype.Epic)
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.DailyOrWeeklyQuestsTabShown);
    }

    private void SetHeader(QuestMetatype metatype)
    {
        var isEpic = metatype == QuestMetatype.Epic;
        header.SetActive(!isEpic);
        // Reached on each change of tab, the epic one included, so the epic header starts out
        // invisible and without the tween of an earlier visit.
        _epicQuestGemCounterTween?.Kill();
        epicQuestsHeader.Alpha = 0;
        if (metatype == QuestMetatype.BattlePass)
            return;
        // Without the common header the epic list starts higher: 89 and 5.5 by default, against
        // 245 and 13 for daily and weekly.
        SetTop(questsOuterContainer, isEpic ? epicQuestsContainerTop : periodicalQuestsContainerTop);
        SetTop(questsViewContainer, isEpic ? epicViewContainerTop : periodicalViewContainerTop);
    }

    private void UpdateState()
    {
        if (this == null || _currentMetatype == QuestMetatype.None)
            return;
        // The battle pass has no rows in this list; only the dots and the tabs are refreshed for
        // it.
        if (_currentMetatype != QuestMetatype.BattlePass)
            SetQuestVisuals(SortedQuests());
        UpdatePimps();
        foreach (var (metatype, tab) in _sectionButtons)
        {
            tab.UpdateText(metatype);
            tab.SetSelectionState(metatype == _currentMetatype);
        }
    }

    private void Watch()
    {
        // A second Show without a Hide would otherwise attach each handler twice.
        Unwatch();
        _watchedModule = Quests;
        _watchedModule.OnQuestsRenewed += OnQuestsRenewed;
        _watchedTimer = Locator.GetService<IQuestRefreshTimer>();
        if (_watchedTimer == null)
            return;
        _watchedTimer.StartUpdatingTimers();
        _watchedTimer.OnDailyRefreshTick += OnDailyTick;
        _watchedTimer.OnWeeklyRefreshTick += OnWeeklyTick;
        _watchedTimer.OnBattlePassRefreshTick += OnBattlePassTick;
        // Comes last, so that the ticks it raises find the handlers attached and the timers need
        // not wait for the next one.
        _watchedTimer.ForceUpdate();
    }

    /// <summary>The timer itself runs on: quests renew without this window, too.</summary>
    private void Unwatch()
    {
        _watchedModule?.OnQuestsRenewed -= OnQuestsRenewed;
        _watchedTimer?.OnDailyRefreshTick -= OnDailyTick;
        _watchedTimer?.OnWeeklyRefreshTick -= OnWeeklyTick;
        _watchedTimer?.OnBattlePassRefreshTick -= OnBattlePassTick;
        _lastBattlePassId = null; // a season that begins while the window is closed is no reason to close it
    }

    private void OnQuestsRenewed(QuestMetatype metatype)
    {
        // Another tab gets its rows when it is opened, so until then only its dot can be out of
        // date.
        if (metatype == _currentMetatype)
            UpdateState();
        else
            UpdatePimps();
    }
}
