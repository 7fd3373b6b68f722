namespace Tactorix.Meta.Quests;

/// <summary>How far a quest has come, for the game server.</summary>
public readonly record struct QuestUpdateSaveData(int questId, int progress);
