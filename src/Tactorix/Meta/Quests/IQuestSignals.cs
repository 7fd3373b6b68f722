using Tactorix.Net;

namespace Tactorix.Meta.Quests;

/// <summary>Reports player actions that count for quests at once.</summary>
public interface IQuestSignals
{
    void RiseSignal(QuestType signal, ProfileUpdateData? action, int progress, params object[] subjects);
}
