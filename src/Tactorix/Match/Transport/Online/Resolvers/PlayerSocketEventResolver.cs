using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Online.Resolvers;

/// <summary>
/// Keeps back what a later request of the local player will tell anew: he has seen its outcome already, and an older state in between
/// would let his units jump. The server answers requests of one kind in their order.
/// </summary>
public sealed class PlayerSocketEventResolver(ISocketEventHandler eventHandler, string localPlayerId) : DefaultEventResolver(eventHandler)
{
    private readonly List<(SocketEventType Type, string Uid)> _events = [];

    public override void RegisterEvent(SocketEventType eventType, int revision, string eventUid)
    {
        if (TargetsOf(eventType).Length > 0) // the others tell nothing, so no answer would ever take them off the list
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
