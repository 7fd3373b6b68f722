using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Battle.Simulation.Skills.Filters;
using Tactorix.Battle.Simulation.Skills.Performers;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Skills.Values;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Brings the records of the skill table to life.</summary>
public sealed class SkillFactory
{
    private readonly TriggerFabric _triggerFabric = new();
    private readonly ActionFabric _actionFabric = new();
    private readonly FilterFactory _filterFactory = new();
    private readonly SkillValueFabric _valueFabric = new();
    private readonly PerformModifierFactory _modifierFactory = new();

    /// <summary>One for all: it keeps nothing but texts that it has read before.</summary>
    public static SkillFactory Shared { get; } = new();

    /// <summary>
    /// Builds a skill for an owner. The parent is the element that the skill came from: the owner itself, or who gave
    /// it. Null, and an entry in the log, when a text of the skill is wrong.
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

    /// <summary>The same, but a wrong text throws.</summary>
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
        CreateTrigger(skillData.GetStopTriggerData()); // so that a wrong text shows now and not in the fight
        var filter = _filterFactory.CreateFilter(skillData.GetFilterData(), fieldController, fieldElement, randomProvider, parameters);
        var affectingStats = skillData.GetActions().Select(action => action.AffectingStat).ToList();
        var values = _valueFabric.CreateSkillValues(fieldElement, skillParent, skillValue, affectingStats);
        var isShown = fieldController.GetVisual().IsPersistentInstance;
        var actions = _actionFabric.CreateActionStack(
            skillData.GetActions(), values, fieldController, fieldElement, skillParent, parameters, isShown);
        var modifier = _modifierFactory.CreatePerformModifier(fieldController, parameters, skillData.Modifiers, fieldElement, randomProvider);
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
