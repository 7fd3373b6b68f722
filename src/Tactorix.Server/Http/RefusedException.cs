/*
 * Carries a refusal from wherever a request is handled up to Router.Handle, which writes Code and
 * the message into an error body if the response has not started.
 */
namespace Tactorix.Server.Http;

/// <summary>Refuses a request; the client gets the code.</summary>
internal sealed class RefusedException(int code, string message) : Exception(message)
{
    public const int OldVersion = 106;
    public const int BadRequest = 400;
    public const int ServerFault = 500;
    public const int Maintenance = 503;
    public const int CannotStore = 507;
    public const int ProfileIntegrity = 703;
    public const int SummonCount = 802;
    public const int InvalidSession = 1421;
    public const int NoSuchCall = 10404;

    public int Code => code;
}
