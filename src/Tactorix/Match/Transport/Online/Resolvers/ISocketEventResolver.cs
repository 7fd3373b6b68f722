using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Online.Resolvers;

/// <summary>Lets the match know one thing that an answer tells.</summary>
public interface ISocketEventHandler
{
    void HandleEvent(EventUpdateTarget target, SocketsServerResponse serverResponse);
}

/// <summary>Chooses what the match is to know of an answer.</summary>
public interface ISocketEventResolver
{
    /// <summary>A request of the local player is on its way.</summary>
    void RegisterEvent(SocketEventType eventType, int revision, string eventUid);

    void ResolveEvent(SocketEventType eventType, SocketsServerResponse serverResponse);

    /// <summary>The request was refused.</summary>
    void DisposeEventOnError(string eventUid);
}
