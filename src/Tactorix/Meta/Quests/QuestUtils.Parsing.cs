/*
 * Turns the names in quest data into enum values and filter data. Everything goes through Parse,
 * which reports an unknown name and returns null, and each caller chooses what that means: None, a
 * name left out, or a whole list rejected. ParseModulationStrings builds on the list parser and
 * pairs each kind with its values by position.
 */
using Tactorix.Meta.Quests.Modulations;

namespace Tactorix.Meta.Quests;

// Names are read whatever the case of their letters; unknown ones are logged.
public static partial class QuestUtils
{
    public static QuestType GetQuestTypeByString(string questType) => Parse<QuestType>(questType, "type") ?? QuestType.None;

    public static QuestMetatype GetQuestMetatypeByString(string questMetatype) =>
        Parse<QuestMetatype>(questMetatype, "metatype") ?? QuestMetatype.None;

    /// <summary>Leaves unknown types out.</summary>
    public static List<QuestType> GetQuestTypesByString(string? questTypes, char divider) =>
        string.IsNullOrEmpty(questTypes)
            ? []
            : [.. questTypes.Split(divider).Select(name => Parse<QuestType>(name, "type")).OfType<QuestType>()];

    /// <summary>Empty when one of the names is unknown.</summary>
    public static List<QuestModulation> ParseStringToModulationList(string questModulations)
    {
        var kinds = new List<QuestModulation>();
        foreach (var name in MyUtil.StringToStringList(questModulations))
        {
            // Leaving out just the unknown name would shift the later kinds onto the wrong values,
            // so the whole list is given up.
            if (Parse<QuestModulation>(name, "modulation") is not { } kind)
                return [];
            kinds.Add(kind);
        }
        return kinds;
    }

    /// <summary>Reads kinds such as "Race, Class" with their values, such as "elf|undead, mage".</summary>
    public static IModulationData ParseModulationStrings(string? modulations, string? modulationValues)
    {
        // A quest with either text missing simply has no filters.
        if (string.IsNullOrEmpty(modulations) || string.IsNullOrEmpty(modulationValues))
            return new ModulationStaticData();
        var kinds = ParseStringToModulationList(modulations);
        // Marks the data, so that an unreadable filter can be told from having none.
        if (kinds.Count == 0)
            return new ModulationStaticData { HasUnknownFilter = true };
        var groups = MyUtil.StringToStringList(modulationValues);
        if (kinds.Count != groups.Count)
            Log.Error("Not all modulations have values. Modulations without values are deleted.");
        var data = new ModulationStaticData();
        // Zip stops at the shorter list: "Race, Class" with "elf|undead" gives Race both values
        // and drops Class.
        foreach (var (kind, values) in kinds.Zip(groups))
            data.AddRange(kind, MyUtil.StringToStringList(values, '|'));
        return data;
    }

    private static T? Parse<T>(string name, string what)
        where T : struct, Enum
    {
        // Enum parsing can accept a number that belongs to no member, so the value must also be
        // defined.
        if (MyUtil.TryParseEnum<T>(name, out var value) && Enum.IsDefined(typeof(T), value))
            return value;
        MyUtil.ThrowExceptionOnDevOrLogError($"Couldn't parse quest {what} {name}, returning None");
        return null;
    }
}
