/*
 * Checks the newbie flow and the subtitles of its film. Flow builds the module over a table of two
 * rows and registers stubs that write launches and profile entries to _done, so one list shows
 * their order.
 */
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Film;
using Tactorix.Meta.Tutorial.NewbieFlow;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Tests.Meta;

public sealed class NewbieFlowTests : GameTest
{
    private readonly List<string> _done = [];

    [Fact]
    public void The_newbie_flow_follows_the_table_and_ends_after_its_last_step()
    {
        // The step counts from zero: 1 is the second row, which opens level 2.
        var bit = new TutorialBit { newbieStep = 1 };
        var flow = Flow(bit);
        flow.LaunchCurrentStep(showLobby: false, null);
        Assert.Equal(["seating 2"], _done);

        // Moves to 2, past the last row, and the flow counts as completed although False was
        // recorded.
        flow.AdvanceStep(1, setAsCompleted: false);
        Assert.Equal(2, bit.newbieStep);
        Assert.True(flow.IsNewbieFlowCompleted()); // the record is past the last row, and must not start over
        // Launching and preloading past the end add nothing to _done. Once SetCompleted has
        // recorded True, a further advance to 3 keeps it, even with setAsCompleted: false.
        flow.LaunchCurrentStep(showLobby: false, null);
        flow.PreloadCurrentCreativeStep();
        flow.SetCompleted(true);
        flow.AdvanceStep(1, setAsCompleted: false);
        Assert.True(flow.IsNewbieFlowCompleted());
        Assert.Equal(
            [
                "seating 2", "newbie_step 2", "newbie_complete False", "newbie_step 2",
                "newbie_complete True", "newbie_step 3", "newbie_complete True",
            ],
            _done);
    }

    [Theory]
    [InlineData(0.5f, null)]
    [InlineData(1.5f, "one")]
    [InlineData(3f, "two")]
    [InlineData(4f, null)]
    [InlineData(6f, "three")]
    [InlineData(7f, null)]
    public void A_subtitle_is_shown_from_its_first_second_to_just_before_its_last(float time, string? text)
    {
        // Rows are out of order and mix comma and point as decimal marks. At 3 seconds "one" has
        // ended and "two" begins; at 4 nothing is shown.
        var rows = new[] { ("three", "5", "7"), ("one", "1,5", "3"), ("two", "3.0", "4") };
        var subtitles = new VideoSubtitlesContainer(0, rows.Select((row, i) =>
            new SubtitleStaticData(i, 0, SubtitleParseHelper.ParseSubtitleTimeFrame(row.Item2, row.Item3), row.Item1)));
        Assert.Equal(text, subtitles.GetRelevantSubtitle(time)?.LocalizationKey);
    }

    private NewbieFlowModule Flow(TutorialBit bit)
    {
        // Registered before the module is built; AddInfo notes its second and third arguments, the
        // key and its value.
        Locator.Register(Stub.Of<IProfileHandler>(
            ("InitAction", _ => new ProfileUpdateData("", UpdateActionType.UpdateNewbieFlow)), ("FinishAction", _ => null),
            ("AddInfo", given => Note($"{given[1]} {given[2]}"))));
        Locator.Register(Stub.Of<IPuzzleWindow>(("ShowPuzzleWindow", given => Note($"{given[0]} {given[1]}"))));
        var steps = Enumerable.Range(1, 2).Select(level => Stub.Of<INewbieFlowData>(
            ("Type", _ => NewbieFlowStepType.Creative), ("Mode", _ => "seating"), ("Level", _ => $"{level}"))).ToList();
        return new(Stub.Of<INewbieFlowDataHelper>(("Levels", _ => steps)), bit, new TestUtilTutorialSkipProvider());
    }

    private object? Note(string what)
    {
        _done.Add(what);
        return null;
    }
}
