/*
 * Builds the triggers of a skill from configured texts of the form "KEYWORD:count" with a separate
 * parameter. For each entry the placeholders are filled in first, then the keyword selects the
 * trigger class, and the optional count is applied last. The parameter has no fixed format:
 * depending on the keyword it is read as a time, a comparison, a list of hit results or a list of
 * unit validators. An entry that wraps another trigger goes through the same path again for the
 * inner one.
 */
using System.Globalization;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Validators;
using Tactorix.Battle.Simulation.Skills.Values;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Creates triggers from their texts. Throws when a text is invalid.</summary>
public sealed class TriggerFabric
{
    private const string SkillActivatedPrefix = "SKILL_ACTIVATED_";

    private readonly UnitValidatorFabric _validatorFabric = new();

    /// <summary>Creates one trigger that fires when any of the list does. Null for an empty list.</summary>
    public ISkillTrigger? CreateTrigger(
        SkillTriggerData triggerData,
        IFieldController fieldController,
        IBattleTimeline timeline,
        IFieldElement fieldElement,
        IReadOnlyDictionary<string, string> parameters)
    {
        // Entries with an empty name are skipped, so a list that holds nothing else also gives
        // null. A single trigger is returned without a container, which would ignore a count set
        // on it later.
        var triggers = new List<ISkillTrigger>(triggerData.triggers.Count);
        foreach (var entry in triggerData.triggers)
        {
            if (entry.TriggerName.Length > 0)
                triggers.Add(CreateTrigger(entry, fieldController, timeline, fieldElement, parameters));
        }
        return triggers.Count switch
        {
            0 => null,
            1 => triggers[0],
            _ => new TriggerContainer(triggers),
        };
    }

    private ISkillTrigger CreateTrigger(
        SkillTriggerConfigData data,
        IFieldController field,
        IBattleTimeline timeline,
        IFieldElement owner,
        IReadOnlyDictionary<string, string> variables)
    {
        var parameter = SkillPlaceholders.Fill(data.TriggerParameter, data.TriggerParameterRegexMatches, variables);
        if (data.PreparedData.IsActiveSkillWrapperTrigger)
        {
            // The inner trigger gets the unfilled parameter, because the recursive call fills the
            // placeholders itself. A count in the inner signature applies to the inner trigger.
            // The wrapper keeps its required count of 1, so it can fire at each inner firing for
            // which the unit is able to cast.
            var inner = new SkillTriggerConfigData(data.PreparedData.ActiveSkillWrapperInternalSignature!, data.TriggerParameter);
            return new ActiveSkillWrapperTrigger(
                owner.AsOwnerOf<ActiveSkillWrapperTrigger>(), CreateTrigger(inner, field, timeline, owner, variables));
        }
        var signature = SkillPlaceholders.Fill(data.TriggerName, data.TriggerNameRegexMatches, variables);
        // "ATTACK:3" gives the keyword "ATTACK" and the count text "3". Without a colon the
        // trigger keeps its default count of 1 and fires at every event that its condition
        // accepts.
        var pieces = signature.Split(':');
        var trigger = Create(pieces[0], data.PreparedData.IsSkillActivatedPrefix, parameter, field, timeline, owner)
            ?? throw new NotSupportedException($"Trigger {signature}isn't supported");
        if (pieces.Length > 1 && trigger is not (PreviewStartTrigger or PreviewStopTrigger)) // a preview always shows
            SetCount(trigger, pieces[1], signature);
        return trigger;
    }

