using Tactorix.Net;
using Tactorix.Server.Http;
using Tactorix.Server.Updates.Rules;

namespace Tactorix.Server.Updates;

/// <summary>Rules for single types of changes, in addition to the generic rule. A type without a rule needs none.</summary>
internal static class TypeRules
{
    /// <summary>The tables "All" of the classes beside <see cref="PlayerRules"/>.</summary>
    private static readonly Dictionary<UpdateActionType, Action<Changes, UpdateAction>> Rules = typeof(PlayerRules).Assembly.GetTypes()
        .Where(type => type.Namespace == typeof(PlayerRules).Namespace)
        .Select(type => type.GetProperty(nameof(PlayerRules.All))?.GetValue(null))
        .OfType<Dictionary<UpdateActionType, Action<Changes, UpdateAction>>>()
        .SelectMany(rules => rules).ToDictionary();

    /// <summary>A rule that fails is skipped: a refused batch would end the player's game.</summary>
    public static void Apply(Changes changes, UpdateAction action)
    {
        if (action.Type == UpdateActionType.None)
            changes.Breaches.Add($"an unknown change, {action.Name}");
        if (!Rules.TryGetValue(action.Type, out var rule))
            return;
        try
        {
            rule(changes, action);
        }
        catch (Exception error) when (error is not RefusedException)
        {
            changes.Breaches.Add($"a {action.Type} that its rule cannot read ({error.Message} {PlaceOf(error)})");
        }
    }

    /// <summary>The innermost line of this server's code, or its method: what failed may be deep in the framework.</summary>
    private static string? PlaceOf(Exception error) => Path.GetFileName(
        error.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains($" {nameof(Tactorix)}."))?.Split(" in ")[^1].Trim());
}
