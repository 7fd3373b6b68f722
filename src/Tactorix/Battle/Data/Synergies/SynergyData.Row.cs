/*
 * Builds a synergy from one row of parallel columns, all read at the same index. The race or class
 * must be set before the rules are parsed, because each RangeRule receives both values when it is
 * created. Activation and deactivation cells share one range parser, which also appends to _skills
 * as it accepts activation entries.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Synergies;

public sealed partial class SynergyData
{
    public SynergyData(SynergyConfigData xmlData, int index)
    {
        var uid = xmlData.uid[index].Split(':');
        // "race:elf" sets the race, with the prefix in any letter case; any other prefix makes the
        // second part a class name.
        if (uid[0].Equals("race", StringComparison.OrdinalIgnoreCase))
            synergyForRace = GetRaceByString(uid[1]);
        else
            synergyForClass = GetClassByString(uid[1]);
        activateRulesList = TryToMakeRuleListFromString(xmlData.activate_rules[index], xmlData.skill_id[index], xmlData.skill_value[index]);
        MightMultipliers = SynergyMightMultiplier.TryToMakeMultiplierListFromString(
            xmlData.might_multipliers[index], xmlData.might_multipliers_filter[index]);
        SynergyPopUpEffectNameList = MyUtil.StringToStringList(xmlData.synergy_pop_up_effect[index], ',');
        var stop = xmlData.deactivate_rules[index];
        // A comparison cell yields a single rule that may look at either side's counts. Other text
        // is read as ranges over this synergy's own race or class.
        deactivateRulesList = ExpressionRule.IsExpression(stop)
            ? [ExpressionRule.ParseExpressionRule(stop)]
            : TryToMakeRuleListFromString(stop, "", "");
    }

    /// <summary>Throws for an unknown word.</summary>
    public static Race GetRaceByString(string raceString) => MonsterDataUtils.GetRaceByString(raceString) is var race and not Race.No
        ? race
        : throw new ArgumentException($"Unknown race{raceString}. Check configs.");

    /// <summary>Throws for an unknown word.</summary>
    public static Class GetClassByString(string classString) =>
        MonsterDataUtils.GetClassByString(classString) is var found and not Class.NoClass
            ? found
            : throw new ArgumentException($"Unknown class {classString}. Check configs.");

    // Parses "2-3;4-5;6": a range of counts or one exact count for each level. Skills have the same indexes as their levels.
    private List<RangeRule> TryToMakeRuleListFromString(string rulesToParse, string skillsStr, string skillValuesStr)
    {
        var (names, values) = (MyUtil.StringToStringList(skillsStr, ';'), MyUtil.StringToStringList(skillValuesStr, ';'));
        var rules = new List<RangeRule>();
        rulesToParse = rulesToParse.Replace(" ", "");
        var entries = rulesToParse.Split(';', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < entries.Length; i++)
        {
            // A malformed entry is logged and skipped together with its skill, which keeps _skills
            // aligned with the returned rules. "2;x;6" with three skills keeps the rules 2 and 6
            // and the first and third skill.
            if (!TryParseRange(entries[i], out var from, out var to))
            {
                Log.Error($"Wrong '{entries[i]}' in {rulesToParse}");
                continue;
            }
            rules.Add(new RangeRule(synergyForClass, synergyForRace, from, to));
            // Once the cell names any skill, each valid entry needs a name and a value at its own
            // index.
            if (names.Count > 0)
                _skills.Add(SkillReference.Parse(names[i], values[i]));
        }
        return rules;
    }

    private static bool TryParseRange(string entry, out int from, out int to)
    {
        var parts = entry.Split('-');
        to = 0;
        // A single number serves as both ends, so "6" gives 6 to 6 and "2-3" gives 2 to 3. The
        // assignment of 0 above is needed because a failed first parse skips the second.
        return TryParse(parts[0], out from) && TryParse(parts.Length > 1 ? parts[1] : parts[0], out to);
    }

    private static bool TryParse(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
