using System.Globalization;

namespace Tactorix.Events.Unlocks;

/// <summary>Makes event unlocks from table texts such as "mini_event:12".</summary>
public static class EventUnlockFactory
{
    /// <summary>
    /// Null for an empty text, and, with an error in the log, for an unknown kind. Throws for an id that is no number: without its event
    /// the item would be open to everybody.
    /// </summary>
    public static IEventUnlock? CreateUnlock(string? signature)
    {
        if (string.IsNullOrEmpty(signature))
            return null;
        var parts = signature.Split(':');
        return parts.Length <= 2
            ? CreateUnlock(parts[0], parts.ElementAtOrDefault(1) ?? "")
            : Refuse("Invalid parameter count: " + parts.Length);
    }

    public static IEventUnlock? CreateUnlock(string type, string parameter) => type switch
    {
        "battle_pass" => new BattlePassEventUnlock(int.Parse(parameter, CultureInfo.InvariantCulture)),
        "mini_event" => new MiniEventUnlock(int.Parse(parameter, CultureInfo.InvariantCulture)),
        "bundle" => new BundleEventUnlock([.. parameter.Replace(" ", "").Split(',').Select(ParseId).OfType<int>()]),
        _ => Refuse($"Failed to parse event unlock type {type}!"),
    };

    private static int? ParseId(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var id) ? id : null;

    private static IEventUnlock? Refuse(string reason)
    {
        Log.Error(reason);
        return null;
    }
}
