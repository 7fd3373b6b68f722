using Tactorix.Net;
using Tactorix.Server.Http;
using Tactorix.Server.Updates.Rules;

namespace Tactorix.Server.Updates;

/// <summary>Rules for single types of changes, in addition to the generic rule. A type without a rule needs none.</summary>
internal static class TypeRules
{
    private static readonly Dictionary<UpdateActionType, Action<Changes, UpdateAction>> Rules = new[]
    {
        PlayerRules.All, LookRules.All, ArmyRules.All, QuestRules.All, LeagueRules.All, ShopRules.All, OfferRules.All, BattlePassRules.All, CampaignRules.All, EventRules.All,
    }.SelectMany(rules => rules).ToDictionary();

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
            changes.Breaches.Add($"a {action.Type} that its rule cannot read ({error.GetType().Name} in {error.TargetSite?.Name})");
        }
    }
}
