using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Online.Resolvers;

/// <summary>Applies one part of a response to the match.</summary>
public interface ISocketEventHandler
{
    void HandleEvent(EventUpdateTarget target, SocketsServerResponse serverResponse);
}

/// <summary>Decides which parts of a response are applied to the match.</summary>
public interface ISocketEventResolver
{
    /// <summary>A request of the local player is on its way.</summary>
    void RegisterEvent(SocketEventType eventType, int revision, string eventUid);

    void ResolveEvent(SocketEventType eventType, SocketsServerResponse serverResponse);

    /// <summary>The request was refused.</summary>
    void DisposeEventOnError(string eventUid);
}
