using Tactorix.Net;

namespace Tactorix.Meta.Quests;

/// <summary>Tells the quests of a deed that counts at once.</summary>
public interface IQuestSignals
{
    void RiseSignal(QuestType signal, ProfileUpdateData? action, int progress, params object[] subjects);
}
