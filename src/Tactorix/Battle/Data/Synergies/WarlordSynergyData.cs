/*
 * Turns one table row into a warlord's id, might multipliers and skill references, all parsed in
 * the constructor and only read afterwards. Paired cells must have equally many entries: uneven
 * multipliers are logged and leave an empty list, uneven skills throw.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>The synergy of a warlord, independent of the army's monsters: a row of the table "WarlordSynergy".</summary>
public sealed class WarlordSynergyData
{
    internal WarlordSynergyData(WarlordsSynergiesConfigData xmlData, int index)
    {
        WarlordId = xmlData.warlord_id[index];
        var skills = MyUtil.StringToStringList(xmlData.skill_id[index], ';');
        var values = MyUtil.StringToStringList(xmlData.skill_value[index], ';');
        MightMultipliers = SynergyMightMultiplier.TryToMakeMultiplierListFromString(
            xmlData.might_multipliers[index], xmlData.might_multipliers_filter[index]);
        // Zip stops at the shorter list, so without this check surplus skills or values would
        // vanish unnoticed.
        if (skills.Count != values.Count)
            throw new FormatException("skills.Count !=  skillValues.Count");
        WarlordSynergySkillData = [.. skills.Zip(values, SkillReference.Parse)];
    }

    public string WarlordId { get; }

    public IReadOnlyList<SynergyMightMultiplier> MightMultipliers { get; }

    public IReadOnlyList<SkillReference> WarlordSynergySkillData { get; }
}
