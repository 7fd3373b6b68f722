namespace Tactorix.Meta.Quests;

/// <summary>A new quest, as it is sent to the game server.</summary>
/// <param name="metatype">The name of its <see cref="QuestMetatype"/>.</param>
public sealed record QuestCreateSendData(string metatype, string category, QuestCreateSendDataInner quest_data);

public sealed record QuestCreateSendDataInner(int id, DateTime startTime);
