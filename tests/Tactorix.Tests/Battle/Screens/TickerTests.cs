/*
 * Runs the news ticker with two lanes and reads which lines are on show. Messages go in through
 * LaunchTickerItem, wait in a queue for a second to pass and a lane to be free, and cross from 400
 * to -400. Wait turns seconds into frames, and Shown lists the active lanes by their place and not
 * by age.
 */
using Tactorix.Battle.Screens.Hud;

namespace Tactorix.Tests.Battle.Screens;

public sealed class TickerTests : GameTest
{
    private const float Second = 1;

    private readonly TickerElement _ticker;

    public TickerTests()
    {
        _ticker = Place<TickerElement>();
        _ticker.StartPoint = Point(400);
        _ticker.EndPoint = Point(-400);
        _ticker.TickerElements = [Lane(), Lane()];
        Frames(1);
    }

    [Fact]
    public void News_follow_each_other_and_wait_for_a_lane()
    {
        foreach (var text in (string[])["[C][ff0000]first[-][/C]", "second", "third"])
            _ticker.LaunchTickerItem(new(text, TickerMessageType.ParticipantLose));
        Assert.Equal(["<color=#ff0000>first</color>"], Shown());
        Wait(Second + 0.1f);
        Assert.Equal(["<color=#ff0000>first</color>", "second"], Shown());
        // Exactly (800 + 10) / 80 = 10.125 seconds. At 10.1 both lanes are still taken; at 11.1
        // the first is free and third moves into it, so it stands before second.
        Wait(9 * Second); // 800 units and the line's own length, 80 in a second: a bit over ten
        Assert.Equal(2, Shown().Count);
        Wait(Second);
        Assert.Equal(["third", "second"], Shown());
        Wait(12 * Second);
        Assert.Empty(Shown());
    }

    [Fact]
    public void The_hundred_and_first_that_waits_is_refused_and_a_hidden_ticker_forgets_all()
    {
        // The first goes on show at once, the next 100 wait, and the last one finds the queue
        // full.
        for (var i = 0; i < 102; i++)
            _ticker.LaunchTickerItem(new($"{i}", TickerMessageType.ThreeStarUnitGrade));
        ExpectLogged("Ticker message queue limit has been reached.");
        Wait(Second + 0.1f);
        Assert.Equal(["0", "1"], Shown());

        _ticker.Owner.SetActive(false);
        _ticker.Owner.SetActive(true);
        // Long enough for waiting messages to appear if hiding had not dropped them.
        Wait(3 * Second);
        Assert.Empty(Shown());
        _ticker.LaunchTickerItem(new("new", TickerMessageType.GeneralStarUnitGrade));
        Assert.Equal(["new"], Shown());
    }

    private static void Wait(float seconds) => Frames((int)(seconds * 20), 0.05f);

    private static Transform Point(float x) => new SceneItem("Point") { Transform = { Position = new(x, 0, 0) } }.Transform;

    private List<string> Shown() => [.. _ticker.TickerElements.Where(item => item.Owner.ActiveSelf).Select(item => item.message.Text)];

    private TickerItem Lane()
    {
        var line = new SceneItem("Lane", _ticker.Owner).Add<CanvasText>();
        // This length adds to the way that a line has to go before its lane is free.
        line.Rect.SetSize(Axis.Horizontal, 10);
        var item = line.Owner.Add<TickerItem>();
        item.message = line;
        item.starSerieContainer = new("Star", _ticker.Owner);
        item.generalStarContainer = new("General", _ticker.Owner);
        return item;
    }
}
