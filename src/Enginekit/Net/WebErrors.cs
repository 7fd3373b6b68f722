/*
 * Turns the exception that ended a request into one line of text, chosen by its type, its HTTP
 * error kind and its innermost cause. WebRequest stores the result as its error, and recognizes a
 * bad certificate by the beginning of that text.
 */
using System.Net.Sockets;
using System.Security.Authentication;

namespace Enginekit;

/// <summary>The texts of failed requests. Callers look for these words to decide whether to try again.</summary>
internal static class WebErrors
{
    /// <summary>
    /// Must stay at the very beginning of the text, where HasBadCertificate compares it.
    /// </summary>
    public const string BadCertificate = "SSL certificate problem";

    /// <summary>
    /// The first matching case wins, so the narrow ones stand above the general
    /// HttpRequestException. WebRequest passes a cancellation as TimeoutException unless it was
    /// disposed, hence only disposed requests read as aborted.
    /// </summary>
    public static string Describe(Exception e, string url, long milliseconds) => e switch
    {
        OperationCanceledException => "Request aborted",
        TimeoutException => $"Operation timed out after {milliseconds} milliseconds",
        UriFormatException or InvalidOperationException or ArgumentException => $"Malformed address {url}",
        HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => $"Could not resolve host: {Host(url)}",
        // Trying again doesn't help.
        HttpRequestException when Innermost(e) is AuthenticationException refused => $"{BadCertificate}: {refused.Message}",
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } => $"SSL connect error: {Innermost(e)}",
        HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError } =>
            Innermost(e) is SocketException { SocketErrorCode: SocketError.TimedOut }
                ? $"Operation timed out after {milliseconds} milliseconds"
                : $"Failed to connect to {Host(url)}: Couldn't connect to server",
        HttpRequestException or HttpIOException => $"The network connection was lost: {Innermost(e).Message}",
        IOException { InnerException: SocketException } => "The network connection was lost",
        _ => $"Unknown Error: {e.Message}", // a full disk, for one
    };

    /// <summary>
    /// The port is there even if the address names none: 443 for https. What can't be parsed is
    /// returned whole.
    /// </summary>
    private static string Host(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) ? $"{address.Host} port {address.Port}" : url;

    /// <summary>
    /// Follows the chain of causes to its end; without an inner exception it is the given one, so
    /// never null.
    /// </summary>
    private static Exception Innermost(Exception e) => e.InnerException == null ? e : Innermost(e.InnerException);
}
