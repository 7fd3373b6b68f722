/*
 * Hands the campaign's quest progress to the game's quest signals and holds back or releases the
 * quest pop-ups, doing nothing where the receiver is absent.
 */
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;

namespace Tactorix.Journey.Services;

public interface IJourneyQuestService
{
    void RiseSignal(AbstractQuestType questType, ProfileUpdateData updateData, object? obj, int progress);

    /// <summary>Makes the pop-ups about quest progress wait.</summary>
    void Block();

    void Release();
}

public sealed class JourneyQuestService : IJourneyQuestService
{
    /// <summary>
    /// A null object is reported as an empty list, not as a list that holds null.
    /// </summary>
    public void RiseSignal(AbstractQuestType questType, ProfileUpdateData updateData, object? obj, int progress)
    {
        var signal = InterprojectUtils.ConvertToProjectQuestType(questType);
        Locator.GetService<IQuestSignals>()?.Report(signal, updateData, progress, obj == null ? [] : [obj]);
    }

    /// <summary>
    /// Release must name the same lock reason as this call.
    /// </summary>
    public void Block() => QuestProgressHandler.Instance.Live()?.SetBlocked(true, QuestProgressHandler.LockReason.Journey);

    public void Release() => QuestProgressHandler.Instance.Live()?.SetBlocked(false, QuestProgressHandler.LockReason.Journey);
}
