/*
 * Fills the list of quests and animates what a claimed quest pays out. SortedQuests picks the
 * quests for the current tab, and SetQuestVisuals fits the number of rows to them, reusing hidden
 * rows from a pool. A click on a row leads to CollectQuest, which collects the quest, refreshes
 * the window and then either opens a reward window or lets icons fly from where the rewards were
 * shown. Epic gems also have a header with a counter, which stays visible until the last flight
 * has arrived.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events.Views;
using Tactorix.Ui.Effects.Flights;
using Tactorix.Ui.Framework.Counters;

namespace Tactorix.Meta.Quests.Views;

// The list of quests, and the flight of their rewards.
public sealed partial class QuestWindow
{
    private const string QuestPointsSprite = "i_coin_3", QuestPreset = "ClaimQuestPreset", BattlePassPreset = "ClaimBattlepassPointsPreset";

    /// <summary>
    /// Rows that were taken out of questVisuals. They are inactive but still children of the
    /// container. A row is in one of the two collections, not in both.
    /// </summary>
    private readonly Queue<MiniEventQuestVisual> _questVisualsPool = [];

    // From the blueprint. Its one row is the template of all others.
    private List<MiniEventQuestVisual> questVisuals = [];
    private Transform questsParentContainer = null!;
    private Transform battlePassPointsFlyTarget = null!;
    private Transform epicQuestsGemsTarget = null!;
    private CanvasGroup epicQuestsHeader = null!;
    private AutoResourceContainerCNVS epicQuestsGemsContainer = null!;
    private float epicQuestsHeaderAnimationDuration = 0.35f;
    private int minEpicGemsParticles = 14;
    private int maxQuestPointsParticles = 15;
    private float delayBeforeQuestItems = 0.05f;
    private float delayBetweenQuestItems = 0.05f;
    private Vector2 _battlepassFlyEndScale = Vector2.One;
    private Vector2 endScaleForFlyChestResource = Vector2.One;
    private Vector2 endScaleForEpicGems = Vector2.One;

    private Routine? _rowsEntry;
    /// <summary>
    /// The number of gem flights under way, not of gems or icons.
    /// </summary>
    private int _epicQuestRewardsBeingAnimated;
    private Tween? _epicQuestGemCounterTween;

    /// <summary>From top to bottom.</summary>
    public IReadOnlyList<MiniEventQuestVisual> Rows => questVisuals;

    /// <summary>
    /// Adds to and sorts the very list that GetActiveQuestsByMetatype returns. Locked quests are
    /// listed on the epic tab only.
    /// </summary>
    private List<IQuestData> SortedQuests()
    {
        var quests = Quests.GetActiveQuestsByMetatype(_currentMetatype);
        if (_currentMetatype == QuestMetatype.Epic)
            quests.AddRange(Quests.GetLockedEpicQuests());
        quests.Sort((first, second) => QuestUtils.Sort(first, second, Constants.QuestTypesPriority));
        return quests;
    }

    /// <summary>
    /// With 3 rows and 5 quests, two rows are added from the pool or as clones. With 5 rows and 3
    /// quests, the last two are hidden and pooled.
    /// </summary>
    private void SetQuestVisuals(List<IQuestData> quests)
    {
        while (questVisuals.Count < quests.Count)
        {
            // The pool has to be tried first. After an empty list the template itself lies in the
            // pool and questVisuals[0] doesn't exist. The first row then comes from the pool, and
            // later ones can be cloned from it.
            questVisuals.Add(
                _questVisualsPool.TryDequeue(out var pooled) ? pooled : Blueprint.Clone(questVisuals[0], questsParentContainer));
            questVisuals[^1].Owner.SetActive(true);
        }
        foreach (var surplus in questVisuals.Skip(quests.Count))
        {
            surplus.Owner.SetActive(false);
            _questVisualsPool.Enqueue(surplus);
        }
        // Only after the loop, which still walks through the list while it pools the surplus rows.
        questVisuals.RemoveRange(quests.Count, questVisuals.Count - quests.Count);
        foreach (var (quest, row) in quests.Zip(questVisuals))
        {
            row.Initialize((IQuestDataMiniEvent)quest, quest.ShowLocked, 1, () => CollectQuest(quest, row));
            // Moving each row to the end in turn puts them in the order of the quests. Reused rows
            // could otherwise stand anywhere among the children.
            row.Transform.SiblingIndex = questsParentContainer.ChildCount - 1;
        }
    }

    /// <summary>
    /// Hides the rows before the first wait, so that the list doesn't flash up complete before it
    /// appears row by row.
    /// </summary>
    private IEnumerator AnimateRows()
    {
        questVisuals.ForEach(row => row.Owner.SetActive(false));
        yield return Wait.Seconds(delayBeforeQuestItems);
        for (var i = 0; i < questVisuals.Count; i++) // the list may be rebuilt meanwhile
        {
            questVisuals[i].Owner.SetActive(true);
            questVisuals[i].PlayShowAnimation();
            yield return Wait.Seconds(delayBetweenQuestItems);
        }
    }

    private void CollectQuest(IQuestData quest, MiniEventQuestVisual row)
    {
        // Before the list is rebuilt: the row then shows another quest.
        var cells = row.RewardsVisuals
            .Where(cell => cell.CurrentReward != null)
            .Select(cell => (Reward: cell.CurrentReward!, cell.Transform.Position)).ToList();
        // Has to happen before the quest is collected. While gems from an earlier quest are still
        // flying, the counter is left to them.
        if (quest.MetaType == QuestMetatype.Epic && _epicQuestRewardsBeingAnimated == 0)
            epicQuestsGemsContainer.UpdateForced(0, animate: false, useEffect: false);
        Quests.CollectQuest(quest, qa: false);
        UpdateState();
        // A single reward of another type sends the whole set to the window, and then nothing
        // flies, not even the resources among them.
        if (quest.Rewards.Any(reward =>
            reward.RewardType is not (RewardType.resource or RewardType.battle_pass or RewardType.quest_points)))
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(quest.Rewards, showResourcesBar: true);
        else
            cells.ForEach(cell => Fly(cell.Reward, cell.Position, Math.Min(quest.QuestPointReward, maxQuestPointsParticles)));
    }

    /// <summary>
    /// The number of icons follows the quest's points, up to maxQuestPointsParticles: with the
    /// default of 15, 40 points give 15 icons and 8 give 8. A quest without points still sends one
    /// battle pass icon, because of the lower limit of 1.
    /// </summary>
    private void Fly(IReward reward, Vector3 from, int pointIcons)
    {
        if (reward.RewardType == RewardType.quest_points)
            ResourceFlyController.ShowEffect(
                QuestPointsSprite, pointIcons, from, chestQuestVisualController.QuestPointsTarget.Position,
                QuestPreset, scale: endScaleForFlyChestResource);
        else if (reward.RewardType == RewardType.battle_pass)
            ResourceFlyController.ShowEffect(
                BattlePassReward.PointsSprite, Math.Max(1, pointIcons), from,
                battlePassPointsFlyTarget.Position, BattlePassPreset, scale: _battlepassFlyEndScale);
        else if (_currentMetatype == QuestMetatype.Epic && reward.ResourceType == ResourceType.gems)
            FlyEpicGems(reward.Quantity, from);
        else
            ClaimRewardWindow.AnimateClaim(reward, from, QuestPreset);
    }

    private void FlyEpicGems(int quantity, Vector3 from)
    {
        FadeGemHeader(1, delay: 0);
        // Counted before the flight starts, so that its arrival can't bring the number below zero.
        _epicQuestRewardsBeingAnimated++;
        ResourceFlyController.ShowEffect(
            ResourceType.gems, ResourceFlyController.GetPartsCount(quantity, minEpicGemsParticles),
            from, epicQuestsGemsTarget.Position, QuestPreset, OnEpicGemsArrived,
            () => epicQuestsGemsContainer.Live()?.UpdateAnimated(useEffect: true, offset: 0, hideOnComplete: false),
            scale: endScaleForEpicGems);
    }

    private void OnEpicGemsArrived()
    {
        // With two flights under way, the first arrival leaves 1 and the header stays; the second
        // leaves 0 and it fades. The count goes down even if the window has gone, since a flight
        // can outlast it.
        if (--_epicQuestRewardsBeingAnimated == 0 && this != null)
            FadeGemHeader(0, delay: epicQuestsHeaderAnimationDuration);
    }

    private void FadeGemHeader(float alpha, float delay)
    {
        // Also cancels a fade-out that is still in its delay. Otherwise the header would vanish
        // during a claim made just after the last gems arrived.
        _epicQuestGemCounterTween?.Kill();
        _epicQuestGemCounterTween = epicQuestsHeader.FadeTo(alpha, epicQuestsHeaderAnimationDuration).SetDelay(delay);
    }
}
