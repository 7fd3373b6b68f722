/*
 * ReadAsync collects the whole body within a limit that depends on the path, and Parse then turns
 * those bytes into a JsonElement. Router calls them in this order and hands both results to the
 * handler in a Call. Too long a body is refused with 413, one that can't be parsed with
 * BadRequest.
 */
using System.Buffers;
using System.Text.Json;
using System.Text.Unicode;
using Microsoft.AspNetCore.Http;

namespace Tactorix.Server.Http;

/// <summary>Reads a request's body, whatever its content type says.</summary>
internal static class RequestBody
{
    private const int Usual = 1 << 20;
    private const int ProfileChanges = 4 << 20;

    private static readonly JsonDocumentOptions Options = new() { MaxDepth = 32, AllowDuplicateProperties = false };
    private static readonly JsonElement Nothing = JsonDocument.Parse("{}").RootElement;

    public static async Task<byte[]> ReadAsync(HttpRequest request)
    {
        var limit = request.Path.Value == "/gs_api/profile/update" ? ProfileChanges : Usual;
        // A chunked request has no ContentLength. Comparing null gives false, so the loop below
        // must measure what has really arrived.
        if (request.ContentLength > limit)
            throw new RefusedException(413, "The request is too long");
        var reader = request.BodyReader;
        while (true)
        {
            var read = await reader.ReadAsync(request.HttpContext.RequestAborted);
            if (read.Buffer.Length > limit)
                throw new RefusedException(413, "The request is too long");
            if (read.IsCompleted)
            {
                var bytes = read.Buffer.ToArray();
                reader.AdvanceTo(read.Buffer.End);
                return bytes;
            }
            // Consumes nothing but marks everything as examined: the next read waits for more
            // bytes and returns them together with the earlier ones.
            reader.AdvanceTo(read.Buffer.Start, read.Buffer.End);
        }
    }

    public static JsonElement Parse(byte[] body)
    {
        if (body.Length == 0)
            return Nothing;
        try
        {
            CheckTexts(body);
            return JsonDocument.Parse(body, Options).RootElement;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new RefusedException(RefusedException.BadRequest, "The request is no JSON");
        }
    }

    /// <summary>The parser accepts invalid UTF-8 and unpaired surrogates, but reading such a text would throw.</summary>
    private static void CheckTexts(byte[] body)
    {
        if (!Utf8.IsValid(body))
            throw new JsonException();
        for (var reader = new Utf8JsonReader(body); reader.Read();)
            if (reader.ValueIsEscaped)
                _ = reader.GetString();
    }
}
