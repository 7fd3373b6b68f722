using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Tactorix.Server.Http;

/// <summary>One call of a client. Values that the body lacks are read as empty.</summary>
/// <param name="ProfileId">Empty for a call that needs no session.</param>
internal sealed record Call(HttpContext Context, string ProfileId, byte[] Bytes, JsonElement Body)
{
    public string Text(string name) => Find(name) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : "";

    /// <summary>Also accepts numbers sent as texts.</summary>
    public int Number(string name) => Find(name) switch
    {
        { ValueKind: JsonValueKind.Number } value when value.TryGetInt32(out var number) => number,
        { ValueKind: JsonValueKind.String } value when int.TryParse(value.GetString(), out var number) => number,
        { ValueKind: JsonValueKind.True } => 1,
        _ => 0,
    };

    /// <summary>Null when there is no list.</summary>
    public List<string>? Texts(string name) => Find(name) is { ValueKind: JsonValueKind.Array } list
        ? [.. list.EnumerateArray().Where(item => item.ValueKind == JsonValueKind.String).Select(item => item.GetString()!)]
        : null;

    public JsonElement? Find(string name) =>
        Body.ValueKind == JsonValueKind.Object && Body.TryGetProperty(name, out var value) ? value : null;

    public string Header(string name) => Context.Request.Headers[name].ToString();
}
