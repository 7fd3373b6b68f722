/*
 * Loads the skill table into a dictionary by name and offers it through static members.
 * Constructing a helper makes it the current instance, and reading happens either at once or when
 * skillDict is first used. Without an instance, lookups find nothing instead of failing.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Skills;

/// <summary>The table "Skills". Read it before the tables that refer to skills.</summary>
public sealed class SkillDataHelper : XMLHandler
{
    /// <summary>
    /// Null means not read yet, which is what triggers the lazy read; an empty dictionary counts as
    /// read.
    /// </summary>
    private Dictionary<string, SkillStaticData>? _skills;

    public SkillDataHelper(bool read_xml)
    {
        _initPaths("Skills");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static SkillDataHelper? instance { get; private set; }

    /// <summary>The skills by name. Reads the table on first use.</summary>
    public static IReadOnlyDictionary<string, SkillStaticData> skillDict
    {
        get
        {
            if (instance is { _skills: null })
                instance.ReadObjectsListFromConfig();
            return instance?._skills ?? [];
        }
    }

    public static SkillStaticData? GetSkillByName(string name) => skillDict.GetValueOrDefault(name);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Filled locally and assigned at the end, so a repeated read replaces the whole
        // dictionary. If the table is missing, the result is empty and is not requested again by
        // skillDict.
        var skills = new Dictionary<string, SkillStaticData>();
        if (ReadXmlObjectFromZipFile<SkillConfigData>() is { } table)
            ReadRows(table.name, "Skill", i => skills.Add(table.name[i], new SkillStaticData(Row(table, i))));
        _skills = skills;
    }

    /// <summary>
    /// The table stores columns, so index i must mean the same skill in each of them.
    /// </summary>
    private static SkillRow Row(SkillConfigData table, int i) => new()
    {
        Name = table.name[i],
        Trigger = table.trigger[i],
        TriggerParam = table.trigger_param[i],
        StopTrigger = table.stop_trigger[i],
        StopTriggerParam = table.stop_trigger_param[i],
        Action = table.action[i],
        AffectingStat = table.affecting_stat[i],
        Filter = table.filter[i],
        CastTime = table.cast_time[i],
        ActivationTime = table.activation_time[i],
        CastAnimations = table.cast_animations[i],
        ActivationAnimations = table.activation_animations[i],
        PerformAnimations = table.perform_animations[i],
        Modifiers = table.modifiers[i],
    };
}
