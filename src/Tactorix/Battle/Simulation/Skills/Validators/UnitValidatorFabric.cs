/*
 * Turns the keyword pieces of a skill's unit selection into objects that filter or rank units. A
 * caller can ask the two Is methods which kind a keyword is, and then call CreateValidator or
 * CreatePreferential with the split text and the skill's owner. The owner supplies what relative
 * keywords need: its identity, its side or its position. The private helpers translate parameters
 * and throw on names they don't know, so errors show when the skill is built and not during a
 * fight.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Values;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Validators;

/// <summary>
/// Parses the keywords by which skills select units. Validators such as "ENEMIES", "CLASS:mage" or "HP:&lt;50%" accept or reject a unit;
/// preferences such as "MOST_NEAR" or "LEAST:HP" choose one. Throws for an unknown keyword, which keeps the skill from being built.
/// </summary>
public sealed class UnitValidatorFabric
{
    /// <summary>
    /// The list must match the cases of CreateValidator: a keyword added only there would not be
    /// recognised here. Names of stats are accepted as well, because they serve as keywords for
    /// comparisons.
    /// </summary>
    public bool IsUnitValidator(string sourceStringFirstPart) =>
        sourceStringFirstPart is "SELF" or "EXCEPT_THIS" or "FRIENDS" or "ENEMIES" or "CLASS" or "NOT_CLASS" or "RACE" or "NOT_RACE"
            or "WOUNDED" or "WITH_SKILL" or "NO_SKILL" or "WITH_STATUS" or "NO_STATUS" or "CAN_HAVE_MANA" or "CANT_HAVE_MANA"
        || MonsterDataUtils.GetStatByString(sourceStringFirstPart) != StatType.No;

    /// <summary>
    /// Must list the same keywords as CreatePreferential. "MOST" and "LEAST" also need a stat as
    /// parameter, the others stand alone.
    /// </summary>
    public bool IsUnitPreferentialValidator(string sourceStringFirstPart) => sourceStringFirstPart
        is "MOST" or "LEAST" or "MOST_WOUNDED" or "MOST_DANGER" or "MOST_MIGHT" or "MOST_NEAR" or "MOST_FAR";

    /// <param name="parts">The keyword and its parameter, split at ":".</param>
    /// <param name="fieldElement">The owner of the skill.</param>
    public IUnitValidator CreateValidator(string[] parts, IFieldElement fieldElement)
    {
        // Stats are tried before the fixed keywords, so a stat with the same name as one of them
        // would win. "HP:<50%" arrives as "HP" and "<50%", and the second piece becomes the
        // comparator.
        if (MonsterDataUtils.GetStatByString(parts[0]) is var stat and not StatType.No)
            return new StatValueUnitValidator(stat, ValueComparatorFabric.CreateComparator(Parameter(parts))!);
        // FRIENDS and ENEMIES read the owner's side once, now, so the validator keeps that side
        // even if the owner's changes later. FRIENDS includes the owner itself; EXCEPT_THIS is the
        // keyword that leaves it out.
        return parts[0] switch
        {
            "SELF" => new ConcreteUnitValidator(fieldElement),
            "EXCEPT_THIS" => new NotConcreteUnitValidator(fieldElement),
            "FRIENDS" => new SideUnitValidator(fieldElement.GetSide()),
            "ENEMIES" => new SideUnitValidator(fieldElement.GetSide() == ArmySide.Left ? ArmySide.Right : ArmySide.Left),
            "CLASS" => new ClassUnitValidator(ClassOf(parts)),
            "NOT_CLASS" => new NotClassUnitValidator(ClassOf(parts)),
            "RACE" => new RaceUnitValidator(RaceOf(parts)),
            "NOT_RACE" => new NotRaceUnitValidator(RaceOf(parts)),
            "WOUNDED" => new WoundedUnitValidator(),
            "WITH_SKILL" => new HasSkillUnitValidator(Parameter(parts), true),
            "NO_SKILL" => new HasSkillUnitValidator(Parameter(parts), false),
            "WITH_STATUS" => new StatusUnitValidator(StatusOf(Parameter(parts)), true),
            "NO_STATUS" => new StatusUnitValidator(StatusOf(Parameter(parts)), false),
            "CAN_HAVE_MANA" => new CanHaveManaValidator(true),
            "CANT_HAVE_MANA" => new CanHaveManaValidator(false),
            _ => throw new NotSupportedException($"Unit validator {parts[0]} isn't supported"),
        };
    }

    /// <summary>
    /// MOST_WOUNDED is the least stat preference for health, so it goes by the share of health left
    /// and not by the points lost. Only MOST_NEAR and MOST_FAR need an owner that is a unit, since
    /// they measure from its position, and they throw for another owner.
    /// </summary>
    public IUnitPreferential CreatePreferential(string[] parts, IFieldElement fieldElement) => parts[0] switch
    {
        "LEAST" => new LeastStatUnitPreferential(StatOf(parts)),
        "MOST" => new MostStatUnitPreferential(StatOf(parts)),
        "MOST_WOUNDED" => new LeastStatUnitPreferential(StatType.Health),
        "MOST_DANGER" => new MostDangerousUnitPreferential(),
        "MOST_MIGHT" => new MostMightUnitPreferential(),
        "MOST_NEAR" => new NearestUnitPreferential(fieldElement.AsOwnerOf<NearestUnitPreferential>()),
        "MOST_FAR" => new MostFarUnitPreferential(fieldElement.AsOwnerOf<MostFarUnitPreferential>()),
        _ => throw new NotSupportedException($"Unit preferential validator {parts[0]} isn't supported"),
    };

    /// <summary>Creates one validator for each text, such as "CLASS:mage". Preferences are not supported here.</summary>
    public List<IUnitValidator> CreateValidators(IEnumerable<string> sourceStrings, IFieldElement fieldElement) =>
        [.. sourceStrings.Select(source => CreateValidator(source.Split(':'), fieldElement))];

    /// <summary>
    /// Rejects a missing and an empty parameter alike. The helpers below call it before they build
    /// their messages, so parts[1] exists when they read it.
    /// </summary>
    private static string Parameter(string[] parts) => parts.Length > 1 && parts[1].Length > 0
        ? parts[1]
        : throw new ArgumentException($"{parts[0]} needs a parameter");

    /// <summary>
    /// The lookup reports an unknown name as NoClass, so that value can't be selected by a text.
    /// RaceOf and StatOf treat their No values in the same way.
    /// </summary>
    private static Class ClassOf(string[] parts) => MonsterDataUtils.GetClassByString(Parameter(parts)) is var found and not Class.NoClass
        ? found
        : throw new ArgumentException($"{parts[0]} | There's no class {parts[1]}");

    private static Race RaceOf(string[] parts) => MonsterDataUtils.GetRaceByString(Parameter(parts)) is var found and not Race.No
        ? found
        : throw new ArgumentException($"{parts[0]} | There's no race {parts[1]}");

    private static StatType StatOf(string[] parts) => MonsterDataUtils.GetStatByString(Parameter(parts)) is var found and not StatType.No
        ? found
        : throw new ArgumentException($"{parts[0]} | There's no stat {parts[1]}");

    /// <summary>
    /// Only these statuses can be used in a filter, and the spelling must match exactly. Other
    /// members of StatusSkillType, such as Impervious, need a case here first.
    /// </summary>
    private static StatusSkillType StatusOf(string name) => name switch
    {
        "STUN" => StatusSkillType.Stun,
        "RESPITE" => StatusSkillType.Respite,
        "INTACT" => StatusSkillType.Intact,
        "INVIS" => StatusSkillType.Invisibility,
        "ROOT" => StatusSkillType.Root,
        "SILENCE" => StatusSkillType.Silence,
        _ => throw new NotSupportedException($"StatusSkillType {name} not supported!"),
    };
}
