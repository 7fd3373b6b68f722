using System.Globalization;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Simulation.Skills.Descriptions;

/// <summary>
/// Writes the texts that describe skills. A template may name values (%val1-2%: the second value of the first skill),
/// variables (%s1_sec%), the magic attack (%MATK%) and formulas between angle brackets.
/// </summary>
public sealed class SkillDescriptionCreator(ILocalizeService localizationService)
{
    private static readonly Dictionary<string, string> NoVariables = [];

    private IFieldUnit? _currentUnit;
    private IUnitDataProvider? _unitDataProvider;

    /// <summary>Describes the skill of a fighting unit, with its current magic attack.</summary>
    public string Localize(IFieldUnit unit)
    {
        _currentUnit = unit;
        _unitDataProvider = unit.GetData();
        return LocalizeUnitInternal(_unitDataProvider!);
    }

    public string Localize(IUnitDataProvider unitData)
    {
        _currentUnit = null;
        _unitDataProvider = unitData;
        return LocalizeUnitInternal(unitData);
    }

    /// <summary>Describes the monster's skill with a magic item.</summary>
    /// <param name="unit">The monster's unit, if it is fighting: with its current magic attack.</param>
    public string Localize(IMagicEquipSkills magicEquipData, IUnitDataProvider unitData, IFieldUnit? unit = null)
    {
        _currentUnit = unit;
        _unitDataProvider = unitData;
        var grade = unitData.GetGrade();
        return WithoutEmptyGains(Localize(DescriptionType.MagicEquip, Id(unitData), Word(magicEquipData.Rarity),
            magicEquipData.GetSkillVariables(grade), Split(magicEquipData.GetSkillValues(grade))));
    }

    /// <summary>Describes what wearing the item would add.</summary>
    public string LocalizeUnequipped(IMagicEquipSkills magicEquipData, IUnitDataProvider unitData) => LocalizeMagicItemSkillDifference(
        DescriptionType.MagicEquipUnequipped, magicEquipData, unitData, unitData.GetSkillValues(), unitData.GetSkillVariables());

    /// <summary>Describes what the item adds compared with the next lower rarity.</summary>
    public string LocalizeMagicEquipSkillAddition(IMagicEquipUpgrade magicEquip, IUnitDataProvider unitData) =>
        LocalizeMagicItemSkillDifference(
            DescriptionType.MagicEquipSkillAddition, magicEquip, unitData,
            magicEquip.GetPreviousRaritySkillValues(unitData.GetGrade(), unitData),
            magicEquip.GetPreviousRaritySkillVariables(unitData.GetGrade(), unitData));

    /// <summary>
    /// The same for the monster described last. Variables are shown as they are and not as differences, and "(+0)" is kept.
    /// </summary>
    public string LocalizeMagicEquipSkillAddition(IMagicEquipUpgrade magicEquip)
    {
        var monster = _unitDataProvider ?? throw new InvalidOperationException("No monster has been described yet");
        var grade = monster.GetGrade();
        return Localize(DescriptionType.MagicEquipSkillAddition, Id(monster), Word(magicEquip.Rarity), magicEquip.GetSkillVariables(grade),
            Difference(Split(magicEquip.GetPreviousRaritySkillValues(grade, monster)), Split(magicEquip.GetSkillValues(grade))));
    }

    public string Localize(WarlordSynergyData warlordSynergy) => Localize(DescriptionType.WarlordSynergy, warlordSynergy.WarlordId, "1",
        [.. warlordSynergy.WarlordSynergySkillData.Select(skill => skill.Variables)],
        Split([.. warlordSynergy.WarlordSynergySkillData.Select(skill => skill.Value)]));

    /// <param name="level">Counted from 1.</param>
    public string Localize(SynergyExportData synergyData, int level)
    {
        var skill = synergyData.synergy.GetSkillDataForLevel(level);
        return Localize(
            DescriptionType.Synergy, synergyData.synergy.GetSkillLocalizationId(), level, [skill.skillVariable], Split([skill.skillValue]));
    }

    public string Localize(DescriptionType entityType, string entityId, int entityGrade,
        IReadOnlyList<IReadOnlyDictionary<string, string>> parameters, IReadOnlyList<IReadOnlyList<string>> values) =>
        Localize(entityType, entityId, entityGrade.ToString(CultureInfo.InvariantCulture), parameters, values);

    /// <summary>Fills the template of the grade, or the common one when the grade has none.</summary>
    /// <param name="parameters">The variables of each skill.</param>
    /// <param name="values">The values of each skill.</param>
    public string Localize(DescriptionType entityType, string entityId, string entityGrade,
        IReadOnlyList<IReadOnlyDictionary<string, string>> parameters, IReadOnlyList<IReadOnlyList<string>> values)
    {
        var text = GenerateLocalizationString(entityType, entityId, entityGrade);
        for (var i = 0; i < values.Count; i++)
            for (var j = 0; j < values[i].Count; j++)
                text = text.Replace(GetValueString(i, j), values[i][j]);
        for (var i = 0; i < parameters.Count; i++)
            foreach (var (name, value) in parameters[i])
                text = text.Replace(GetParamString(i, name), value);
        return DescriptionFormulas.ReplaceFormulas(ReplaceMATK(LocalizationUtils.ApplyEndings(text)));
    }

