/*
 * Builds the rows of two tables from the one input "leagues". Derive sends "Leagues" to
 * DeriveLeagues and any other name to DeriveSeasonChests, whose rows follow the written ones. Both
 * loops run over the ids from 1 to names times grades, and a league refers to its chest by the
 * text season_{id}, so the range and that text have to change in both places together. Amounts of
 * gold and souls are read from Preset curves and shortened by Round.
 */
using System.Globalization;
using Tactorix.Config.Presets;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>
/// Makes the leagues: ten for each name of "_leagues.yaml", their numbers along curves, and the chest that each pays at a season's end.
/// </summary>
internal sealed class Leagues : IDerivation
{
    private const string Source = "_leagues.yaml";

    private static readonly string[] ChestRarities = ["common", "uncommon", "rare", "epic", "legendary"];

    public IEnumerable<string> Tables => ["Leagues", "Rewards"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources) =>
        table == "Leagues" ? DeriveLeagues(written, sources) : written.Concat(DeriveSeasonChests(sources));

    /// <summary>With fixed amounts: a preset would use the viewer's league, not the one that pays.</summary>
    private static IEnumerable<Record> DeriveSeasonChests(TableSources sources)
    {
        var input = sources.Input("leagues");
        var grades = (int)input.NeedNumber("grades");
        for (var id = 1; id <= input.Texts("names").Length * grades; id++)
        {
            var chest = new Record(input.Place);
            // Each run of "grades" ids shares a rarity, and the cap keeps any further names on the
            // last one. With 10 grades, id 10 gives 9 / 10 = 0, common; id 11 gives uncommon; id
            // 41 and those above give legendary.
            var rarity = ChestRarities[Math.Min((id - 1) / grades, ChestRarities.Length - 1)];
            var picture = rarity == "legendary" ? "chest_legend" : $"chest_{rarity}";
            var gold = Round(Preset("pay_gold", sources).GetValue(id, (decimal)input.NeedNumber("season_gold")));
            chest.Derive("reward_id", $"season_{id}", Source);
            chest.Derive("reward_type", "from_pool:2", Source);
            chest.Derive("chest_type", "chest", Source);
            chest.Derive("chest_image", picture, Source);
            chest.Derive("chest_animation", picture, Source);
            chest.Derive("rarity", rarity, Source);
            // The three guaranteed columns are parallel lists: the first quantity belongs to gold,
            // the second to gems.
            chest.Derive("guaranteed_type", "resource,resource", Source);
            chest.Derive("guaranteed_id", "gold,gems", Source);
            chest.Derive("guaranteed_qty", $"{gold},{input["season_gems"]}", Source);
            yield return chest;
        }
    }

    private static IEnumerable<Record> DeriveLeagues(IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("leagues");
        var (names, grades, fall) = (input.Texts("names"), (int)input.NeedNumber("grades"), (int)input.NeedNumber("fall"));
        var (gold, souls) = (Preset("league_gold", sources), Preset("league_souls", sources));
        var byHand = sources.ByKey(written, "id");
        for (var id = 1; id <= names.Length * grades; id++)
        {
            // A league written by hand is filled in place: Derive skips the columns that it has
            // already, so only its gaps get values.
            var league = byHand.GetValueOrDefault($"{id}") ?? new Record(input.Place);
            var name = names[(id - 1) / grades];
            Derive("id", id);
            Derive("league_icon", $"{name}_league");
            Derive("small_icon", $"{name}_small");
            Derive("fame_needed", FameNeeded(id));
            Derive("promote_recommended", id);
            // The cap keeps the last leagues from pointing past the end: of 50 leagues, number 45
            // gets 50 and not 54.
            Derive("promote_max", Math.Min(names.Length * grades, id + 9));
            Derive("amount_fame", input["amount_fame"]);
            // A new season starts "fall" leagues lower, but not below the first. With a fall of 3,
            // league 5 restarts at FameNeeded(2) = 1 * 32 - 16 = 16, and league 2 at FameNeeded(1)
            // = 0.
            Derive("new_season_fame", FameNeeded(Math.Max(1, id - fall)));
            Derive("season_end_reward_type", "chest");
            Derive("season_end_reward_id", $"season_{id}");
            Derive("season_end_reward_value", 1);
            // Empty for a league without a keepsake. The three league_up_reward columns are
            // parallel lists, so a keepsake must add an entry to each of them or to none.
            var keepsake = sources.Map(input.Find("keepsakes"))[$"{id}"];
            Derive("league_up_reward_type", "resource,monster" + (keepsake == "" ? "" : ",magic_equip"));
            Derive("league_up_reward_id", "gold,from:all" + (keepsake == "" ? "" : "," + keepsake));
            Derive("league_up_reward_qty", $"{Round(gold.GetValue(id, 1))},{Round(souls.GetValue(id, 1))}" + (keepsake == "" ? "" : ",1"));
            Derive("daily_chest", $"daily_{name}");
            Derive("finish_match_mode", "Casual,Ranked,Rush");
            Derive("finish_match_multichest", string.Join(',', Enumerable.Repeat($"cards_{name}", 3)));
            Derive("place", input["places"]);
            Derive("place_free_rewards", input["free_cards"]);
            yield return league;

            // Formats with the invariant culture, so that numbers come out the same on every
            // machine.
            void Derive(string column, object value) =>
                league.Derive(column, Convert.ToString(value, CultureInfo.InvariantCulture)!, Source);
        }
    }

    /// <summary>The game's own curve over the league's number.</summary>
    private static PresetData Preset(string name, TableSources sources)
    {
        var row = sources.RecordsOf("Presets").FirstOrDefault(preset => preset["id"] == name)
            ?? throw new SourceException(
                new Reporting.Place("tables/Presets.yaml"), $"\"{name}\" is missing, from which the leagues are derived");
        // Numbers throws a SourceException at the field's own place; its result isn't needed here.
        _ = row.Numbers("key_values"); // names the place of one that is none
        return new(
            new PresetConfigStaticData
            {
                id = [name],
                key_values = [Cell("key_values", "")],
                levels_between = [Cell("levels_between", "1")],
                linear_percent = [Cell("linear_percent", "100%")],
            }, 0);

        // Joins a list back into the comma-separated text of a cell; a column that the preset
        // leaves out gets the given default.
        string Cell(string column, string missing) => row.Has(column) ? string.Join(',', row.Texts(column)) : missing;
    }

    /// <summary>
    /// Each league takes two more points of fame than the one before. The first four take 16 less: an evening must reach what they open.
    /// </summary>
    private static int FameNeeded(int id) => ((id - 1) * (30 + id)) - (16 * Math.Min(id - 1, 4));

    /// <summary>Two digits that count, the rest zeros: 1234 becomes 1200.</summary>
    private static int Round(decimal number)
    {
        // The unit is a tenth of the number's highest power of ten, but at least 1, so numbers
        // below 100 only lose their fraction. For 1234 it is 100, and 12.34 rounds to 12. Halves
        // go to the even digit: 1250 becomes 1200, 1350 becomes 1400. Zero stays zero, but a
        // negative number has no logarithm and can't be converted.
        var unit = (decimal)Math.Max(1, Math.Pow(10, Math.Floor(Math.Log10((double)number)) - 1));
        return (int)(Math.Round(number / unit) * unit);
    }
}
