/*
 * Goes through the hub's gifts and notices one after another, each section closing what it opened
 * before the next begins. OpenGifts has to come early, because it raises the league and restarts
 * the game so that the postman and the playtime gifts are there. VisitPostman moves the clock on
 * by days, while StayForGifts lets playtime pass.
 */
using System.Numerics;
using Tactorix.Journey.IdleRewards;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.RateUs;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Tools.Tours.GiftShortcuts;

namespace Tactorix.Tools.Tours;

/// <summary>The postman, the playtime gifts, the inbox, the rating prompt and the maintenance countdown.</summary>
internal sealed class GiftsTour : Tour
{
    protected override void Walk()
    {
        Game.MeetAllFriends();
        Game.OpenGifts();
        VisitPostman();
        LookAtSamples();
        StayForGifts();
        Rate();
        OpenPost();
        // Comes after OpenPost because both write the same operator file, and this replaces the
        // gifts in it. Announced at 12:00, the maintenance runs from 12:10 to 13:10.
        Game.AnnounceMaintenance(TimeSpan.FromMinutes(10), TimeSpan.FromHours(1));
        Game.UntilShown<InfoWindow>();
        Game.Back();
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        Look("gifts");
    }

    private void VisitPostman()
    {
        // Each pass takes a gift and skips a day, so after three the fourth is waiting, untaken,
        // for the click on Day4.
        Game.TakeDailyGifts(3);
        ShortDailyBonusWindow.ShowDailyBonus(RunningTrack!, null);
        Game.Rest(2);
        Look();
        Game.Click("Frame/Day4/Body/Claim");
        Game.DismissRewards();
        Game.Click("Interface/TopLeft/LeftColumn/DailyBonus");
        Game.Rest(2);
        Look("taken");
        Game.Back();
        Game.Rest();
        // The fourth gift was taken by a click, without the day's skip that TakeDailyGifts makes,
        // and that method needs a running track when it starts.
        Game.Skip(TimeSpan.FromDays(1));
        Postman.DailyBonusRefreshController.CheckRefresh();
        Game.Until(() => RunningTrack != null);
        Game.TakeDailyGifts(14);
        // By now 3 + 1 + 14 = 18 gifts are taken and the nineteenth waits. RunningTrack prefers
        // the short track, so that one must have run out for this window to get the main one.
        DailyBonusWindow.ShowDailyBonus(RunningTrack!, null);
        Game.Rest(2);
        Look();
        Game.Click(new Vector2(10, 10));
        Game.DismissRewards();
    }

    /// <summary>Made-up tracks, whose gifts must not be taken.</summary>
    private void LookAtSamples()
    {
        ShortDailyBonusWindow.ShowDailyBonus(new DailyBonusDummy(3), null);
        Game.Rest(2);
        Look("sample");
        WindowManager.HideWindow(ShortDailyBonusWindow.NAME);
        Game.Rest();
        DailyBonusWindow.ShowDailyBonus(new DailyBonusDummyMain(12), null);
        Game.Rest(2);
        Look("sample");
        WindowManager.HideWindow(DailyBonusWindow.NAME);
        Game.Rest();
    }

    private void StayForGifts()
    {
        Game.PlayUntilNextGift();
        Game.Click("Interface/BottomLeft/Tiles/IdleRewards");
        Game.DismissRewards();
        // With the ready gift taken, the same tile opens the window. The next gift then ripens
        // while the window is up.
        Game.Click("Interface/BottomLeft/Tiles/IdleRewards");
        Game.UntilShown<IdleRewardsWindow>();
        Game.PlayUntilNextGift();
        Game.Rest();
        Look();
        Game.Back();
        Game.Rest();
    }

    private void OpenPost()
    {
        Game.SendGifts(("resource", "gems", 25), ("monster", "3", 10), ("item", "summon_key_common", 2));
        Game.OpenInbox();
        Look("inbox");
        Game.Click("Full/ClaimAll");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("inbox-empty");
        Game.Back();
        Game.Rest(2);
    }

    private void Rate()
    {
        Locator.Require<IRateUsService>().Show(null);
        Game.Rest();
        Look();
        // The prompt changes its page in place: No leads to the feedback, and the Yes path serves
        // both that page and the thanks.
        Game.Click("Frame/Buttons/No");
        Game.Rest();
        Look("feedback");
        Game.Click("Frame/Page/Feedback");
        Game.Type("More jam");
        Game.Click("Frame/Buttons/Yes");
        Game.Rest();
        Look("thanks");
        Game.Click("Frame/Buttons/Yes");
        Game.Rest();
    }
}
