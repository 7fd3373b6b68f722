using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Makes the leagues: ten for each name of "_leagues.yaml", their numbers along curves.</summary>
internal sealed class Leagues : IDerivation
{
    private const string Source = "_leagues.yaml";

    public IEnumerable<string> Tables => ["Leagues"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("leagues");
        var (names, grades, fall) = (input.Texts("names"), (int)input.NeedNumber("grades"), (int)input.NeedNumber("fall"));
        var (gold, souls) = (Preset("league_gold"), Preset("league_souls"));
        var byHand = sources.ByKey(written, "id");
        for (var id = 1; id <= names.Length * grades; id++)
        {
            var league = byHand.GetValueOrDefault($"{id}") ?? new Record(input.Place);
            var name = names[(id - 1) / grades];
            Derive("id", id);
            Derive("league_icon", $"{name}_league");
            Derive("small_icon", $"{name}_small");
            Derive("fame_needed", FameNeeded(id));
            Derive("promote_recommended", id);
            Derive("promote_max", Math.Min(names.Length * grades, id + 9));
            Derive("amount_fame", input["amount_fame"]);
            Derive("new_season_fame", FameNeeded(Math.Max(1, id - fall)));
            Derive("season_end_reward_type", "resource");
            Derive("season_end_reward_id", "gold");
            Derive("season_end_reward_value", Round(Curve(gold, id)));
            Derive("league_up_reward_type", "resource,monster");
            Derive("league_up_reward_id", "gold,from:all");
            Derive("league_up_reward_qty", $"{Round(Curve(gold, id))},{Round(Curve(souls, id))}");
            Derive("daily_chest", $"daily_{name}");
            Derive("finish_match_mode", "Casual,Ranked,Rush");
            Derive("finish_match_multichest", string.Join(',', Enumerable.Repeat($"cards_{name}", 3)));
            Derive("place", input["places"]);
            Derive("place_free_rewards", input["free_cards"]);
            yield return league;

            void Derive(string column, object value) => league.Derive(column, Convert.ToString(value, CultureInfo.InvariantCulture)!, Source);
        }

        Record Preset(string name) => sources.RecordsOf("Presets").FirstOrDefault(preset => preset["id"] == name)
            ?? throw new SourceException(new Reporting.Place("tables/Presets.yaml"), $"\"{name}\" is missing, from which the leagues are derived");
    }

    /// <summary>Each league takes two more points of fame than the one before.</summary>
    private static int FameNeeded(int id) => (id - 1) * (30 + id);

    /// <summary>A row of "Presets" at a number counted from 1, in straight lines from key value to key value.</summary>
    private static double Curve(Record preset, int at)
    {
        var keys = preset.Numbers("key_values");
        var steps = preset.Number("levels_between");
        var from = Math.Min((int)((at - 1) / steps), keys.Length - 2);
        return keys[from] + ((keys[from + 1] - keys[from]) * Math.Min(1, ((at - 1) / steps) - from));
    }

    /// <summary>Two digits that count, the rest zeros: 1234 becomes 1200.</summary>
    private static int Round(double number)
    {
        var unit = Math.Max(1, Math.Pow(10, Math.Floor(Math.Log10(number)) - 1));
        return (int)(Math.Round(number / unit) * unit);
    }
}
