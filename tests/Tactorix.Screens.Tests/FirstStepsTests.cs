/*
 * Checks when newcomers are taught something and which mode the hub offers them. The tests edit
 * the saved TutorialBit first, either to set the newbie step or, through Forget, to make a
 * finished lesson due again. They then play up to the moment in question and read Lesson to see
 * what is running.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.Modes;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Tools.Matches;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests;

/// <summary>What newcomers are shown when they need it.</summary>
public sealed class FirstStepsTests : ScreenTest
{
    /// <summary>
    /// Null when no lesson is running, which the tests use to show that one has not begun yet or is
    /// over.
    /// </summary>
    private static string? Lesson => ((TutorialController)Locator.Require<ITutorialController>()).ActiveTutorial?.Id;

    [Theory]
    [InlineData(2, ModeType.Casual)]
    [InlineData(4, ModeType.Ranked)]
    [InlineData(5, ModeType.Casual)]
    public void The_mode_button_shows_what_play_begins(int step, ModeType mode)
    {
        // The newbie steps count as complete at step 5 alone, so steps 2 and 4 test a player who
        // is still in them.
        Game.EditProfile(profile =>
        {
            profile.Bit("TutorialBit", "")["newbie_step"] = step;
            profile.Bit("TutorialBit", "")["newbie_complete"] = step == 5;
        });
        Game.UntilShown<MainWindow>();
        Game.Rest();
        var button = MainWindow.instance.Transform.Child("Interface/BottomRight/Mode")!;
        Assert.Equal(GameModeUtils.GetLocalizedModeNameByType(mode), button.Child("Label")!.Get<LabelWidget>()!.Text);
        Assert.True(button.Child($"{mode}")!.Owner.ActiveSelf);

        Game.Click(button.Owner);
        Game.UntilShown<GameModeWindow>();
        Assert.True(GameModeWindow.instance.GetElementByType(mode)!.IsChosen);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(8, false)] // who has won so often has found the button
    public void Who_has_seated_everybody_learns_that_the_fight_begins_behind_the_shop(int wins, bool isNew)
    {
        Forget("shut_shop");
        Game.WinCampaign(wins);
        Game.OpenMap();
        Game.BeginFight();
        Game.UntilShown<BattleShopWindow>();
        Game.Rest(3);
        for (var i = 0; i < 5; i++)
        {
            Game.Click(BattleShopWindow.instance.ShopMonsters[i]);
            Game.Rest();
        }
        // Buying five monsters must not start the lesson; it is due when they have been seated.
        Assert.Null(Lesson);
        // Tries rows 0 to 3 and stops at the first Seat that returns false, so a smaller limit on
        // seats is no failure.
        for (var row = 0; row < 4 && ClickingPlayer.Seat(Game.Hand, new(3, row)); row++)
            Game.Rest(2);
        Assert.Equal(isNew ? "shut_shop" : null, Lesson);

        Game.Click(BattlefieldWindow.instance.shopFrame.shopButton);
        Game.Rest();
        Assert.Null(Lesson);
        // The first click ended the lesson; this one works the shop button again and must not
        // bring it back.
        Game.Click(BattlefieldWindow.instance.shopFrame.shopButton);
        Game.Rest();
        Assert.Null(Lesson);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_forge_is_explained_once_there_is_something_to_forge()
    {
        Forget("first_forge");
        Game.OpenForge();
        Game.Rest(2);
        Assert.Null(Lesson);
        Game.Back();
        Game.Rest();

        // Three equal pieces are enough for a craft, so the lesson that stayed away at the first
        // visit must now start.
        Game.GrantEquipment("paper_hat_1*3");
        Game.OpenForge();
        Assert.Equal("first_forge", Lesson);
        Game.Rest(2);
        Game.Click("Drawer/Best");
        Assert.Null(Lesson);
    }

    /// <summary>Testers begin behind the first lessons.</summary>
    private void Forget(string lesson) =>
        Game.EditProfile(profile => profile.Bit("TutorialBit", "")["tutorials"]!.AsObject().Remove(lesson));
}
