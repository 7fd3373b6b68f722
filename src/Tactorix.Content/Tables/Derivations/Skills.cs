/*
 * Fills in the animation columns of each written skill by matching its actions against the
 * patterns of one input. Since Record.Derive keeps the first value, the order of the steps is the
 * order of precedence: written by hand, then "pieces", then the looks of the actions. The class of
 * a monster that uses the skill decides on its shot.
 */
using System.IO.Enumeration;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Gives a skill the animations that its actions usually have, from "_skill_looks.yaml".</summary>
internal sealed class Skills : IDerivation
{
    private const string Source = "_skill_looks.yaml";

    public IEnumerable<string> Tables => ["Skills"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var looks = sources.Input("skill_looks");
        var (effects, starts) = (sources.Map(looks.Find("effects")), sources.Map(looks.Find("starts")));
        var (shots, pieces) = (sources.Map(looks.Find("shots")), sources.Map(looks.Find("pieces")));
        // Maps a skill's name to the classes of its users; the text before "[" is the name, so
        // "spark[2]" counts as "spark".
        var users = sources.RecordsOf("Monsters").ToLookup(friend => friend["skill_ids"].Split('[')[0], friend => friend["battle_class"]);
        foreach (var skill in written)
        {
            var actions = skill.Texts("action");
            if (pieces.Has(skill["name"]))
                skill.Derive("perform_animations", pieces[skill["name"]], Source);
            var beginsWithFight = skill["trigger"] == "INSTANT" && !skill.Has("cast_time");
            // An action without a look in "starts" falls back to "effects". Empty looks are
            // dropped, and a look that several actions share is listed once.
            var seen = actions
                .Select(action => beginsWithFight && LookOf(action, starts) is { Length: > 0 } look ? look : LookOf(action, effects))
                .Where(look => look != "").Distinct();
            skill.Derive("perform_animations", string.Join(',', seen), Source);
            if (users.Contains(skill["name"]) && skill.Has("cast_time"))
                skill.Derive("cast_animations", looks["cast"], Source);
            // Friends who strike from afar throw their party piece, too.
            var strikes = actions.Any(action => action.EndsWith("_DAMAGE", StringComparison.Ordinal));
            // When several monsters share the skill, the class of the first one counts.
            if (strikes && users[skill["name"]].FirstOrDefault() is { } user && shots.Has(user))
            {
                skill.Derive("activation_animations", shots[user], Source);
                skill.Derive("activation_time", looks["shot_seconds"], Source);
            }
            yield return skill;
        }
    }

    /// <summary>
    /// The first pattern that fits wins, so a narrow one must stand before a wide one such as
    /// "*_DAMAGE".
    /// </summary>
    private static string LookOf(string action, Record effects) =>
        effects.Fields.FirstOrDefault(effect => FileSystemName.MatchesSimpleExpression(effect.Key, action, ignoreCase: false)).Value?.Text
        ?? "";
}
