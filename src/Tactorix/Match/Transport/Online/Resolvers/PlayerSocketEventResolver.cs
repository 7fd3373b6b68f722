using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Online.Resolvers;

/// <summary>
/// Skips updates that the response to a later request of the local player will replace. Its outcome is shown already, and an older state
/// in between would make units jump. The server responds to requests of one kind in order.
/// </summary>
public sealed class PlayerSocketEventResolver(ISocketEventHandler eventHandler, string localPlayerId) : DefaultEventResolver(eventHandler)
{
    private readonly List<(SocketEventType Type, string Uid)> _events = [];

    public override void RegisterEvent(SocketEventType eventType, int revision, string eventUid)
    {
        if (TargetsOf(eventType).Length > 0) // responses of the other types update nothing, and would never be removed from the list
            _events.Add((eventType, eventUid));
    }

    public override void ResolveEvent(SocketEventType eventType, SocketsServerResponse serverResponse)
    {
        var own = serverResponse.profile_id == localPlayerId ? _events.FindIndex(request => request.Type == eventType) : -1;
        if (own < 0)
        {
            base.ResolveEvent(eventType, serverResponse);
            return;
        }
        _events.RemoveAt(own);
        var later = _events.Skip(own).SelectMany(request => TargetsOf(request.Type)).ToHashSet();
        foreach (var target in TargetsOf(eventType))
            if (target == EventUpdateTarget.Unit || !later.Contains(target))
                Handle(target, serverResponse);
    }

    public override void DisposeEventOnError(string eventUid) => _events.RemoveAll(request => request.Uid == eventUid);
}
