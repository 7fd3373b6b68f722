/*
 * Tests small tools that run beside the game: the tap code that sends the log, the judgement of
 * weak devices and the screen recording. Time moves only as Host.Pass and Frames push it, so rests
 * and frame rates are exact. Listen places a TapListener with a stub for the reports, and Tap then
 * plays the finger.
 */
using Tactorix.Analytics;
using Tactorix.Startup.Meters;

namespace Tactorix.Tests.Startup;

public sealed class MeterTests : GameTest
{
    protected override string ContentFolder => BuiltContent.Folder;

    /// <param name="taps">Corners by their keys on a telephone, 1 3 above and 7 9 below; a dash is a rest of four seconds.</param>
    [Theory]
    [InlineData("11337799", 1)]
    [InlineData("337799", 1)]
    [InlineData("11337-799", 0)]
    [InlineData("1-111337799", 1)]
    [InlineData("113377991133779", 1)]
    [InlineData("1133779911337799", 1)]
    [InlineData("11337799-11337799", 2)]
    public void Two_taps_into_each_corner_send_the_log(string taps, int sent)
    {
        var reports = Listen();
        foreach (var tap in taps)
        {
            if (tap == '-')
            {
                Host.Pass(4);
                continue;
            }
            // The height is counted from the bottom: the upper corners are at 660, the lower ones
            // at 60.
            Tap(tap is '1' or '7' ? 60 : 1220, tap is '1' or '3' ? 660 : 60);
        }
        Assert.Equal(sent, reports.Count);
    }

    [Fact]
    public void Tapping_the_cards_after_a_match_row_by_row_sends_nothing()
    {
        var reports = Listen();
        // The cards lie at x 328 to 952 and 406 to 874, away from the corners, so even nine quick
        // taps must not count.
        for (var card = 0; card < 5; card++)
            Tap(328 + 156 * card, 456);
        for (var card = 0; card < 4; card++)
            Tap(406 + 156 * card, 264);
        Assert.Empty(reports);
    }

    [Theory]
    [InlineData(60, false)]
    [InlineData(30, true)]
    public void A_device_that_loads_slowly_is_weak(int rate, bool isWeak)
    {
        Place<FPSDisplay>();
        Frames(200, 1f / rate);
        Assert.False(FPSDisplay.IsWeakDevice());
        FPSDisplay.SetAverageFpsOnLoaded();
        // The rate is turned round after loading, to 10 for the fast device and 60 for the slow
        // one. The verdict must stay as it was when SetAverageFpsOnLoaded was called; before that
        // no device is weak.
        Frames(200, isWeak ? 1 / 60f : 1 / 10f);
        Assert.Equal(isWeak, FPSDisplay.IsWeakDevice());
    }

    [Fact]
    public void A_recording_is_ready_after_its_stop()
    {
        Place<Initializer>();
        var heard = "";
        // Kept in variables because the same delegates are removed at the end. The handler is
        // static, and they would otherwise stay for later tests.
        Action started = () => heard += "started ", stopped = () => heard += "stopped";
        ReplayKitHandler.AddOnStartRecording(started);
        ReplayKitHandler.AddOnStopRecording(stopped);
        ReplayKitHandler.StartRecording();
        // Starting takes some frames: until they have run, the handler waits and is not yet
        // recording.
        Assert.True(ReplayKitHandler.isWaitingForStartRecording);
        Frames(150);
        Assert.True(ReplayKitHandler.isRecording);
        ReplayKitHandler.StopRecordingAndPreview();
        Frames(150);
        Assert.Equal("started stopped", heard);
        Assert.False(ReplayKitHandler.isRecording);
        Assert.False(ReplayKitHandler.RecordingAvailable);
        ReplayKitHandler.RemoveOnStartRecording(started);
        ReplayKitHandler.RemoveOnStopRecording(stopped);
    }

    /// <summary>The names of the reports that the taps send.</summary>
    private List<string> Listen()
    {
        // The caller gets this very list, and the stub goes on adding to it with each later
        // report.
        var reports = new List<string>();
        Locator.Register(Stub.Of<IErrorReports>((nameof(IErrorReports.SendReportLogs), args =>
        {
            reports.Add((string)args[0]!);
            return null;
        })));
        Place<TapListener>().Font = Resources.Load<Font>("Fonts/Body")!;
        Host.Pass(60);
        Frames(1);
        return reports;
    }

    private void Tap(float x, float y)
    {
        // A frame has to run while the finger is down and another after it is lifted, or two taps
        // could not be told apart.
        Host.Press(new(x, y));
        Frames(1);
        Host.Release();
        Frames(1);
    }
}
