using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using MessagePack;
using Microsoft.AspNetCore.Http;
using Tactorix.Serialization;

namespace Tactorix.Server.Http;

/// <summary>
/// Writes responses. Clients always get status 200 and a body, even after an error: they treat other statuses as a lost connection.
/// </summary>
internal static class Answers
{
    private const string DateFormat = "yyyy'-'MM'-'dd'T'HH':'mm':'ss.fffffff";

    public static JsonSerializerOptions Options { get; } = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Without a time zone, here as in bodies: clients use the clock time as written.</summary>
    public static string Date(DateTime date) => date.ToString(DateFormat, CultureInfo.InvariantCulture);

    public static Task Result(HttpContext context, JsonNode? result) => Json(context, new() { ["result"] = result ?? new JsonObject() });

    public static Task Error(HttpContext context, int code, string message) =>
        Json(context, new() { ["error"] = new JsonObject { ["code"] = code, ["message"] = message, ["title"] = "" } });

    /// <summary>A response without the usual envelope.</summary>
    public static Task Json(HttpContext context, JsonObject answer)
    {
        context.Response.ContentType = "application/json";
        return Write(context, JsonSerializer.SerializeToUtf8Bytes(answer, Options));
    }

    public static Task Packed<T>(HttpContext context, T record)
    {
        context.Response.ContentType = "application/x-msgpack";
        return Write(context, MessagePackSerializer.Serialize(record, RecordSerializer.Options));
    }

    public static Task Plain(HttpContext context, string text)
    {
        context.Response.ContentType = "text/plain";
        return Write(context, System.Text.Encoding.UTF8.GetBytes(text));
    }

    private static Task Write(HttpContext context, byte[] body)
    {
        context.Response.Headers.CacheControl = "no-store";
        context.Response.ContentLength = body.Length;
        return context.Response.Body.WriteAsync(body).AsTask();
    }
}
