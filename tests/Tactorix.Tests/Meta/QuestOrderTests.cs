/*
 * Checks the order in which QuestUtils.Sort lists quests when some types have priority.
 */
using Tactorix.Meta.Quests;

namespace Tactorix.Tests.Meta;

public class QuestOrderTests
{
    [Fact]
    public void Types_with_priority_come_first_until_they_are_collected()
    {
        var quests = new List<IQuestData>
        {
            Quest(1, QuestType.KillEnemy, isCollected: true), Quest(2, QuestType.WinFight, isCollected: true),
            Quest(3, QuestType.KillEnemy, isCollected: false), Quest(4, QuestType.WinFight, isCollected: false),
        };
        // Uncollected quests come first, and among them WinFight leads: 4, 3. Among collected ones
        // priority no longer counts, so 1 stays before 2.
        quests.Sort((first, second) => QuestUtils.Sort(first, second, [QuestType.WinFight]));
        Assert.Equal([4, 3, 1, 2], quests.Select(quest => quest.Id));
    }

    private static IQuestData Quest(int id, QuestType type, bool isCollected) => Stub.Of<IQuestData>(
        ("Id", id), ("QuestTypeValue", type), ("IsCompleted", isCollected), ("IsCollected", isCollected), ("Unlocked", true));
}
