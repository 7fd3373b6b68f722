using System.Text;
using System.Text.Json;

namespace Tactorix.Server.Profiles;

/// <summary>Recovers what it can from a profile's bits when they are no longer valid JSON.</summary>
internal static class BrokenBits
{
    /// <summary>Finds each bit by its name and reads it by itself.</summary>
    public static JsonObject Salvage(string text)
    {
        var bits = new JsonObject();
        foreach (var name in SaveBits.Names)
        {
            var label = $"\"{name}\":";
            if (text.IndexOf(label, StringComparison.Ordinal) is var start and >= 0 && ReadFirst(text[(start + label.Length)..]) is { } bit)
                bits[name] = bit;
        }
        return bits;
    }

    private static JsonObject? ReadFirst(string text)
    {
        try
        {
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
            // One that has lost a closing brace would swallow its neighbours.
            return JsonNode.Parse(ref reader) is JsonObject bit && !SaveBits.Names.Any(bit.ContainsKey) ? bit : null;
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }
}
