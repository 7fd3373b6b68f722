using Tactorix.Events.Views;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;

namespace Tactorix.Tools.Tours;

/// <summary>Short ways for tours and tests through the quests.</summary>
internal static class QuestShortcuts
{
    /// <summary>From the hub, by its button.</summary>
    public static QuestWindow OpenQuests(this ServedGame game)
    {
        game.Click("Interface/TopRight/RightColumn/Quests");
        var window = game.UntilShown<QuestWindow>();
        game.Rest();
        return window;
    }

    /// <summary>Moves a quest on without its deed; by default to its target.</summary>
    public static void Advance(this ServedGame game, IQuestData quest, int? progress = null)
    {
        game.Change(UpdateActionType.QuestUpdate, action =>
        {
            quest.Progress = progress ?? quest.TargetValue;
            quest.ApplyUpdate(action);
        });
        QuestUtils.QuestModule!.CheckQuestCompletion(quest);
    }

    public static void ClickButtonOf(this ServedGame game, IQuestData quest) =>
        game.Click(QuestWindow.instance.Rows.Single(row => row.QuestData == quest).Owner.GetInChildren<MiniEventButton>()!);
}
