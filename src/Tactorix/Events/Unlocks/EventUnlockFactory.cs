using System.Globalization;

namespace Tactorix.Events.Unlocks;

/// <summary>Makes event unlocks from table texts such as "mini_event:12".</summary>
public static class EventUnlockFactory
{
    /// <summary>Null for an empty text, and, with an error in the log, for one that can't be read.</summary>
    public static IEventUnlock? CreateUnlock(string? signature)
    {
        if (string.IsNullOrEmpty(signature))
            return null;
        var parts = signature.Split(':');
        return parts.Length <= 2 ? CreateUnlock(parts[0], parts.ElementAtOrDefault(1) ?? "") : Refuse("Invalid parameter count: " + parts.Length);
    }

    public static IEventUnlock? CreateUnlock(string type, string parameter) => type switch
    {
        "battle_pass" when ParseId(parameter) is { } id => new BattlePassEventUnlock(id),
        "mini_event" when ParseId(parameter) is { } id => new MiniEventUnlock(id),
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
