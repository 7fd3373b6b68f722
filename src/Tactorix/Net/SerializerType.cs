namespace Tactorix.Net;

/// <summary>How a request's body and its answer are written.</summary>
public enum SerializerType
{
    JSON = 0,
    MSGPACK = 1,
}
