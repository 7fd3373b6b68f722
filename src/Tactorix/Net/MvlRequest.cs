/*
 * Sends one request to the game server and turns the response into a record or an MvlError. Send
 * starts the routine Request, which prepares a new WebRequest for each attempt, waits for it and
 * logs it. CanSendAgain then decides between another round after a delay and Finish, which parses
 * the body, sets the clock and calls onCompleted. The attempts are counted in the object, so each
 * call needs an object of its own.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;
using MessagePack;
using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Serialization;

namespace Tactorix.Net;

/// <summary>
/// One call of the game server, with its retries. Logs and reports contain addresses and sizes, never a body: bodies
/// contain secrets.
/// </summary>
/// <param name="onCompleted">Gets null after a failure. Never runs once an error has stopped all requests.</param>
internal sealed class MvlRequest<T>(MvlClient client, string url, Action<MvlError, T?> onCompleted)
    where T : class
{
    /// <summary>Timeout of a request, for a server that is gone without closing the connection.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Goes up in Prepare and is never set back.
    /// </summary>
    private int _sendAttempts;

    public void Send(byte[] body, SerializerType serializer, string method)
    {
        if (!IsBlocked())
        {
            NetClientListener.Instance.RunRoutine(Request(body, serializer, method));
            return;
        }
        Log.Error("MvlClient blockRequests");
        // Opens the window only if it isn't shown yet, so that this empty error doesn't replace
        // the one that stopped the game.
        if (Locator.GetService<INetworkErrorWindow>() is { IsShown: false } window)
            window.ShowError(new(ErrorType.Unknown, "", ""));
    }

    /// <summary>
    /// Without a list the comparison with true makes null count as "no".
    /// </summary>
    private static bool CanRetryErrorCode(int code) => InfraConstants.RetryRequestCodes?.Contains(code) == true;

    private bool IsBlocked() => client.blockRequests && !client.CanIgnoreRequestBlock(url);

    private IEnumerator Request(byte[] body, SerializerType serializer, string method)
    {
        while (true)
        {
            using var request = Prepare(body, serializer, method);
            request.Send();
            yield return request;
            // Another request may have stopped the game during the wait. The response is then
            // dropped without a log entry or a callback.
            if (IsBlocked())
                yield break;
            Tell(request);
            var isReadable = IsReadable(request, serializer);
            if (!CanSendAgain(request, isReadable))
            {
                Finish(request, serializer, isReadable);
                yield break;
            }
            Log.Warning($"{url} Send Again. sendAttempts {_sendAttempts} retryDelay {InfraConstants.RetryDelay}");
            yield return Wait.Seconds(InfraConstants.RetryDelay);
        }
    }

    private WebRequest Prepare(byte[] body, SerializerType serializer, string method)
    {
        var request = new WebRequest(method, url) { Body = method == "GET" ? null : body, Patience = LongestSilence };
        // The headers are read anew for each attempt, so a repeated request carries a session that
        // was set in the meantime.
        foreach (var (name, value) in MvlHeaders.instance.headers)
            request.SetHeader(name, value);
        // Counts before it writes: the first attempt sends 1, the second 2.
        request.SetHeader("MVL-Retry", $"{++_sendAttempts}");
        // The blanks belong to the values.
        request.SetHeader("Content-Type", serializer == SerializerType.JSON ? "application/json " : "application/x-msgpack ");
        request.SetHeader("MVL-request-client-start-time", Write(DateTimeModule.ServerNow));
        request.SetHeader("MVL-request-client-system-time", Write(DateTimeModule.now));
        request.SetHeader("MVL-request-client-system-time-utc", Write(DateTimeModule.Device.GetUtcNow().UtcDateTime));
        request.SetHeader("MVL-Session-ID", SessionsModule.CurrentSessionId);
        return request;
    }

    /// <summary>
    /// The round-trip format shows the kind of the time at its end: Z for UTC, an offset for local
    /// time, nothing for an unspecified kind.
    /// </summary>
    private static string Write(DateTime time) => time.ToString("O", CultureInfo.InvariantCulture);

    private void Tell(WebRequest request)
    {
        var text =
            $"Request: {DateTimeModule.ServerNow:yyyy-MM-dd HH:mm:ss.fff}, code = {request.Status} for url {url} {request.Error}".TrimEnd();
        if (request.Status == (int)ErrorType.NoError)
            Log.Info(text);
        else if (request.Status == (int)ErrorType.TooManyRequests)
            Log.Warning(text);
        else
            Log.Error(text);
    }

    /// <summary>Whether the response has the expected format. An empty one has.</summary>
    private static bool IsReadable(WebRequest request, SerializerType serializer) =>
        serializer != SerializerType.JSON || request.Bytes.Length == 0 || request.Status == (int)ErrorType.ServerError
        || MyUtil.IsValidJson(request.Text, out _);

    private bool CanSendAgain(WebRequest request, bool isReadable)
    {
        // An empty body is a reason to repeat even if the status reports success.
        var mayRepeat = CanRetryErrorCode(request.Status) || !isReadable || request.Bytes.Length == 0;
        // With a RetryAttemptCount of 3 the request is sent at most three times, since the count
        // is already 1 after the first. For unreadable JSON, "JsonError" takes the place of the
        // network error; no entry of the built-in list matches it, so with that list the handler's
        // Retry rule decides.
        return mayRepeat && _sendAttempts < InfraConstants.RetryAttemptCount
            && client.CanRetryRequest(url, isReadable ? request.Error : "JsonError");
    }

    private void Finish(WebRequest request, SerializerType serializer, bool isReadable)
    {
        // A network error goes first and the body is then ignored. A bad certificate replaces the
        // status with SSLError.
        if (request.Error.Length > 0)
        {
            onCompleted(new(request.HasBadCertificate ? (int)ErrorType.SSLError : request.Status, request.Error, ""), null);
            return;
        }
        // Only JSON can fail here; broken MessagePack shows up in the parsing below.
        if (!isReadable)
        {
            onCompleted(new(ErrorType.ResponseJsonParseError, "Json Error", $"Invalid Json {url}, {request.Bytes.Length} bytes"), null);
            return;
        }
        T? answer;
        try
        {
            answer = serializer == SerializerType.MSGPACK
                ? MessagePackSerializer.Deserialize<T>(request.Bytes, RecordSerializer.Options)
                : MyUtil.JsonStringToObject<T>(request.Text);
        }
        catch (Exception fault) when (fault is JsonException or MessagePackSerializationException)
        {
            onCompleted(
                new(ErrorType.ResponseFormatError, $"Cant parse result to {typeof(T)}", $"Cant parse response:\n{fault.Message}"), null);
            return;
        }
        // Runs before the callbacks, so that they already reckon with the time of this response. A
        // response that can't be parsed doesn't touch the clock.
        SyncClock(request);
        // A parsed response can still be a failure: null, or an envelope whose error has a code
        // other than 0. Code 0 counts as success, and a type that isn't an MvlResponseError skips
        // that check.
        if (answer is null)
            onCompleted(new(ErrorType.NoResponseFromServer, "NetworkError", "Have no response (null)"), null);
        else if ((answer as MvlResponseError)?.error is { code: not 0 } error)
            onCompleted(new(error.code, error.title ?? "", error.message ?? ""), null);
        else
            onCompleted(MvlError.Success, answer);
    }

    /// <summary>The time as it is written there: the game reckons in the server's time everywhere.</summary>
    private static void SyncClock(WebRequest request)
    {
        if (request.Status != (int)ErrorType.NoError || !request.ResponseHeaders.TryGetValue("X-SERVERTIME", out var text))
            return;
        // A text without an offset is read as UTC, and DateTime returns the clock time as written:
        // 12:00 stays 12:00 in whatever time zone the device is.
        if (DateTimeOffset.TryParseExact(
            text, DateTimeModule.DefaultDateTimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time))
            DateTimeModule.SyncServerTime(time.DateTime);
        else
            Log.Warning($"The server's time can't be read: {text}");
    }
}
