/*
 * Handles names, settings, linked accounts, seen marks and tutorials, and offers the building
 * blocks that other rule classes use. Copy, AddAll and ClaimAll don't act at once: they return a
 * handler that does its work when an action arrives. ClaimAll builds on AddAll, and Claim is its
 * counterpart for a single reward. Both find a repeated claim by how much the list of claimed
 * rewards has grown.
 */
using System.Globalization;
using Tactorix.Foundation.Util;
using Tactorix.Net;

namespace Tactorix.Server.Updates.Rules;

/// <summary>Names, looks, settings, accounts and lessons.</summary>
internal static class PlayerRules
{
    /// <summary>
    /// Counts the characters left after Tell has taken out control characters.
    /// </summary>
    private const int LongestText = 50;

    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.ChangeName] = (changes, action) =>
        {
            var name = action.Text("name");
            // Unlike most checks here, this one decides whether to write: a name with an error
            // leaves the old one in place.
            if (NameRules.Of(changes.Content).FindError(name) is not NameTools.ErrorType.NoError and var error)
                changes.Breaches.Add($"a name that can't be: {error}");
            else
                changes.Bit("NameBit")["playerName"] = name;
        },
        [UpdateActionType.ChangeLanguage] = Tell("language", "chosenLanguage"),
        [UpdateActionType.ChangeCountry] = Tell("country", "country"),
        [UpdateActionType.ChangeTimeZone] = (changes, action) =>
        {
            // Only the constant format is read, such as "03:00:00" or "-05:00:00". Anything else
            // leaves the stored zone as it was.
            if (TimeSpan.TryParseExact(action.Text("time_zone"), "c", CultureInfo.InvariantCulture, out var zone))
                changes.Bit("NameBit")["timeZone"] = zone.ToString("c", CultureInfo.InvariantCulture);
        },
        [UpdateActionType.AcceptLicenseAgreement] = Copy("EnvironmentBit", ("version", "licenseAgreementVers")),
        [UpdateActionType.SetSendToStatistic] = Copy("EnvironmentBit", ("isSendToStatistic", "isSendToStatistic")),
        [UpdateActionType.AddAccount] = (changes, action) => changes.Bit("EnvironmentBit").List("accounts").Add(new JsonObject
        {
            ["envName"] = action.Find("envName")?.DeepClone(),
            ["authorizationStatus"] = action.Find("att")?.DeepClone(), ["id"] = action.Text("id"), ["extrData"] = "",
            ["setDate"] = Json.Date(action.Text("setDate")), ["os"] = action.Find("os")?.DeepClone(),
        }),
        [UpdateActionType.ChangeAccountData] = ChangeAccount,
        [UpdateActionType.SetChestRandomCount] = Copy("AttributeBit", ("chest_count", "chestRandomCount")),
        [UpdateActionType.SetRateWindowLastShownTime] = Copy("AttributeBit", ("datetime", "rateWindowLastShownTime")),
        [UpdateActionType.SetCloseWindowState] = Copy("AttributeBit", ("state", "closeWindowState")),
        [UpdateActionType.AddMonstersInfoShown] = AddAll("AttributeBit", "monster_list", "monstersInfoShown"),
        [UpdateActionType.AddArenasSeen] = AddAll("AttributeBit", "arena_list", "arenasSeen"),
        [UpdateActionType.AddAvatarSeen] = AddAll("AttributeBit", "avatar_list", "avatarSeen"),
        [UpdateActionType.UnlockFeature] = (changes, action) =>
            Claim(changes, changes.Bit("PveActivityBit").List("UnlockedFeatures"), action.Find("feature"), "the gift of a feature"),
        [UpdateActionType.UpdateNewbieFlow] = Copy("TutorialBit", ("newbie_step", "newbie_step"), ("newbie_complete", "newbie_complete")),
        [UpdateActionType.UpdateTutorial] = (changes, action) =>
        {
            var bit = changes.Bit("TutorialBit");
            var (tutorials, id) = (bit.Map("tutorials"), action.Text("id"));
            var isApplied = tutorials[id]?["is_applied"]?.GetValue<bool>() == true; // only the action that brings the gift sets it
            if (isApplied && action.Flag("is_applied"))
                changes.Breaches.Add("a lesson's gift taken twice");
            // The whole record is replaced, so is_applied has to be carried over. If it was true
            // and a later step sends false, it stays true, and a second gift is still noticed.
            tutorials[id] = new JsonObject
            {
                ["current_step"] = action.Number("current_step"), ["is_complete"] = action.Flag("is_complete"),
                ["is_applied"] = isApplied || action.Flag("is_applied"),
            };
            // Only ever sets the mark; a later lesson without is_last doesn't take it back.
            if (action.Flag("is_last"))
                bit["is_completed"] = true;
        },
    };

    /// <summary>Takes values over as they are; those that the change leaves out stay.</summary>
    public static Action<Changes, UpdateAction> Copy(string bit, params (string From, string To)[] keys) => (changes, action) =>
    {
        // The bit is fetched only for values that are there. Each is cloned, because a node that
        // still belongs to the action can't be attached to the save.
        foreach (var (from, to) in keys)
            if (action.Find(from) is { } value)
                changes.Bit(bit)[to] = value.DeepClone();
    };

    /// <summary>Adds the items that a list doesn't contain yet.</summary>
    public static Action<Changes, UpdateAction> AddAll(string bit, string from, string to) => (changes, action) =>
    {
        // Returns before the bit is fetched, so an empty list doesn't touch the save.
        if (action.List(from).Count == 0)
            return;
        var list = changes.Bit(bit).List(to);
        // Items are compared by their JSON text, so 5 and "5" are different. As known.Add also
        // remembers each new item, one that comes twice in the same action is added once. Objects,
        // arrays and nulls are left out by OfType.
        var known = list.Select(item => item?.ToJsonString()).ToHashSet();
        foreach (var item in action.List(from).OfType<JsonValue>().Where(item => known.Add(item.ToJsonString())))
            list.Add(item.DeepClone());
    };

    /// <summary>Adds rewards that are claimed once each.</summary>
    /// <param name="what">What a second claim takes, for the note about it.</param>
    public static Action<Changes, UpdateAction> ClaimAll(string bit, string from, string to, string what) => (changes, action) =>
    {
        // This has to be the same array that AddAll extends, or the counts couldn't be compared.
        // With [1, 2] claimed and [2, 3] in the action it grows by 1 instead of 2: a breach is
        // noted, and 3 is added all the same.
        var claimed = changes.Bit(bit).List(to);
        var before = claimed.Count;
        AddAll(bit, from, to)(changes, action);
        if (claimed.Count - before < action.List(from).Count)
            changes.Breaches.Add($"{what} taken twice");
    };

    /// <inheritdoc cref="ClaimAll"/>
    public static void Claim(Changes changes, JsonArray claimed, JsonNode? reward, string what)
    {
        // The length tells whether AddOnce added the reward, so no separate search is needed.
        var before = claimed.Count;
        claimed.AddOnce(reward);
        if (claimed.Count == before)
            changes.Breaches.Add($"{what} taken twice");
    }

    /// <summary>Stores public data of the player. Others get it in rankings and matches, so it must be a short text.</summary>
    private static Action<Changes, UpdateAction> Tell(string from, string to) => (changes, action) =>
        changes.Bit("NameBit")[to] = string.Concat(action.Text(from).Where(c => !char.IsControl(c)).Take(LongestText));

    private static void ChangeAccount(Changes changes, UpdateAction action)
    {
        // Several accounts can share an envName; the one whose setDate comes first as text is
        // changed. The dates are compared character by character, which gives their order in time
        // only while they share one sortable format.
        var account = changes.Bit("EnvironmentBit").List("accounts").OfType<JsonObject>()
            .Where(account => JsonNode.DeepEquals(account["envName"], action.Find("envName")))
            .MinBy(account => Json.Text(account["setDate"]), StringComparer.Ordinal);
        if (account == null)
            return;
        // Pairs the action's keys with the stored ones. envName and setDate aren't among them, so
        // a later change finds the same account again.
        foreach (var (from, to) in new[] { ("id", "id"), ("att", "authorizationStatus"), ("os", "os"), ("extrData", "extrData") })
            if (action.Find(from) is { } value)
                account[to] = value.DeepClone();
    }
}
