using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Quests.Views;

/// <summary>Announces completed quests one at a time, and holds them back while something else has the player's attention.</summary>
public sealed class QuestProgressHandler : SceneNode
{
    private static readonly QuestMetatype[] MetatypesToShowProgress =
    [
        QuestMetatype.Daily, QuestMetatype.Weekly, QuestMetatype.Epic, QuestMetatype.MiniEvents,
    ];

    private readonly HashSet<LockReason> _showProgressLocks = [];
    private readonly List<IQuestData> _waitList = [];

    // From the blueprint.
    private Transform uiCanvas = null!;

    private QuestCompletedNotification? _toast;

    public enum LockReason
    {
        AnotherProcess = 0,
        AnotherProgressHandler = 1,
        BattleOngoing = 2,
        Journey = 3,
        Roulette = 4,
    }

    /// <summary>Null in a program without screens.</summary>
    public static QuestProgressHandler? Instance { get; private set; }

    public bool ProgressShowing { get; set; }

    public void ShowProgressInfo(IQuestData quest)
    {
        if (!IsWorthShowing(quest))
            return;
        if (!_waitList.Contains(quest))
            _waitList.Add(quest);
        TryToResolveStack();
    }

    /// <summary>A reason is a plain flag: one clearing undoes any number of settings. A note that is on the screen stays.</summary>
    public void SetBlocked(bool blocked, LockReason reason)
    {
        if (blocked)
            _showProgressLocks.Add(reason);
        else
            _showProgressLocks.Remove(reason);
        TryToResolveStack();
    }

    /// <summary>Shows the next quest in the queue, unless something holds it back. Drops those that no longer qualify.</summary>
    public void TryToResolveStack()
    {
        while (!ProgressShowing && _showProgressLocks.Count == 0 && _waitList is [var quest, ..])
        {
            _waitList.RemoveAt(0);
            if (IsWorthShowing(quest))
                ShowAnimation(quest);
        }
    }

    /// <summary>For a restart: those who would clear their reasons have gone.</summary>
    internal void Clear()
    {
        _waitList.Clear();
        _showProgressLocks.Clear();
        if (ProgressShowing)
            _toast.Live()?.Delete();
        ProgressShowing = false;
    }

    protected override void OnCreated() => Instance = this;

    private static bool IsWorthShowing(IQuestData quest) =>
        MetatypesToShowProgress.Contains(quest.MetaType) && quest is { IsCompleted: true, IsCollected: false }
        && Constants.quest_progress_notif_unlocked && QuestLocalizationUtils.HasTitle(quest);

    private void ShowAnimation(IQuestData quest)
    {
        if (BlueprintCreator.CreateDefault<QuestCompletedNotification>(uiCanvas, usePool: true).Live() is not { } toast)
            return;
        _toast = toast;
        ProgressShowing = true;
        toast.Init(quest);
        toast.PlayShowAnimation();
        AudioLibrary.GameUiSounds.QuestCompletedTopAnimation();
    }
}
