/*
 * Plays a recorder's states through static flags, which callers read, and two events, which tell
 * them of a change. Starting and stopping both raise a waiting flag at once and finish in a
 * delayed action. A finished stop makes a recording available; a preview, a discard or the next
 * finished start takes it away again.
 */
namespace Tactorix.Startup.Meters;

/// <summary>The system's screen recorder. There is none here, so its states are played through and nothing is recorded.</summary>
/// <remarks>Not used yet. For a button that records a match.</remarks>
public static class ReplayKitHandler
{
    private const float AnswerTime = 2;

    /// <summary>
    /// Static, so a subscriber stays referenced and is called until it removes the same callback.
    /// </summary>
    private static event Action? OnStartRecording, OnStopRecording;

    public static bool isWaitingForStartRecording { get; private set; }
    public static bool isWaitingForStopRecording { get; private set; }
    public static bool isRecording { get; private set; }

    /// <summary>A recording waits to be looked at.</summary>
    public static bool RecordingAvailable { get; private set; }

    /// <summary>
    /// Code that asks this first is told no, although the methods below do run through their
    /// states.
    /// </summary>
    public static bool APIAvailable => false;

    public static string LastError => "no";

    public static void AddOnStartRecording(Action callback) => OnStartRecording += callback;

    public static void RemoveOnStartRecording(Action callback) => OnStartRecording -= callback;

    public static void AddOnStopRecording(Action callback) => OnStopRecording += callback;

    public static void RemoveOnStopRecording(Action callback) => OnStopRecording -= callback;

    public static void StartRecording()
    {
        isWaitingForStartRecording = true;
        Log.Info("StartRecording Stub Start");
        Initializer.WaitForProcedure(AnswerTime, () =>
        {
            // The flags change before the event is raised, so that callbacks already read the new
            // state.
            isRecording = true;
            RecordingAvailable = false;
            isWaitingForStartRecording = false;
            OnStartRecording?.Invoke();
            Log.Info("StartRecording Stub");
        });
    }

    public static void StopRecording()
    {
        isWaitingForStopRecording = true;
        Log.Info("StopRecording Stub Start");
        Initializer.WaitForProcedure(AnswerTime, () =>
        {
            isRecording = false;
            RecordingAvailable = true;
            isWaitingForStopRecording = false;
            OnStopRecording?.Invoke();
            Log.Info("StopRecording Stub End");
        });
    }

    public static void StopRecordingAndPreview()
    {
        StopRecording();
        // StopRecording returns before its delay is over, so this logs the flags as they were
        // before the stop took effect. The preview waits for RecordingAvailable for the same
        // reason.
        Log.Info($"StopRecordingAndPreview. isRecording {isRecording}, RecordingAvailable {RecordingAvailable}, LastError {LastError}");
        Initializer.WaitForCondition(() => RecordingAvailable, Preview);
    }

    public static void Preview() => Drop("Preview Stub");

    public static void Discard() => Drop("Discard Stub");

    /// <summary>
    /// Preview and Discard end alike: the recording is gone, so it can be previewed once. The
    /// waiting flags stay, and a start or stop under way still finishes.
    /// </summary>
    private static void Drop(string message)
    {
        isRecording = false;
        RecordingAvailable = false;
        Log.Info(message);
    }
}
