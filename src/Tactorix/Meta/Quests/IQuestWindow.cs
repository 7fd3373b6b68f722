namespace Tactorix.Meta.Quests;

/// <summary>The quest window, as other features use it.</summary>
public interface IQuestWindow
{
    /// <summary>The tab that it opens on.</summary>
    QuestMetatype metatypeToShow { get; set; }

    /// <param name="scrollToEnd">Shows the last rewards first.</param>
    void PrepareBattlePass(bool scrollToEnd = false);
}
