using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Battle.Simulation.Skills.Filters;
using Tactorix.Battle.Simulation.Skills.Performers;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Skills.Values;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Creates battle skills from the records of the skill table.</summary>
public sealed class SkillFactory
{
    private readonly TriggerFabric _triggerFabric = new();
    private readonly ActionFabric _actionFabric = new();
    private readonly FilterFactory _filterFactory = new();
    private readonly SkillValueFabric _valueFabric = new();
    private readonly PerformModifierFactory _modifierFactory = new();

    /// <summary>Shared by all boards; its only state is a cache of parsed texts.</summary>
    public static SkillFactory Shared { get; } = new();

    /// <summary>
    /// Creates a skill for an owner. The parent is the element that the skill comes from: the owner itself, or the element that
    /// added it. Logs an error and returns null when a text of the skill is invalid.
    /// </summary>
    public IBattleSkill? CreateSkill(
        SkillStaticData skillData,
        IFieldController fieldController,
        IBattleTimeline timeline,
        IFieldElement fieldElement,
        IFieldElement skillParent,
        IRandomProvider randomProvider,
        string skillValue,
        IReadOnlyDictionary<string, string> parameters)
    {
        try
        {
            return Build(skillData, fieldController, timeline, fieldElement, skillParent, randomProvider, skillValue, parameters);
        }
        catch (Exception e)
        {
            SkillErrors.Report(skillData.NameId, e);
            return null;
        }
    }

    /// <summary>The same, but throws for an invalid text.</summary>
    public IBattleSkill Build(
        SkillStaticData skillData,
        IFieldController fieldController,
        IBattleTimeline timeline,
        IFieldElement fieldElement,
        IFieldElement skillParent,
        IRandomProvider randomProvider,
        string skillValue,
        IReadOnlyDictionary<string, string> parameters)
    {
        var startTrigger = CreateTrigger(skillData.GetStartTriggerData())
            ?? throw new FormatException("A skill needs a trigger");
        CreateTrigger(skillData.GetStopTriggerData()); // validates its text now and not during the fight
        var filter = _filterFactory.CreateFilter(skillData.GetFilterData(), fieldController, fieldElement, randomProvider, parameters);
        var affectingStats = skillData.GetActions().Select(action => action.AffectingStat).ToList();
        var values = _valueFabric.CreateSkillValues(fieldElement, skillParent, skillValue, affectingStats);
        var isShown = fieldController.GetVisual().IsPersistentInstance;
        var actions = _actionFabric.CreateActionStack(
            skillData.GetActions(), values, fieldController, fieldElement, skillParent, parameters, isShown);
        var modifier = _modifierFactory.CreatePerformModifier(
            fieldController, parameters, skillData.Modifiers, fieldElement, randomProvider);
        var animationData = new ScaledSkillAnimationData(skillData.GetAnimationData(), timeline.GetTimescaleProvider());
        var performer = isShown
            ? new AnimatedSkillPerformer(fieldController, fieldElement, modifier, animationData)
            : new SkillPerformerCore(fieldController, fieldElement, modifier, animationData);
        var intactFilter = _filterFactory.SkillNeedsIntactFilter(skillData.GetFilterData())
            ? _filterFactory.CreateIntactFilter(fieldController, fieldElement)
            : null;
        startTrigger.SetCondition(HasValidTargetCondition.CreateFor(skillData, fieldController.SkillBudget, filter, intactFilter));
        return new BattleSkill(
            skillData.NameId,
            fieldController.SkillBudget,
            startTrigger,
            () => CreateTrigger(skillData.GetStopTriggerData()),
            filter,
            intactFilter,
            actions,
            performer);

        ISkillTrigger? CreateTrigger(SkillTriggerData data) =>
            _triggerFabric.CreateTrigger(data, fieldController, timeline, fieldElement, parameters);
    }
}
