using Tactorix.Net;

namespace Tactorix.Meta.Quests;

/// <summary>Reports player actions that count for quests at once.</summary>
public interface IQuestSignals
{
    /// <param name="subjects">What the action was about, for quests that count only some of it: the monster, the item, the lot.</param>
    void Report(QuestType signal, ProfileUpdateData? action, int progress, params object[] subjects);
}
