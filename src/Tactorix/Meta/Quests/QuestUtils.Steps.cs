using Tactorix.Net;

namespace Tactorix.Meta.Quests;

public static partial class QuestUtils
{
    /// <summary>
    /// Counts a deed that changes nothing else, in an update action of its own. Does nothing before the profile is loaded.
    /// </summary>
    public static void RecordStep(QuestType type)
    {
        if (!ProfileHandler.Inited || ProfileHandler.Instance is not { IsLoaded: true } profile)
            return;
        var action = profile.InitAction(UpdateActionType.QuestUpdate);
        Locator.GetService<IQuestSignals>()?.Report(type, action, 1);
        profile.TryToFinishQuestUpdateAction(action);
    }
}
