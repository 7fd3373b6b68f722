/*
 * Turns the action texts of a skill into runnable actions. CreateActionStack is the entry: it
 * checks the values, fills them up to one per action and calls CreateAction for each text.
 * CreateAction fills in the placeholders, then picks a class by the flags of the data or, failing
 * those, by keyword, with small parsers for stats, monsters and added skills. The fabric stores
 * nothing between calls. Invalid texts throw while the stack is being built, so they surface
 * before any action runs.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Values;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Creates actions from their texts. Throws when a text is invalid.</summary>
public sealed partial class ActionFabric
{
    /// <summary>
    /// Creates the actions of a skill with their values. The owner is the element that has the skill; the parent is the source of its
    /// effects, which differs from the owner only for added skills.
    /// </summary>
    public ActionStack CreateActionStack(
        IReadOnlyList<SkillActionData> skillData,
        List<ISkillValue> values,
        IFieldController controller,
        IFieldElement fieldElement,
        IFieldElement skillParent,
        IReadOnlyDictionary<string, string> parameters,
        bool preloadVisual)
    {
        // Too many values are an error, while too few are filled up below.
        if (values.Count > skillData.Count)
            throw new ArgumentException($"Skills count {skillData.Count} doesn't match value count {values.Count}!");
        // Runs before the padding, so it sees only values that the caller supplied.
        for (var i = 0; i < values.Count; i++)
        {
            if (skillData[i].ActionName == "VAMPIRIC" && !values[i].IsPercent())
                throw new FormatException("VAMPIRIC needs a percentage");
        }
        // ActionStack reads values[i] for each action, so both lists must have the same length.
        // Three actions with one value get two empty ones. The caller's own list grows here, and
        // the stack keeps that same list.
        while (values.Count < skillData.Count)
            values.Add(new EmptySkillValue());
        var actions = new ISkillAction[skillData.Count];
        for (var i = 0; i < actions.Length; i++)
            actions[i] = CreateAction(skillData[i], controller, fieldElement, skillParent, parameters, preloadVisual);
        return new ActionStack(actions, values);
    }

    /// <summary>
    /// Tries the flags in order, and the first that is set decides; keywords are looked up only
    /// when none is.
    /// </summary>
    private static ISkillAction CreateAction(
        SkillActionData data,
        IFieldController controller,
        IFieldElement owner,
        IFieldElement parent,
        IReadOnlyDictionary<string, string> parameters,
        bool preloadVisual)
    {
        // Only the parsers below read the filled text. The flags and the keyword come from the
        // data as it stands, so a placeholder can supply a stat, a monster or a skill but cannot
        // change the kind of action.
        var name = SkillPlaceholders.Fill(data.ActionName, data.RegexMatches, parameters);
        if (data.IsBuffAction)
            return new BuffAction(controller, ParseStat(name, "BUFF_"));
        if (data.IsDeBuffAction)
            return new DebuffAction(controller, ParseStat(name, "DEBUFF_"));
        if (data.IsStealAction)
            return CreateStealAction(name, controller, owner);
        if (data.IsSetActionNotTarget)
            return new SetAction(controller, ParseStat(name, "SET_"));
        if (data.IsAddSkillAction)
            return CreateAddSkillAction(name, controller, parent, preloadVisual);
        if (data.IsSummonAction)
            return CreateSummonAction(name, controller, parent, preloadVisual);
        // The part before the colon selects the case, so "HEX:12" matches "HEX" and 12 is parsed
        // as the monster. The plain actions get the whole text instead: a keyword with anything
        // after a colon matches none of them and throws.
        return data.ActionName.Split(':')[0] switch
        {
            "TRANSFORM" => new TransformAction(controller, ParseMonsterId(name), []),
            "HEX" => new TransformAction(controller, ParseMonsterId(name), [StatType.Health]),
            _ => CreatePlainAction(data.ActionName, controller, owner, parent),
        };
    }

    /// <summary>
    /// Damage and periodic effects are given the parent, so an added skill acts in the name of its
    /// source. Taunt, target setting and leap need the element that really has the skill, and get
    /// the owner. Swapping the two shows only with added skills.
    /// </summary>
    private static ISkillAction CreatePlainAction(string keyword, IFieldController controller, IFieldElement owner, IFieldElement parent) =>
        keyword switch
        {
            "PHYSIC_DAMAGE" => new DamageAction(controller, parent, DamageType.Physical),
            "MAGIC_DAMAGE" => new DamageAction(controller, parent, DamageType.Magic),
            "PURE_DAMAGE" => new DamageAction(controller, parent, DamageType.Pure),
            "HEAL" => new HealAction(controller),
            "VAMPIRIC" => new VampiricAction(controller),
            "MANA_RISE" => new ChangeManaAction(controller, false),
            "MANA_BURN" => new ChangeManaAction(controller, true),
            "SHIELD" => new AddShieldAction(controller),
            "DUMMY" => new DummyAction(),
            "STUN" => new SetStatusAction(controller, StatusSkillType.Stun),
            "RESPITE" => new SetStatusAction(controller, StatusSkillType.Respite),
            "RESPITE_FULL" => new SetStatusAction(controller, StatusSkillType.RespiteFull),
            "INTACT" => new SetStatusAction(controller, StatusSkillType.Intact),
            "INVIS" => new SetStatusAction(controller, StatusSkillType.Invisibility),
            "ROOT" => new SetStatusAction(controller, StatusSkillType.Root),
            "SILENCE" => new SetStatusAction(controller, StatusSkillType.Silence),
            "DISARM" => new SetStatusAction(controller, StatusSkillType.Disarm),
            "IMPERVIOUS" => new SetStatusAction(controller, StatusSkillType.Impervious),
            "UNSTUN" => new UnsetStatusAction(controller, [StatusSkillType.Stun]),
            "CLEANSE" => new CleanseAction(controller),
            "TAUNT" => new TauntAction(controller, owner),
            "SET_TARGET" => new SetTargetAction(controller, owner),
            "PHYSIC_DOT" => new PeriodicAction(controller, parent, PeriodicAction.Type.Physical_DOT),
            "MAGIC_DOT" => new PeriodicAction(controller, parent, PeriodicAction.Type.Magic_DOT),
            "REGEN" => new PeriodicAction(controller, parent, PeriodicAction.Type.Regen),
            "MANA_BURN_OT" => new PeriodicAction(controller, parent, PeriodicAction.Type.ManaBurn_OT),
            "MANA_RISE_OT" => new PeriodicAction(controller, parent, PeriodicAction.Type.ManaRise_OT),
            "PURE_DOT" => new PeriodicAction(controller, parent, PeriodicAction.Type.Pure_DOT),
            "LEAP" => new LeapAction(controller, owner),
            "DESTROY_TOKEN" => new DestroyTokenAction(controller),
            _ => throw new NotSupportedException($"Action {keyword} isn't supported"),
        };

    /// <summary>
    /// Cuts off the prefix by its length without comparing it, so the caller must have established
    /// which kind of action the text is. "BUFF_X" with "BUFF_" looks up "X"; a result of
    /// StatType.No counts as an unknown stat and throws.
    /// </summary>
    private static StatType ParseStat(string name, string prefix)
    {
        var word = name[prefix.Length..];
        var stat = MonsterDataUtils.GetStatByString(word);
        return stat != StatType.No ? stat : throw new NotSupportedException($"Action {name} isn't supported: there is no stat {word}");
    }

    /// <summary>
    /// Takes the piece after the first colon: "TRANSFORM:12" gives 12, and further pieces are
    /// ignored. A text without a colon, or with something other than a whole number there, throws a
    /// FormatException.
    /// </summary>
    private static int ParseMonsterId(string name)
    {
        var pieces = name.Split(':');
        return pieces.Length > 1
            ? int.Parse(pieces[1], CultureInfo.InvariantCulture)
            : throw new FormatException($"Action {name} names no monster");
    }

    /// <summary>Parses "STEAL_HP" or "STEAL_HP_MAX"; the latter can raise the thief's maximum.</summary>
    private static StealAction CreateStealAction(string name, IFieldController controller, IFieldElement owner)
    {
        const string extendMaxValue = "_MAX";
        // The suffix has to go before the stat is looked up: "STEAL_HP_MAX" becomes "STEAL_HP" and
        // then "HP". Otherwise the lookup would receive "HP_MAX".
        var extends = name.EndsWith(extendMaxValue, StringComparison.OrdinalIgnoreCase);
        var stat = ParseStat(extends ? name[..^extendMaxValue.Length] : name, "STEAL_");
        return new(controller, owner, stat, extends);
    }

    /// <summary>
    /// The text before the bracket decides how the skill is added and how long it stays; the skill
    /// itself is looked up now, so that an unknown name fails here and not in the middle of a
    /// fight.
    /// </summary>
    private static AddSkillAction CreateAddSkillAction(string name, IFieldController controller, IFieldElement parent, bool preloadVisual)
    {
        var reference = AddedSkill.ParseAddSkillActionSignature(name);
        var skill = SkillDataHelper.GetSkillByName(reference.Name) ?? throw new ArgumentException($"Can't find skill {reference.Name}");
        // Covers the skills that this one adds in turn, too.
        if (preloadVisual)
            PrepareAnimations(skill);
        return reference.Keyword switch
        {
            "ADD_SKILL" => new AddSkillAction(controller, parent, skill, reference),
            "ADD_SKILL_PERMANENT" => new AddSkillPermanentAction(controller, parent, skill, reference),
            "ADD_SKILL_REPLACE" => new AddSkillReplaceAction(controller, parent, skill, reference),
            _ => throw new NotSupportedException($"Action {reference.Keyword} isn't supported"),
        };
    }

    /// <summary>
    /// The monster takes its grade from the parent. A parent that is not a unit has none, so the
    /// grade is then 1 and no monster data is passed on.
    /// </summary>
    private static SummonAction CreateSummonAction(string name, IFieldController controller, IFieldElement parent, bool preloadVisual)
    {
        var summoner = parent as IFieldUnit;
        // Created once per action and not per activation, which also makes its skills available
        // for preloading below.
        var monster = MonsterDataUtils.CreateInFight(ParseMonsterId(name), summoner?.grade ?? 1, summoner?.GetData()?.MonsterData);
        if (preloadVisual)
        {
            foreach (var skill in monster.GetSkills())
                PrepareAnimations(skill);
        }
        return new(controller, parent, monster);
    }
}
