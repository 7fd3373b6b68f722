using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Dealing;
using Tactorix.Meta.Quests.Tables;

namespace Tactorix.Events;

public interface IMiniEventsMetatypeHandler
{
    IQuestData? GetQuestById(int questId);
}

/// <summary>Holds the quests of live events. It deals none: they come with their event.</summary>
public sealed class MiniEventsMetatypeHandler() : MetaTypeHandler(QuestMetatype.MiniEvents, null), IMiniEventsMetatypeHandler
{
    public override bool AddQuestsOnCollect => true;

    public IQuestData? GetQuestById(int questId) => CurrentQuests.FirstOrDefault(quest => quest.Id == questId);

    protected override QuestStaticData? Choose(List<QuestStaticData> rows, List<IQuestData> held) => null;
}
