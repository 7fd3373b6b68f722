namespace Tactorix.Net;

/// <summary>Format of a request's body and its response.</summary>
public enum SerializerType
{
    JSON = 0,
    MSGPACK = 1,
}
