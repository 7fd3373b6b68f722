/*
 * Leads the player through reward windows and stops at each state worth a picture. Walk waits for
 * the main window and then runs three parts on the same game, so whatever one part receives stays
 * with the player for the next. Each part opens a window, rests until the wanted moment, and calls
 * Look. The short fractional rests aim at the middle of an animation, so changing them changes
 * what the picture catches.
 */
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Hub.Home;

namespace Tactorix.Tools.Tours;

/// <summary>Receiving: the reward window in its three layouts, the flights of a claim, and the cards after a match.</summary>
internal sealed class RewardsTour : Tour
{
    protected override void Walk()
    {
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        Received();
        Claimed();
        Cards();
    }

    private void Received()
    {
        Show(Game.Receive(
            "resource gold 1200", "resource gems 40", "item scroll_common 2",
            "equip actual_grade:3 1", "monster 1 12", "avatar grumbolt 1", "arena pantry 1"));
        Look();
        ReadHints("the cards", BankRewardWindow.instance);
        Game.Click("Grids/First/A4");
        Game.Rest();
        Look("equipment", BankRewardWindow.NAME);
        Game.Click(Vector2.One); // closes the tooltip, and claims nothing
        Game.Rest();
        // Must return while the window still shows, so that the next stop can catch the claim
        // under way. The wait for the window to go follows by hand, before another of the same
        // type opens.
        Game.ClaimRewards(untilGone: false);
        Game.Rest(0.65f, ServedGame.Frame);
        Look("claim");
        Game.UntilGone<BankRewardWindow>();

        Show(Game.Receive(["chest daily_chinacup 1", "rank exp 30", .. Pieces(7)]), showPlayerInfo: true);
        Look("two rows", BankRewardWindow.NAME);
        Game.ClaimRewards();

        Show(Game.Receive([.. Pieces(60)]));
        Look("list");
        Game.ClaimRewards();

        // Only the epic piece goes to the window; the list with the rare one is dropped. Show
        // isn't used here, because its rest of 3 would run past the moment at 1.7.
        Game.Receive("magic_equip forkley_fork_rare_1_m 1");
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive("magic_equip forkley_fork_epic_1_m 1"));
        Game.Rest(1.7f, ServedGame.Frame);
        Look("dissolving");
        Game.Rest(2);
        Game.ClaimRewards();
    }

    /// <summary>
    /// Takes the items at indexes 0, 11, 22 and so on. Seven pieces reach index 66, sixty reach
    /// 649; with fewer items available the list is just shorter.
    /// </summary>
    private static IEnumerable<string> Pieces(int count) => EquipDataHelper.GetAvailableItems(skipLock: true)
        .Where((_, i) => i % 11 == 0).Take(count).Select(item => $"equip {item.UID} 1");

    private void Show(List<IReward> rewards, bool showPlayerInfo = false)
    {
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(rewards, showPlayerInfo: showPlayerInfo);
        Game.Rest(3);
        Game.MeetNewFriends();
    }

    private void Claimed()
    {
        ClaimRewardWindow.AnimateClaim(Game.Receive("resource gold 300", "resource gems 15"), Vector3.Zero, "ClaimQuestPreset");
        Game.Rest(0.75f, ServedGame.Frame);
        Look();
        Game.UntilGone<ClaimRewardWindow>();
    }

    private void Cards()
    {
        Game.Grant("resource", "gems", 50);
        var window = Game.DealCards(place: 1);
        Look();
        Game.Click("Sure1/Entry/Reward");
        Game.Rest();
        Look("sure");
        Game.Back();
        Game.Rest();
        Game.Click(window.Cards.ElementAt(1));
        Game.Rest(0.33f, ServedGame.Frame);
        Look("turning");
        Game.Rest();
        Game.Click("Canvas/OpenAll");
        Game.Rest(2);
        Game.MeetNewFriends();
        Look("priced");
        Game.Click(window.Transform.Child("TopRight/CardCounter")!);
        Game.Rest();
        Look("counter", MultichestWindow.NAME);
    }
}
