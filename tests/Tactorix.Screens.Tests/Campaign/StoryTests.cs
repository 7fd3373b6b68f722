/*
 * Opens campaign dialogs through IJourneyDialogSystem and checks how taps, back presses, hiding
 * and restarts carry them along. Show registers a stubbed tutorial controller that writes the
 * journey_dialog triggers into _story, and the closing callback adds "closed" to the same list, so
 * one list proves the order of events. AssertNothingIsHeld then checks that an ended dialog has
 * released windows, buttons and characters. The table tests need no window and ask the dialog data
 * directly.
 */
using Tactorix.Journey.Levels;
using Tactorix.Journey.Story;
using Tactorix.Meta.Tutorial;
using Tactorix.Serialization.Tables;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Campaign;

public sealed class StoryTests : ScreenTest
{
    private readonly List<string> _story = [];

    [Fact]
    public void A_tap_finishes_the_line_the_next_goes_on_and_the_last_closes()
    {
        var stage = Show(112).StateView;
        Game.Rest(0.5f);
        var message = stage.Transform.Child("RightBubble/Container/Message")!.Get<CanvasText>()!;
        var rindle = Character(stage, "rindle");
        // After half a second the line is still being revealed, so the first tap has something to
        // finish.
        Assert.InRange(message.MaxVisibleCharacters, 1, message.Text.Length - 1);

        Game.Click("Stage/Next");
        Assert.True(stage.IsReady);
        Assert.Equal(message.Text.Length, message.MaxVisibleCharacters);
        Assert.Equal(ETutorialCharacterState.Active, rindle.State);

        Game.Click("Stage/Next");
        Game.Until(() => stage.IsReady);
        // The step change keeps the same character object and only switches its state.
        Assert.Same(rindle, Character(stage, "rindle"));
        Assert.Equal(ETutorialCharacterState.Disable, rindle.State);
        Assert.False(message.Owner.ActiveInHierarchy);
        Assert.True(stage.Transform.Child("Left")!.SiblingIndex > stage.Transform.Child("Right")!.SiblingIndex);
        Assert.True(WindowManager.windowsDelayed);

        // Windows are delayed while the dialog is up. This entry has to run after the end trigger
        // but before the dialog's own callback, and it calls shown to hand control on.
        WindowManager.TempDelayedWindows["held back"] = shown =>
        {
            _story.Add("held back");
            shown();
        };
        for (var tap = 0; tap < 6 && JourneyDialogWindowView.instance.isShown; tap++)
            Game.Back(); // too many, and too quick
        Game.Rest(2);
        Assert.Equal(["journey_dialog_start_112", "journey_dialog_end_112", "held back", "closed"], _story);
        AssertNothingIsHeld(stage);
    }

    [Fact]
    public void A_missing_dialog_ends_at_once_and_one_that_is_cut_short_is_not_read()
    {
        // Game is read for its effect alone, before the Locator is asked for a service.
        _ = Game;
        Locator.Require<IJourneyDialogSystem>().ShowDialog(9999, () => _story.Add("none"));
        var stage = Show(1).StateView;
        WindowManager.HideWindow(JourneyDialogWindowView.NAME);
        Game.Rest();
        // No dialog has the id 9999, so its callback runs before dialog 1 starts. Hiding dialog 1
        // by hand adds neither an end trigger nor "closed".
        Assert.Equal(["none", "journey_dialog_start_1"], _story);
        AssertNothingIsHeld(stage);

        Show(1);
        Game.ReadDialog();
        Assert.Equal("closed", _story[^1]);
    }

    [Fact]
    public void A_boss_speaks_again_after_a_restart_until_the_dialog_has_been_read()
    {
        Game.WinCampaign(10, isTold: false);
        Game.OpenMap();
        Game.UntilShown<JourneyDialogWindowView>();
        // The restart comes while the dialog is still open, so it must be offered again.
        Game.Restart();

        Game.OpenMap();
        var steps = 0;
        // The callback overwrites steps each time, which leaves the last step reported.
        Game.ReadDialog(step => steps = step);
        Assert.Equal(3, steps);
        Game.SeeThrough();
        Game.CheckAgreement();
        Game.Restart();

        Game.OpenMap();
        Game.Rest(3);
        Assert.False(JourneyDialogWindowView.IsInstantiatedAndShown());
    }

