/*
 * Collects finished quests and quest chests until the quest module no longer signals anything.
 * Live takes one thing in a pass and then asks for the signalled page again, because a collected
 * quest can bring the points that complete a chest.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests;

namespace Tactorix.Tools.Players;

/// <summary>Collects every quest that is done, and the chests that their points open.</summary>
internal sealed class QuestsRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Collecting;

    public override string Standing() => QuestUtils.QuestModule is { } quests ? $"{quests.DailyPoints}/{quests.WeeklyPoints} notes" : "";

    protected override void Live()
    {
        if (!HubFeatures.IsOpen(FeatureUnlockData.FeatureType.quests) || QuestUtils.QuestModule is not { } quests)
            return;
        var chests = quests.GetQuestChestsController();
        quests.GenerateNewQuestsByMetatype(QuestMetatype.Epic, null); // as each return to the hub does
        while (quests.QuestPimpIsActive())
        {
            var page = quests.FindPimpedPage();
            // Quests go before chests. When the page has neither, First below throws, so a signal
            // with nothing behind it ends the visit instead of looping for ever.
            if (quests.GetActiveQuestsByMetatype(page).Find(quest => quest is { IsCompleted: true, IsCollected: false }) is { } done)
            {
                quests.CollectQuest(done, qa: false);
                Did($"{page} quest".ToLowerInvariant());
                continue;
            }
            chests.CollectQuestChests(chests.GetQuestChests(page).First(chest => chest is { IsCompleted: true, IsCollected: false }));
            Did("quest chest");
        }
    }
}
