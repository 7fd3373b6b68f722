/*
 * Plays up to three skill animations, for the caster, the flight and the target, with effect names
 * typed into the inputs. LaunchEffects first resets the tracked minimum frame rate, so the display
 * shows the minimum since this launch, and then starts the animations in one call without waiting
 * between them. PrewarmEffect and UnloadAllEffects pass loading and unloading to the effect
 * manager, and DummySkillParameters carries the target unit to the animations.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Ui.Effects.DevTools;

/// <summary>Plays the three effects of a skill between two idle units. The effect names come from input fields.</summary>
public sealed class EffectSceneLauncher : SceneNode
{
    private const float SkillTime = 1.5f;

    // Blueprints fill these by their names.
    [Data] private PerformanceDisplay performanceDisplay = null!;
    [Data] private CanvasInput effectSelfInput = null!, effectFlyInput = null!, effectTargetInput = null!;
    [Data] private EffectSceneUnit castUnit = null!, targetUnit = null!;

    /// <summary>The service that the skill animations also use.</summary>
    private static IEffectManager Effects => Locator.Require<IEffectManager>();

    public void LaunchEffects()
    {
        performanceDisplay.StartNewTrackingFrame();
        // The animations share this promise, and the method returns without waiting for it.
        var working = new Deferred();
        Launch(effectSelfInput, name => new EffectAnimationSelf(name));
        Launch(effectFlyInput, name => new ShotFlyAnimation(name));
        Launch(effectTargetInput, name => new EffectAnimationTarget(name));

        void Launch(CanvasInput input, Func<string, SkillAnimationCore> make)
        {
            // An empty field skips its animation, so one effect can be tried alone. Each animation
            // gets its own parameters object, and the initializer adds the target to the existing
            // units list.
            if (input.Text.Length > 0)
                make(input.Text).Animate(working, castUnit, new DummySkillParameters { units = { targetUnit } }, SkillTime);
        }
    }

    public void PrewarmEffect()
    {
        // The cast is needed because a collection expression has no type of its own to loop over.
        foreach (var input in (CanvasInput[])[effectSelfInput, effectFlyInput, effectTargetInput])
            Effects.LoadEffect(input.Text, 1);
    }

    public void UnloadAllEffects() => Effects.UnloadAllPools();

    /// <summary>Skill parameters that only hold the target.</summary>
    public sealed class DummySkillParameters : ISkillParameters
    {
        public List<IFieldUnit> units { get; } = [];
        public List<IFieldElement> elements { get; } = [];
        public List<BattlePosition> positions { get; } = [];

        public List<IFieldElement> GetFieldElements() => elements;
        public List<IFieldUnit> GetFieldUnits() => units;
        public List<BattlePosition> GetBattlePositions() => positions;
        /// <summary>
        /// The controller is ignored. Callers receive the same list object as from GetFieldUnits,
        /// so a change made through one result shows in the other.
        /// </summary>
        public List<IFieldUnit> GetTargetUnits(IFieldController fieldController) => units;
        public T? GetExtraParameters<T>() where T : class => null;
        public void AttachUnitValidator(IUnitValidator validator) { }
        public ISkillParameters Clone() => new DummySkillParameters();
    }
}
