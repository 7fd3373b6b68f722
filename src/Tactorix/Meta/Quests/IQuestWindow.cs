namespace Tactorix.Meta.Quests;

/// <summary>What the rest of the game asks of the quest window; it implements it when it comes.</summary>
public interface IQuestWindow
{
    /// <summary>The tab that it opens on.</summary>
    QuestMetatype metatypeToShow { get; set; }

    /// <param name="scrollToEnd">Shows the last rewards first.</param>
    void PrepareBattlePass(bool scrollToEnd = false);
}
