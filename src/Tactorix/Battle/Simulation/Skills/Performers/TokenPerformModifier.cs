using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Places tokens on the target cells and runs the skill on them. Each token has its own stop trigger.</summary>
internal sealed class TokenPerformModifier(IFieldElement parentElement, IFieldController fieldController) : IPerformModifier
{
    public void HandleSkillPerformed(
        ISkillParameters parameters, Action<ISkillParameters> performAction, Func<ISkillTrigger?> stopTriggerCreator)
    {
        var tokens = new SkillParameters();
        foreach (var cell in FightUtils.GetPositionsFromUnits(parameters, fieldController))
            tokens.Add(fieldController.PlaceToken(cell, parentElement, new StopTrigger(stopTriggerCreator())));
        performAction(tokens);
    }
}
