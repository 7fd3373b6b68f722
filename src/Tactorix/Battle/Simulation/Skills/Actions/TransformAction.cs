using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Transforms the targets into another monster of the same grade and promotion. The ignored stats are not changed.</summary>
internal sealed class TransformAction(IFieldController controller, int monsterId, IReadOnlyList<StatType> ignoreStats)
    : TargetAction(controller)
{
    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect)
    {
        if (effect.Target.GetData() is not { } data)
            return; // a token
        var monster = MonsterDataUtils.CreateInFight(monsterId, effect.Target.grade, data.MonsterData);
        effect.Target.Transform(monster, ignoreStats, effect.Condition);
        ScaledForm.Apply(effect.Target, effect.Value, effect.Condition);
    }
}
