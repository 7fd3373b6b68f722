namespace Tactorix.Match.Transport.Online;

/// <summary>The requests without a response from the match server yet.</summary>
internal sealed class PendingRequests
{
    private readonly Dictionary<string, SocketsRequestResultData> _requestResults = [];

    /// <summary>Response times in seconds, by kind of request.</summary>
    public Dictionary<SocketsClientServerEvents, List<double>> CompleteTimes { get; } = [];

    public Deferred Add(string uid, SocketsClientServerEvents socketEvent)
    {
        var deferred = new Deferred();
        _requestResults.Add(uid, new(socketEvent, deferred, Time.UptimeMs));
        return deferred;
    }

    public bool Contains(string uid) => _requestResults.ContainsKey(uid);

    public bool IsJoin(string uid) =>
        _requestResults.GetValueOrDefault(uid)?.socketEvent is SocketsClientServerEvents.JoinLobby or SocketsClientServerEvents.JoinMatch;

    public void Resolve(string uid)
    {
        if (!_requestResults.Remove(uid, out var request))
            return;
        if (!CompleteTimes.TryGetValue(request.socketEvent, out var times))
            CompleteTimes[request.socketEvent] = times = [];
        times.Add((Time.UptimeMs - request.requestSentTime) / 1000d);
        request.deferred.Resolve();
    }

    public void Reject(string uid)
    {
        if (_requestResults.Remove(uid, out var request))
            request.deferred.Reject();
    }

    /// <summary>Removes a request and returns its promise, which the caller must settle.</summary>
    public Deferred Take(string uid)
    {
        _requestResults.Remove(uid, out var request);
        return request!.deferred;
    }

    public void RejectAll()
    {
        while (_requestResults.Count > 0) // a listener may ask again at once
            Reject(_requestResults.First().Key);
    }

    /// <param name="requestSentTime">By the machine's up-time, in milliseconds.</param>
    private sealed record SocketsRequestResultData(SocketsClientServerEvents socketEvent, Deferred deferred, long requestSentTime);
}
