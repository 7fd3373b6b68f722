/*
 * Gives quest tests the real quest module and lets them add rows of their own. Row registers a
 * quest definition, Hold also has the module generate the quest from it, and StoredProgress reads
 * the outcome back from the stored profile. Members that go through static access touch Game
 * first, so that the game is there.
 */
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Screens.Tests.Quests;

/// <summary>Base of the quests' tests: the real module, to which a test can add rows of its own.</summary>
public abstract class QuestTest : ScreenTest
{
    /// <summary>
    /// Counted up before use, so the first row gets id 9001 and no two rows of one test share an
    /// id.
    /// </summary>
    private int _lastId = 9000;

    protected IQuestModule Quests
    {
        get
        {
            _ = Game;
            return QuestUtils.QuestModule!;
        }
    }

    protected static IQuestData Epic(string category) =>
        QuestUtils.GetAllQuestsOfMetatype(QuestMetatype.Epic).Single(quest => quest.Category == category);

    /// <summary>A row that the server doesn't know: it stores the quest's progress, but not its target.</summary>
    protected QuestStaticData Row(
        QuestType type, int target = 1_000_000, string filters = "", string values = "",
        QuestMetatype metatype = QuestMetatype.Daily, string next = "")
    {
        _ = Game;
        var id = $"{++_lastId}";
        // One entry per column, since the row is built from index 0.
        var columns = new QuestConfigData
        {
            id = [id], category = [id], type = [$"{type}"], value = [$"{target}"], modulation = [filters], modulation_str = [values],
            next_quest = [next], reward_type = [""], reward_id = [""], reward_qty = [""], unlock_type = [""], unlock_value = [""],
        };
        var row = new QuestStaticData(columns, 0, metatype);
        ((QuestDataHelper)Locator.Require<IQuestDataHelper>()).Add(row);
        return row;
    }

    protected IQuestData Hold(QuestType type, int target = 1_000_000, string filters = "", string values = "")
    {
        var row = Row(type, target, filters, values, QuestMetatype.Weekly);
        Quests.GenerateNewQuestsByMetatype(QuestMetatype.Weekly, null);
        // Null if the generator refuses the row as locked or impossible; the operator checks
        // nothing at run time.
        return QuestUtils.GetQuestDataById(row.Id)!;
    }

    protected int StoredProgress(IQuestData quest)
    {
        Game.Settle();
        return (int)Game.StoredProfile().Bit("QuestBit", "")["quests"]![$"{quest.Id}"]!["progress"]!;
    }
}
