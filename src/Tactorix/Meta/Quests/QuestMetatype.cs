namespace Tactorix.Meta.Quests;

/// <summary>The kinds of quest by how they come and go. Saves write the names.</summary>
public enum QuestMetatype
{
    None = 0,
    Daily = 1,
    Epic = 2,
    Weekly = 3,
    MiniEvents = 4,
    BattlePass = 5,
}