    /// <summary>
    /// Returns null for an unknown keyword, so that the caller can name the whole signature in its
    /// exception. A bad parameter throws from here instead.
    /// </summary>
    private ISkillTrigger? Create(
        string keyword, bool isSkillActivated, string parameter, IFieldController field, IBattleTimeline timeline, IFieldElement owner)
    {
        // The number is part of the keyword itself: "SKILL_ACTIVATED_2" passes 2 to the trigger.
        // The validators are separated by ";" here, but by "," for the other keywords.
        if (isSkillActivated)
            return new SkillActivatedTrigger(field, Validators(';'), Cells.Float(keyword.Replace(SkillActivatedPrefix, "")));
        // A count with "%" needs this source. The timeline triggers and ACTIVE_SKILL are built
        // without it, so a text such as "TIMED:25%" ends in the error branch of
        // SkillTriggerBase.SetRequiredCount.
        var random = field.GetRandom();
        return keyword switch
        {
            "ACTIVE_SKILL" => new ActiveSkillTrigger(Unit<ActiveSkillTrigger>()),
            "ATTACK" => new AttackTrigger(Unit<AttackTrigger>(), random, HitResults()),
            "ATTACKED" => new AttackedTrigger(Unit<AttackedTrigger>(), random, HitResults()),
            "BEFORE_ATTACK" => new AttackPrepareTrigger(Unit<AttackPrepareTrigger>()),
            "DAMAGE_DEALT" => new DamageDealtTrigger(Unit<DamageDealtTrigger>(), random, Comparator(), false),
            "DAMAGE_DEALT_STACK" => new DamageDealtTrigger(Unit<DamageDealtTrigger>(), random, Comparator(), true),
            "DAMAGED" => new DamageReceivedTrigger(Unit<DamageReceivedTrigger>(), random, Comparator(), false),
            "DAMAGED_STACK" => new DamageReceivedTrigger(Unit<DamageReceivedTrigger>(), random, Comparator(), true),
            "KILL" => new KillTrigger(Unit<KillTrigger>(), random, Validators(',')),
            "UNIT_DIE" => new UnitDieTrigger(field, Validators(',')),
            "UNIT_APPEAR" => new UnitAppearTrigger(field, Validators(',')),
            "STUNNED" => new StatusAddedTrigger(Unit<StatusAddedTrigger>(), random, StatusSkillType.Stun),
            "Impervious" => new StatusAddedTrigger(Unit<StatusAddedTrigger>(), random, StatusSkillType.Impervious),
            "INSTANT" => new InstantTrigger(field),
            "TIMED" => new TimedTrigger(timeline, Cells.Float(parameter), false),
            "REPEAT_TIMED" => new TimedTrigger(timeline, Cells.Float(parameter), true),
            "FULL_MANA" => new FullParamTrigger(timeline, Unit<FullParamTrigger>(), StatType.Mana),
            "MANA_VALUE" => new ParamValueTrigger(timeline, Unit<ParamValueTrigger>(), StatType.Mana, NeededComparator(parameter)),
            "HP_VALUE" => new ParamValueTrigger(timeline, Unit<ParamValueTrigger>(), StatType.Health, NeededComparator(parameter)),
            "SUMMON_LIMIT_TRIGGER" => SummonLimit(),
            "DUMMY" => new DummyTrigger(),
            "PREVIEW_START" => new PreviewStartTrigger(field.SynergyPreview),
            "PREVIEW_STOP" => new PreviewStopTrigger(field.SynergyPreview),
            _ => null,
        };

        // Throws when the owner is not a unit. The type argument only supplies the trigger's name
        // for that message.
        IFieldUnit Unit<T>() => owner.AsOwnerOf<T>();

        // May be null, unlike the result of NeededComparator, so the damage triggers can be built
        // without a comparison.
        IValueComparator? Comparator() => ValueComparatorFabric.CreateComparator(parameter);

        HitResult[] HitResults() => [.. SkillStaticData.Split(parameter, ',').Select(FightUtils.GetHitResultByString)];

        // An empty parameter means no restriction. It is handled apart because splitting it would
        // give one empty keyword instead of an empty list.
        IReadOnlyList<IUnitValidator> Validators(char separator) =>
            parameter.Length == 0 ? [] : _validatorFabric.CreateValidators(parameter.Split(separator), owner);

        // The parameter holds a monster id and a comparison: "12,<3" counts units with id 12 and
        // checks that there are fewer than 3. Both pieces are required.
        SummonLimitTrigger SummonLimit()
        {
            var pieces = parameter.Split(',');
            return new(
                timeline, Unit<SummonLimitTrigger>(), int.Parse(pieces[0], CultureInfo.InvariantCulture), NeededComparator(pieces[1]));
        }
    }

    private static IValueComparator NeededComparator(string text) =>
        ValueComparatorFabric.CreateComparator(text) ?? throw new FormatException("A comparison such as <50% is missing");

    /// <summary>Parses "3" (every third event) or "25%" (a chance of one in four).</summary>
    private static void SetCount(ISkillTrigger trigger, string text, string signature)
    {
        // Only whole numbers parse: "25%" becomes 25 with the percent flag set, while "2.5"
        // throws.
        if (!int.TryParse(text.Replace("%", ""), CultureInfo.InvariantCulture, out var count))
            throw new FormatException($"Failed to parse trigger count for trigger {signature}!");
        trigger.SetRequiredCount(count, text.Contains('%'));
    }
}
