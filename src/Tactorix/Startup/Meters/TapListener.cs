/*
 * Recognises a secret sequence of corner taps and sends the log at its end. OnFrame turns each new
 * press into a corner, and Take moves a state machine on by it, with a time limit between taps.
 * Once the state is End, OnDebugDraw shows a confirmation until the pause has run out or another
 * tap changes the state.
 */
using System.Numerics;
using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework;

namespace Tactorix.Startup.Meters;

/// <summary>
/// Sends the log without any menu, when support asks the player for it. The player taps twice into each corner: top left, top
/// right, bottom left, bottom right.
/// </summary>
public sealed class TapListener : SceneNodeExt
{
    private const int MostReports = 100000;
    private const float CornerSize = 0.125f; // of the screen's height. What is played with lies farther in.

    private State _currentState = State.LeftTop;
    private DateTime _lastTouch, _lastSendLogs;

    /// <summary>
    /// Most names tell which tap is awaited next: LeftTop2 waits for the second one at top left.
    /// RightTop4 and RightTop5 are a side branch for more taps at top right, from which no report
    /// is sent.
    /// </summary>
    private enum State
    {
        LeftTop = 0,
        LeftTop2 = 1,
        RightTop = 2,
        RightTop2 = 3,
        RightTop4 = 4,
        RightTop5 = 5,
        LeftBottom = 6,
        LeftBottom2 = 7,
        RightBottom = 8,
        RightBottom2 = 9,
        End = 10,
    }

    private enum Corner
    {
        None,
        TopLeft,
        TopRight,
        BottomLeft,
        BottomRight,
    }

    public Font Font { get; set; } = null!;

    /// <summary>
    /// One length for three limits: between two taps, for showing the confirmation, and between two
    /// reports.
    /// </summary>
    private static TimeSpan Pause => TimeSpan.FromSeconds(InfraConstants.time_between_touches);

    protected override void OnFrame()
    {
        // Only the start of a press counts, so a finger held down is one tap. While there are
        // touches, the first one is used and the pointer is ignored.
        if (Input.TouchCount > 0 ? Input.GetTouch(0).Phase == TouchPhase.Began : Input.PrimaryDown)
            Take(CornerOf(Input.TouchCount > 0 ? Input.GetTouch(0).Position : Input.Pointer));
    }

    protected override void OnDebugDraw()
    {
        if (_currentState != State.End || DateTimeModule.ServerNow > _lastTouch + Pause)
            return;
        var text = $"Logs sent {DateTimeModule.ServerNow} | Redeem {(ProfileHandler.RedeemOrRedeemFromPrefs.Length == 0 ? "NO" : ProfileHandler.Redeem)}";
        var (lineHeight, size) = (Screen.Height * 4 / 100, Screen.Height * 7 / 100);
        DebugLabels.Write(text, new(0, 0, Screen.Width, lineHeight), size, Color.Black, Font);
        DebugLabels.Write(text, new(0, Screen.Height * 10 / 100, Screen.Width, lineHeight), size, Color.White, Font);
    }

    private static Corner CornerOf(Vector2 at)
    {
        // Both sides come from the height, so the corners are squares, and y grows upwards. At
        // 1920 x 1080 the side is 135: top left means x below 135 and y above 945.
        var side = CornerSize * Screen.Height;
        var (isLeft, isRight) = (at.X < side, at.X > Screen.Width - side);
        var (isBottom, isTop) = (at.Y < side, at.Y > Screen.Height - side);
        return (isLeft, isRight, isTop, isBottom) switch
        {
            (true, _, true, _) => Corner.TopLeft,
            (_, true, true, _) => Corner.TopRight,
            (true, _, _, true) => Corner.BottomLeft,
            (_, true, _, true) => Corner.BottomRight,
            _ => Corner.None,
        };
    }

    private void Take(Corner corner)
    {
        var now = DateTimeModule.ServerNow;
        var isInTime = _lastTouch + Pause > now;
        // The order of the arms matters. A first tap comes before the time check, as it has no
        // predecessor to be in time for. Starting at top right skips the top left pair, so six
        // taps are enough then. A late or wrong tap falls back to LeftTop and doesn't itself count
        // as a first tap.
        var next = (_currentState, corner) switch
        {
            (State.LeftTop or State.End, Corner.TopLeft) => State.LeftTop2,
            (State.LeftTop or State.End, Corner.TopRight) => State.RightTop2,
            _ when !isInTime => State.LeftTop,
            (State.LeftTop2, Corner.TopLeft) => State.RightTop,
            (State.RightTop, Corner.TopRight) => State.RightTop2,
            (State.RightTop2, Corner.TopRight) => State.LeftBottom,
            (State.LeftBottom, Corner.BottomLeft) => State.LeftBottom2,
            (State.LeftBottom, Corner.TopRight) => State.RightTop4,
            (State.RightTop4 or State.RightTop5, Corner.TopRight) => State.RightTop5,
            (State.LeftBottom2, Corner.BottomLeft) => State.RightBottom,
            (State.RightBottom, Corner.BottomRight) => State.RightBottom2,
            (State.RightBottom2, Corner.BottomRight) => State.End,
            _ => State.LeftTop,
        };
        // Has to be checked before the time is renewed below, or the pause would never seem to be
        // over.
        if (next == State.End && _lastSendLogs + Pause < now)
            Send();
        if (next == State.End || next == State.RightTop5 && _currentState == State.RightTop5)
            _lastSendLogs = now;
        // The steps into RightTop4 and from there to RightTop5 don't renew the time: the third,
        // fourth and fifth tap at top right must all come within one pause of the second.
        if (next is not (State.LeftTop or State.RightTop4) && !(next == State.RightTop5 && _currentState == State.RightTop4))
            _lastTouch = now;
        _currentState = next;
    }

    /// <summary>Names the player by the public id: a login id would let any reader of the report play the profile.</summary>
    private static void Send() => Locator.GetService<IErrorReports>()?.SendReportLogs(
        $"User sent custom logs {NameModule.MyProfileId}_{EngineRandom.Int(0, MostReports)}",
        "User sent custom logs", "", sendToBugsnag: true, checkTime: false);
}
