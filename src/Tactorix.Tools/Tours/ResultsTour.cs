/*
 * Opens result windows directly with made-up outcomes, so no fight has to be played. Most go
 * through Stay, which lets a window settle before Visit deals with it. NewbieBar resets the newbie
 * flow and repeats results until the flow is complete, and NewFriends shows the unlock window for
 * every friend that can be collected.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Results;
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>The result of each kind of fight, the newbie bar, a new rank and new friends.</summary>
internal sealed class ResultsTour : Tour
{
    /// <summary>
    /// Builds a new reward at each use, so no two windows share one.
    /// </summary>
    private static List<IReward> Chest => [RewardFactory.CreateReward(RewardType.chest, "first_match", 1)];

    protected override void Walk()
    {
        // Waits for the server's answer, so the daily chest is known before the first result
        // opens.
        Game.AskForDailyChest();
        Stay(() => MatchCompletedWindow.ShowMatchResult(1, ModeType.Ranked));
        Stay(() => MatchCompletedWindow.ShowMatchResult(5, ModeType.Ranked), "defeat");
        Stay(() => MatchCompletedWindow.ShowPVEResult(Chest, isVictory: true, null), "campaign");
        Visit(() =>
        {
            MatchCompletedWindow.ShowPVEResult(null, isVictory: false, null);
            Game.Rest(1.8f);
            // The tile is clicked only while the forge is locked; otherwise the window is pictured
            // as it opened.
            if (!FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.forge))
                Game.Click("Sheet/Tiles/Forge");
        }, "campaign defeat");
        Stay(
            () => MatchCompletedWindow.ShowCreativeResult(Chest, isVictory: false, skipped: false, null, null, fromNewbieFlow: false),
            "puzzle defeat");
        Stay(
            () => MatchCompletedWindow.ShowCreativeResult(Chest, isVictory: true, skipped: true, null, null, fromNewbieFlow: false),
            "puzzle");
        NewbieBar();
        Game.GainExperience(700);
        Stay(() => Locator.Require<IRankModule>().ShowRankUpWindow());
        NewFriends();
    }

    /// <summary>
    /// The rest belongs to the opening action, so it has passed by the time that action returns to
    /// Visit.
    /// </summary>
    private void Stay(Action open, string state = "") => Visit(() =>
    {
        open();
        Game.Rest(1.8f);
    }, state);

    private void NewbieBar()
    {
        var flow = Locator.Require<INewbieFlowModule>();
        flow.SetCompleted(false);
        // Moving by the negative of the current step leads back to step 0: from 5 by -5.
        flow.AdvanceStep(-flow.GetCurrentNewbieFlowStep(), setAsCompleted: false);
        // Nothing in the loop advances the flow itself. It ends only because showing a result and
        // leaving it does so.
        while (!flow.IsNewbieFlowCompleted())
        {
            // Read before the window opens, since the flow may move on meanwhile. The step counts
            // from 1 here.
            var (step, played) = (flow.GetCurrentNewbieFlowStep() + 1, flow.GetCurrentNewbieFlowData());
            Stay(() =>
            {
                if (played.Type == NewbieFlowStepType.Creative)
                    MatchCompletedWindow.ShowCreativeResult([], isVictory: true, skipped: false, null, null, fromNewbieFlow: true);
                else
                    MatchCompletedWindow.ShowMatchResult(step == 1 ? 6 : 2, GameModeUtils.ModeOf(played)!.Value);
            }, $"step {step}");
        }
    }

    private void NewFriends()
    {
        var shown = new HashSet<Rarity>();
        foreach (var friend in MonsterDataHelper.MonstersCanCollect)
        {
            UnlockMonsterWindow.instance.ShowUnlockMonsterWindow(
                MonsterDataUtils.CreateMonster(friend.monsterId, 1, 1, useFoil: true), null, null, null);
            var window = Game.UntilShown<UnlockMonsterWindow>();
            // Add is true only for the first friend of a rarity, so the long rest, picture and
            // hints come once per rarity, while each friend's text is read.
            if (shown.Add(friend.rarity))
            {
                Game.Rest(5);
                Look($"{friend.rarity}".ToLowerInvariant());
                ReadHints("a new friend", window);
            }
            Read($"the new friend {friend.monsterId}");
        }
        // The loop shows one friend after another in the same window, so it is hidden just once,
        // at the end.
        WindowManager.HideWindow(UnlockMonsterWindow.NAME);
        Game.Rest();
    }
}