    [Fact]
    public void Every_sector_has_a_dialog_on_entering_and_one_after_its_boss()
    {
        _ = Game;
        var dialogs = Locator.Require<IJourneyDialogsStaticDataProvider>();
        foreach (var boss in Locator.Require<IFightInfoDataProvider>().Cells.Where(cell => cell.IsBoss))
        {
            // A boss needs its own dialog and the one numbered just before it: an id of 112 calls
            // for 111 too. In the first sector of the first island the other dialog is number 1
            // instead.
            Assert.NotNull(dialogs.GetDialogById(boss.DialogID));
            Assert.NotNull(dialogs.GetDialogById(boss is { Island: 1, Sector: 1 } ? 1 : boss.DialogID - 1));
        }
    }

    /// <summary>
    /// Names are split at commas and trimmed. With b on both sides the right one is taken, at index
    /// 0 of "b ,c"; with an empty right side, b is found at index 1 of "a, b". A speaker on neither
    /// side and an unknown animation end in an error.
    /// </summary>
    [Theory]
    [InlineData("a, b", "b ,c", "b", "Smile", "Right 0")]
    [InlineData("a, b", "", "b", "None", "Left 1")]
    [InlineData("a", "", "b", "Idle", "There is no character with name b")]
    [InlineData("a", "", "a", "Giggle", "Can't parse animation type = Giggle")]
    public void A_row_names_its_speaker_or_its_mistake(string left, string right, string speaker, string animation, string expected)
    {
        _ = Game;
        var dialogs = new JourneyDialogsStaticDataProvider();
        var error = Record.Exception(() => dialogs.Read(new DialogConfigData
        {
            id = ["7"], step = ["1"], characters_left = [left], characters_right = [right],
            speaking_character = [speaker], active_animation = [animation], title_key = [""], message_key = [""],
        }));
        // A row that was read yields side and index, a rejected one its message, so one assertion
        // serves both outcomes.
        var found = error == null ? dialogs.GetDialogById(7)!.GetStep(0).CurrentCharacter : null;
        Assert.Contains(expected, error?.Message ?? $"{found!.Side} {found.PositionIndex}");
    }

    private static List<AnimatedTutorialCharacter> Characters(JourneyTutorialDialogStateView stage)
    {
        var characters = new List<AnimatedTutorialCharacter>();
        // Inactive characters count too, so an empty list means they are gone and not merely
        // hidden.
        stage.GetAllInChildren(characters, inactive: true);
        return characters;
    }

    private static AnimatedTutorialCharacter Character(JourneyTutorialDialogStateView stage, string name) =>
        Characters(stage).Single(character => character.Data.AnimationName == name);

    private static void AssertNothingIsHeld(JourneyTutorialDialogStateView stage)
    {
        Assert.False(WindowManager.windowsDelayed);
        Assert.True(ButtonEventListener.AllButtonsInteractive);
        Assert.Empty(Characters(stage));
    }

    private JourneyDialogWindowView Show(int id)
    {
        _ = Game;
        // Must be registered before ShowDialog, or the start trigger would be missed. Other
        // triggers are ignored.
        Locator.Register(Stub.Of<ITutorialController>(("ReceiveTrigger", (Func<object?[], object?>)(arguments =>
        {
            if (arguments[0] is string trigger && trigger.StartsWith("journey_dialog", StringComparison.Ordinal))
                _story.Add(trigger);
            return null;
        }))));
        Locator.Require<IJourneyDialogSystem>().ShowDialog(id, () => _story.Add("closed"));
        return Game.UntilShown<JourneyDialogWindowView>();
    }
}
