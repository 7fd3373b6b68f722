/*
 * Sends one web request per call and hands its outcome to a callback. SendGetRequest and
 * SendPostRequest only add the reading of the body to SendRequest, which builds the request and
 * then either blocks or waits in a routine. Both ways meet in Complete, which turns a failed
 * request into a response with code 0.
 */
using System.Collections;
using System.Text;
using System.Text.Json;

namespace Tactorix.Net.Plain;

/// <summary>Calls any service, for developer tools: without the client's headers, without retries, and no failure stops the game.</summary>
public static class EditorHttpRequest
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    /// <param name="onComplete">Gets the body, as text or read from JSON; null when there is none that can be read.</param>
    /// <param name="synchronous">Returns only after the callback, and holds up the game until then.</param>
    public static void SendGetRequest<T>(
        string url, IReadOnlyDictionary<string, string>? headers, Action<EditorHttpResponse, T?> onComplete, bool synchronous = false)
        where T : class => SendRequest(url, "GET", headers, response => onComplete(response, Read<T>(response)), synchronous: synchronous);

    /// <inheritdoc cref="SendGetRequest"/>
    public static void SendPostRequest<T>(
        string url, IReadOnlyDictionary<string, string>? headers, Action<EditorHttpResponse, T?> onComplete, string jsonBodyData)
        where T : class => SendRequest(url, "POST", headers, response => onComplete(response, Read<T>(response)), jsonBodyData);

    /// <param name="form">Fields that a POST sends in place of the JSON.</param>
    /// <inheritdoc cref="SendGetRequest"/>
    public static void SendRequest(
        string url, string httpMethod, IReadOnlyDictionary<string, string>? headers, Action<EditorHttpResponse> onComplete,
        string? jsonBodyData = null, IReadOnlyDictionary<string, string>? form = null, bool synchronous = false)
    {
        var request = new WebRequest(httpMethod, url) { Patience = LongestSilence };
        // A form wins over the JSON in a POST; a PUT ignores the form, and GET and DELETE ignore
        // both. The names are compared by case, so "post" throws.
        if (httpMethod == "POST" && form != null)
            Fill(request, form);
        else if (httpMethod is "POST" or "PUT")
            request.Body = jsonBodyData == null ? null : Encoding.UTF8.GetBytes(jsonBodyData);
        else if (httpMethod is not ("GET" or "DELETE"))
            throw new ArgumentException("Invalid http method " + httpMethod, nameof(httpMethod));
        // These come after the Content-Type that Fill sets. A caller that sends a form should not
        // pass its own, as it would lack the boundary.
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            request.SetHeader(name, value);
        request.Send();
        if (synchronous)
        {
            request.Finish();
            Complete();
            return;
        }
        // Only this way needs the Initializer's instance; the synchronous one runs without it.
        Initializer.instance.RunRoutine(Wait());

        IEnumerator Wait()
        {
            yield return request;
            Complete();
        }

        void Complete()
        {
            // Disposing comes first so that a callback that throws can't leave the request open.
            // Error, Status, Text and ResponseHeaders must therefore stay readable afterwards.
            request.Dispose();
            if (request.Error.Length > 0)
                Log.Info($"[EnginekitWebRequest] {url} {httpMethod} failed. Response code: {request.Status}. Error: {request.Error}");
            onComplete(request.Error.Length > 0
                ? EditorHttpResponse.CreateNetworkError()
                : new(request.Status, request.Text, request.ResponseHeaders));
        }
    }

    private static void Fill(WebRequest request, IReadOnlyDictionary<string, string> form)
    {
        using var content = new MultipartFormDataContent();
        foreach (var (name, value) in form)
            content.Add(new StringContent(value), name);
        using var bytes = new MemoryStream();
        content.CopyTo(bytes, null, CancellationToken.None);
        request.Body = bytes.ToArray();
        // The value carries the boundary that was generated for this content; without it the
        // receiver can't split the body into fields.
        request.SetHeader("Content-Type", content.Headers.ContentType!.ToString());
    }

    private static T? Read<T>(EditorHttpResponse response)
        where T : class
    {
        // Code 0 is below 200, so a failed request ends here too and its empty body is not parsed.
        if (response.IsHttpError)
            return null;
        try
        {
            // With string as T the cast succeeds and the raw body is returned; for a data class it
            // gives null and the body is read as JSON.
            return response.BodyData as T ?? MyUtil.JsonStringToObject<T>(response.BodyData);
        }
        catch (JsonException error)
        {
            Log.Error($"The answer is no {typeof(T).Name}: {error.Message}");
            return null;
        }
    }
}
