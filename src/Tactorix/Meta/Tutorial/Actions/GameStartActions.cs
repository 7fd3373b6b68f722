using System.Globalization;
using Tactorix.Config.Unlocks;
using Tactorix.Journey;
using Tactorix.Journey.Services;
using Tactorix.Player;
using Tactorix.Startup;

namespace Tactorix.Meta.Tutorial.Actions;

// What a player sees first after loading. The start-game resolver runs these steps when everything is loaded, so their lesson's
// step has to last until then.

/// <summary>Puts something before the hub.</summary>
public abstract class GameStartAction(TutorialActionType type, ResolverSteps step, IStartGameResolver resolver) : TutorialAction(type)
{
    public override void Execute() => resolver.AddStartStep(step);

    /// <summary>Also takes back what other actions have put there.</summary>
    public override void Dispose() => resolver.ResetSteps();
}

public sealed class ShowIntroVideoAction(IStartGameResolver resolver)
    : GameStartAction(TutorialActionType.ShowIntroVideo, ResolverSteps.ShowIntroVideo, resolver);

public sealed class StartGameFromFightAction(IStartGameResolver resolver)
    : GameStartAction(TutorialActionType.StartGameFromFight, ResolverSteps.StartBattle, resolver);

/// <summary>Begins with a level of a puzzle.</summary>
public sealed class StartGameFromCreativeAction(string attributes, IStartGameResolver resolver)
    : TutorialAction<StartGameFromCreativeAction.Attributes>(TutorialActionType.StartGameFromCreative, attributes)
{
    public sealed class Attributes
    {
        public string? AssetName { get; set; }
        public string? Level { get; set; }

        /// <summary>The chest that it gives.</summary>
        public string? RewardId { get; set; }
    }

    public override void Execute()
    {
        if (Data is not { AssetName: { Length: > 0 } puzzle, Level: { Length: > 0 } level })
            return;
        resolver.SetCreativeLevel(puzzle, level, Data.RewardId ?? ""); // which loads it, too
        resolver.AddStartStep(ResolverSteps.StartCreative);
    }

    public override void Dispose() => resolver.ResetSteps();
}

/// <summary>Begins with the newcomer's next match or puzzle.</summary>
public sealed class StartGameFromNewbieFlowAction(string attributes, IStartGameResolver resolver)
    : TutorialAction<StartGameFromNewbieFlowAction.Attributes>(TutorialActionType.StartGameFromNewbieFlow, attributes)
{
    public sealed class Attributes
    {
        /// <summary>
        /// The only step to start with, from 1; null for any. Checking it needs modules that don't exist yet when the
        /// game's start asks for it.
        /// </summary>
        public string? StepId { get; set; }
    }

    public override void Execute()
    {
        if (GivenData?.StepId is not { } step || IsCurrent(step))
            resolver.AddStartStep(ResolverSteps.StartNewbieFlowStep);
    }

    public override void Dispose() => resolver.ResetSteps();

    private static bool IsCurrent(string step) =>
        int.TryParse(step, CultureInfo.InvariantCulture, out var number)
        && Locator.GetService<INewbieFlowModule>()?.GetCurrentNewbieFlowStep() == number - 1;
}

/// <summary>Leads into the campaign's current fight, and opens the campaign for it.</summary>
public sealed class StartGameFromPVEFightAction() : TutorialAction(TutorialActionType.StartGameFromPVEFight)
{
    public override void Execute()
    {
        var features = PveActivityServerDataController.instance;
        if (!features.FeatureIsUnlocked(nameof(FeatureUnlockData.FeatureType.journey)))
            features.UnlockFeature(FeatureUnlockData.FeatureType.journey);
        Locator.Require<IJourneyModule>().StartFight();
    }
}

/// <summary>Puts one level in place of all puzzles of the campaign.</summary>
public sealed class OverrideCreativeLevelAction(string attributes)
    : TutorialAction<OverrideCreativeLevelAction.Attributes>(TutorialActionType.OverrideCreativeLevel, attributes)
{
    public sealed class Attributes
    {
        /// <summary>As the campaign's cells write it: "creative_seating_3".</summary>
        public string? Level { get; set; }
    }

    public override void Execute() => ExternalWindowService.OverrideCreativeId(Data.Level);

    public override void Dispose() => ExternalWindowService.OverrideCreativeId(null);
}
