/*
 * Completes quests by setting their progress and follows them through the daily, weekly and epic
 * pages. Walk fetches the daily quests once and hands the list to Daily, so an index means the
 * same quest in both. Daily leaves and reopens nothing at its end but a chest's window, so the
 * quest window is still there for the tabs, for Epic and for ReadAllRows, which overwrites one of
 * its rows.
 */
using System.Numerics;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Meta.Quests.Views;

namespace Tactorix.Tools.Tours;

/// <summary>
/// The three pages of quests, from a quest's toast to the chest that its points open, and the text of every row of the tables.
/// </summary>
internal sealed class QuestsTour : Tour
{
    private static IQuestModule Quests => QuestUtils.QuestModule!;

    protected override void Walk()
    {
        var daily = Quests.GetActiveQuestsByMetatype(QuestMetatype.Daily);
        Game.Rest(2);
        Game.Advance(daily[0]);
        Game.Rest();
        Look(window: nameof(QuestCompletedNotification));
        // Set before Daily completes more quests, and not lifted again in this tour.
        QuestProgressHandler.Instance!.SetBlocked(true, QuestProgressHandler.LockReason.AnotherProcess);
        Game.Rest(6);
        Daily(daily);
        Game.Click("Tabs/Weekly");
        Game.Rest();
        Look("weekly");
        Epic();
        ReadAllRows();
    }

    private void Daily(List<IQuestData> daily)
    {
        // The range covers quests 2, 3 and 4. With quest 0 done before, only quest 1 of the first
        // five stays unfinished.
        foreach (var quest in daily[2..5])
            Game.Advance(quest);
        // Whole-number arithmetic: a target of 10 gives 6.
        Game.Advance(daily[1], daily[1].TargetValue * 2 / 3);
        Game.OpenQuests();
        Game.ClickButtonOf(daily[0]);
        Game.Rest(0.5f, ServedGame.Frame);
        Look("collecting");
        Game.Rest(2);
        Game.Click("Track/Things/Points/Chest1");
        Game.ClaimRewards();
        // Collects quests 2 and 3 only, so the page is pictured with quest 4 complete but not
        // collected.
        foreach (var quest in daily[2..4])
        {
            Game.ClickButtonOf(quest);
            Game.Rest(3);
        }
        Look();
        Game.Click("Track/Things/Points/Chest3");
        Game.Rest();
        Look("chest");
        Game.Back();
        Game.Rest();
    }

    private void Epic()
    {
        var rounds = QuestUtils.GetAllQuestsOfCategory("rounds").Single(quest => quest.MetaType == QuestMetatype.Epic);
        // Goes 7 past the target, so the row has to show progress beyond it: a target of 50 gets
        // 57.
        Game.Advance(rounds, rounds.TargetValue + 7);
        Game.Click("Tabs/Epic");
        Game.Rest();
        Look("epic");
        Game.ClickButtonOf(rounds);
        Game.Rest(0.7f, ServedGame.Frame);
        Look("gems");
        Game.Rest(3);
        QuestWindow.instance.Owner.GetInChildren<ScrollRect>()!.NormalizedPosition = Vector2.Zero;
        Game.Rest();
        Look("locked");
    }

    private void ReadAllRows()
    {
        // One existing row is filled anew for each quest, so no quest has to be active to have its
        // text read.
        var row = QuestWindow.instance.Rows[^1];
        foreach (var id in Locator.Require<IQuestDataHelper>().GetQuestsIdCache().Keys)
        {
            QuestUtils.TryCreateInactiveQuest(id, out var quest);
            var text = QuestLocalizationUtils.GetDescription((IQuestData)quest!);
            // Any of these signs left in the text marks a key, a choice of endings or a
            // placeholder that wasn't replaced.
            Game.Check(text.IndexOfAny(['#', '|', '%']) < 0, $"The quest {id} reads \"{text}\"");
            row.Initialize(quest!, useLock: true, 1, null);
            Game.Step();
            Read($"the quest {id}");
        }
    }
}
