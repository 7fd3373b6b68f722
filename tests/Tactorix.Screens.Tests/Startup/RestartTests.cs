/*
 * Restarts the game in awkward moments and checks that nothing of the earlier one is carried over.
 * One test counts leftovers and holds weak references to central objects over several restarts.
 * The others restart while rewards lock the buttons, while a tooltip is open or just closed, and
 * after a network error, then click a button or look at the state to see that the new game is
 * usable.
 */
using System.Runtime.CompilerServices;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Startup;

public sealed class RestartTests : ScreenTest
{
    /// <summary>What fails here has subscribed to something static, or added to it, and needs a line in its feature's Reset.</summary>
    [Fact]
    public void A_restart_leaves_nothing_of_the_last_game()
    {
        const int restarts = 4;
        // One restart comes before the count, so that what is set up only once is already part of
        // the baseline.
        Game.Restart();
        Game.Rest();
        var (before, parts) = (Leftovers.Count(), PartsOfThisGame());

        for (var i = 0; i < restarts; i++)
        {
            Game.Restart();
            Game.Rest();
        }

        // The number of restarts is passed along so that growth can be judged against it.
        Assert.Empty(Leftovers.Grown(before, restarts));
        GC.Collect();
        // A collected object leaves a null Target, which OfType drops. What remains is still held
        // by something, and its type name appears in the failure.
        Assert.Empty(parts.Select(part => part.Target).OfType<object>().Select(part => part.GetType().Name));
        Game.CheckAgreement();
    }

    [Fact]
    public void A_restart_while_rewards_hold_the_buttons_gives_them_back()
    {
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive("resource gold 5"));
        Game.Until(() => BankRewardWindow.IsInstantiatedAndFocused() && !ButtonListener.AllButtonsInteractive);
        Game.Rest(0.5f);
        // Checked again after a rest, to be sure that the buttons are still held when the restart
        // comes.
        Assert.False(ButtonListener.AllButtonsInteractive);
        Game.Restart();
        Game.Rest();
        // The click only leads to the window if the buttons work again.
        Game.Click("RightColumn/Quests");
        Game.UntilShown<QuestWindow>();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_restart_closes_the_tooltip_of_an_item_and_lets_it_open_again(bool hasJustClosed)
    {
        Game.Rest();
        EquipHint.ShowHint(EquipDataHelper.GetItem("paper_hat_1", strict: true), default);
        Game.Step();
        // Without a step between closing and restart, whatever the closing leaves for later frames
        // is cut off by the restart.
        if (hasJustClosed)
            EquipHint.OnClose();
        Game.Restart();
        Game.Rest();
        Assert.False(EquipHint.IsActive);
        Assert.False(EquipHint.Locked);
    }

    [Fact]
    public void An_animation_that_outlasts_an_error_does_not_lock_its_button()
    {
        Game.Rest();
        Game.Allow(nameof(MvlError.MobileNetworkError));
        MvlClient.instance.HandleError(MvlError.MobileNetworkError);
        // Stands for an animation that goes on behind the error: it releases the buttons and takes
        // them again, and nobody gives them back before the restart.
        ButtonListener.SetAllButtonsInteractive(true);
        ButtonListener.SetAllButtonsInteractive(false);
        Game.Rest();
        Game.UntilStarted(() => Game.Click(NetworkErrorWindow.Instance.Transform.Child("Frame/Restart")!.Owner));
        Game.Rest();
        Game.Click("RightColumn/Quests");
    }

    [Fact]
    public void An_error_in_the_last_moment_of_a_start_keeps_the_hub_closed_until_the_next_one()
    {
        Game.Allow(nameof(MvlError.MobileNetworkError));
        Game.Launch();
        // The fade is the last stretch of the start, when the hub is about to appear.
        Game.Until(() => FadeManager.FadeContinues);
        MvlClient.instance.HandleError(MvlError.MobileNetworkError);
        Game.Rest();
        Assert.False(MainWindow.IsInstantiatedAndShown());
        Game.UntilStarted(() => Game.Click(NetworkErrorWindow.Instance.Transform.Child("Frame/Restart")!.Owner));
        Assert.True(MainWindow.IsInstantiatedAndShown());
    }

    /// <summary>
    /// Kept out of line so that no strong reference to these objects stays in the caller's frame,
    /// where it could keep them alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference[] PartsOfThisGame() =>
    [
        new(MvlClient.instance), new(ProfileHandler.Instance), new(UserArmyModule.instance),
        new(UserResourceModule.instance), new(MonsterDataHelper.instance),
    ];
}