    /// <summary>The placeholder of a value. The indexes are counted from 0, those of the placeholder from 1.</summary>
    public static string GetValueString(int index1, int index2) => $"%val{index1 + 1}-{index2 + 1}%";

    /// <summary>The placeholder of a variable. The index is counted from 0, that of the placeholder from 1.</summary>
    public static string GetParamString(int index, string paramName) => $"%s{index + 1}_{paramName}%";

    private string LocalizeUnitInternal(IUnitDataProvider monster) => Localize(
        DescriptionType.Monster, Id(monster), monster.GetGrade(), monster.GetSkillVariables(), Split(monster.GetSkillValues()));

    private string GenerateLocalizationString(DescriptionType type, string id, string grade)
    {
        var key = type switch
        {
            DescriptionType.Monster => $"#monster_{id}_skill_descr",
            DescriptionType.Synergy => $"#synergy_detail_{id}",
            DescriptionType.WarlordSynergy => $"#synergy_warlord_{id}",
            DescriptionType.MagicEquip => $"#monster_{id}_skill_descr_me_active",
            DescriptionType.MagicEquipUnequipped => $"#monster_{id}_skill_descr_me",
            DescriptionType.MagicEquipSkillAddition => $"#monster_{id}_me_descr",
            _ => throw new NotSupportedException($"Decription type {type} not supported!"),
        };
        var ofGrade = $"{key}_{grade}";
        return localizationService.Localize(localizationService.HasKey(ofGrade) ? ofGrade : key);
    }

    // The foil's share is separate: formulas turn "{100,20}" into "100(+20)". Less than 1 is only a rounding error.
    private string ReplaceMATK(string text)
    {
        if (_unitDataProvider == null)
            return text;
        var attack = _currentUnit?.GetStatValue(StatType.MagicAttack) ?? _unitDataProvider.GetBaseStatValue(StatType.MagicAttack);
        var foil = _unitDataProvider.IsFoiled ? _unitDataProvider.GetFoilStatValueRoundErrorCorrected(StatType.MagicAttack) : 0;
        return text.Replace("%MATK%", foil < 1 ? Number(attack) : $"{{{Number((float)((decimal)attack - (decimal)foil))},{Number(foil)}}}");
    }

    private string LocalizeMagicItemSkillDifference(DescriptionType type, IMagicEquipSkills item, IUnitDataProvider monster,
        IReadOnlyList<string> oldValues, IReadOnlyList<IReadOnlyDictionary<string, string>> oldVariables)
    {
        _currentUnit = null;
        _unitDataProvider = monster;
        var values = Difference(Split(oldValues), Split(item.GetSkillValues(monster.GetGrade())));
        var variables = item.GetSkillVariables(monster.GetGrade())
            .Select((map, i) => Difference(i < oldVariables.Count ? oldVariables[i] : NoVariables, map))
            .ToList();
        return WithoutEmptyGains(Localize(type, Id(monster), Word(item.Rarity), variables, values));
    }

    private static List<IReadOnlyList<string>> Difference(List<IReadOnlyList<string>> before, List<IReadOnlyList<string>> now) =>
        [.. now.Select((group, i) => (IReadOnlyList<string>)[.. group.Select((value, j) =>
            Difference(i < before.Count && j < before[i].Count ? before[i][j] : "0", value))])];

    private static IReadOnlyDictionary<string, string> Difference(
        IReadOnlyDictionary<string, string> before, IReadOnlyDictionary<string, string> now) =>
        now.ToDictionary(entry => entry.Key, entry => Difference(before.GetValueOrDefault(entry.Key, "0"), entry.Value));

    // Values that are not numbers, such as "no", are returned unchanged.
    private static string Difference(string before, string now) =>
        TryRead(now, out var newValue) && TryRead(before, out var oldValue)
            ? (newValue - oldValue).ToString("0.#######", CultureInfo.InvariantCulture) + (now.Contains('%') ? "%" : "")
            : now;

    private static bool TryRead(string text, out decimal value) =>
        decimal.TryParse(text.Replace("%", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    private static List<IReadOnlyList<string>> Split(IReadOnlyList<string> values) =>
        [.. values.Select(value => MyUtil.StringToStringList(value, ','))];

    private static string WithoutEmptyGains(string text) => text.Replace("(+0)", "");

    private static string Id(IUnitDataProvider monster) => monster.monsterId.ToString(CultureInfo.InvariantCulture);

    private static string Word(ItemRarity rarity) => rarity.ToString().ToLowerInvariant();

    private static string Number(float value) => value.ToString(CultureInfo.InvariantCulture);
}
