namespace Tactorix.Net;

/// <summary>Runs the requests to the game server and delayed actions; both end together.</summary>
public sealed class NetClientListener : SingletonSceneNode<NetClientListener>
{
    private readonly List<DelayedDelegate> _delegates = [];

    public void StopAllRequestRoutines()
    {
        StopRoutines();
        _delegates.Clear();
    }

    /// <summary>Runs the action in the second frame from now, or in the one that is given.</summary>
    public void RegisterNextFrameRequest(Action action, int frames = 2) => _delegates.Add(new() { del = action, frames = frames });

    protected override void OnFrame()
    {
        for (var i = _delegates.Count - 1; i >= 0; i--)
        {
            var due = _delegates[i];
            if (--due.frames > 0)
                continue;
            _delegates.RemoveAt(i);
            due.del();
            i = Math.Min(i, _delegates.Count); // the action may have stopped everything
        }
    }

    protected override void OnAppQuit()
    {
        if (ProfileHandler.Inited)
            ProfileHandler.Instance.Reset(); // it stores what it has not sent
    }

    private sealed class DelayedDelegate
    {
        public required Action del { get; init; }

        public required int frames { get; set; }
    }
}
