using Tactorix.Meta.Quests;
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
    public void RiseSignal(AbstractQuestType questType, ProfileUpdateData updateData, object? obj, int progress)
    {
        var signal = InterprojectUtils.ConvertToProjectQuestType(questType);
        Locator.GetService<IQuestSignals>()?.RiseSignal(signal, updateData, progress, obj == null ? [] : [obj]);
    }

    // TODO: QuestProgressHandler.SetBlocked with the reason Journey, when the quests have it.
    public void Block() => Locator.GetService<IQuestPopUps>()?.SetAnotherProcess(true);

    public void Release() => Locator.GetService<IQuestPopUps>()?.SetAnotherProcess(false);
}
