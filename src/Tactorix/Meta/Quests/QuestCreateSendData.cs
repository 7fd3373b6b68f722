namespace Tactorix.Meta.Quests;

/// <summary>A new quest, as the game server is told of it.</summary>
/// <param name="metatype">The name of its <see cref="QuestMetatype"/>.</param>
public sealed record QuestCreateSendData(string metatype, string category, QuestCreateSendDataInner quest_data);

public sealed record QuestCreateSendDataInner(int id, DateTime startTime);
