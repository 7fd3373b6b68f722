/*
 * Requests asset bundles in the gaps between phases: the monsters on offer in the shop when a
 * battle has ended, and the opponent's units, warlord sounds and synergy skill animations when one
 * is about to start. The names all end in Preload, which drops empty ones. The constructor
 * subscribes to the turn controller, which keeps calling this object until Dispose.
 */
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>Preloads the assets of the next phase of a match.</summary>
public sealed class FightAssetPreloader : IDisposable
{
    /// <summary>
    /// Looked up once, at creation. Without a manager the phases are still handled, but Preload
    /// does nothing.
    /// </summary>
    private readonly IBundleManager? _bundleManager = Locator.GetService<IBundleManager>();
    private readonly ITurnController _turnController;
    private readonly IBattleShopController _shopController;

    public FightAssetPreloader(ITurnController turnController, IBattleShopController shopController)
    {
        _turnController = turnController;
        _shopController = shopController;
        _turnController.OnPhaseStarted += OnPhaseChanged;
    }

    public void Dispose() => _turnController.OnPhaseStarted -= OnPhaseChanged;

    private void OnPhaseChanged(ITurnPhase phase)
    {
        if (phase.PhaseType == PhaseType.BattleEndGap && phase.GetPlayerController() is { } player)
            PreloadShopMonsters(player);
        else if (phase.PhaseType == PhaseType.BattleStartGap && phase.GetOpponentController() is { } opponent)
            PreloadBattleOpponent(opponent.GetParticipant());
    }

    private void PreloadShopMonsters(IParticipantController player)
    {
        foreach (var offer in _shopController.GetAvailableMonsters(player))
        {
            if (offer != null)
                Preload(offer.Monster.GetAnimationInfo().GetAnimationName());
        }
    }

    private void PreloadBattleOpponent(IParticipant opponent)
    {
        var army = opponent.GetArmy().Values.ToList();
        foreach (var unit in army)
            Preload(unit.GetAnimationInfo().GetAnimationName());
        var warlord = opponent.GetInfo()?.GetWarlordStaticData();
        Preload(warlord?.GetGreetSound());
        Preload(warlord?.GetVictorySound());
        Preload(warlord?.GetFarewellSound());
        // Units and sounds are requested before this exit, so an opponent without a warlord or
        // synergies still gets its army preloaded.
        if (opponent.SynergiesProvider is not { } synergies || warlord == null)
            return;
        foreach (var active in synergies.GetSynergiesExportData(army, warlord))
        {
            // The level is tested first, so no skill data is requested for level 0. An unknown
            // skill, or one without animation data, is skipped.
            if (active.ActiveLevel > 0 // 0 for a locked synergy
                && SkillDataHelper.GetSkillByName(
                    active.synergy.GetSkillDataForLevel(active.ActiveLevel).skillName)?.GetAnimationData() is { } looks)
                PreloadLooks(looks);
        }
    }

    private void PreloadLooks(ISkillAnimationData looks)
    {
        foreach (var animation in looks.GetPerformAnimations().Concat(looks.GetActivationAnimations()).Concat(looks.GetCastAnimations()))
        {
            if (animation.Length > 0)
                Preload(AnimationFactory.GetStrippedAnimationName(animation));
        }
    }

    /// <summary>
    /// Accepts null so that callers can pass the sounds of a missing warlord unchecked.
    /// </summary>
    private void Preload(string? package)
    {
        if (!string.IsNullOrEmpty(package))
            _bundleManager?.PreloadBundle(package);
    }
}
