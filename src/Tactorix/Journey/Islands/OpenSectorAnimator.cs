/*
 * Plays the step from a beaten sector to the next as one chain of promises: the swords shrink, the
 * old flag moves away, the map snaps to the new sector, the new flag arrives, and the swords grow
 * again while an effect plays. Each step starts when the promise before it is done, so both
 * sectors change their state while the swords have scale 0. The presenter learns of the new
 * current sector only at the very end.
 */
using System.Numerics;
using Tactorix.Journey.Map.Cells;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Islands;

/// <summary>Times are seconds.</summary>
public sealed class OpenSectorAnimationSettings : SettingsAsset
{
    public float swordSizeOutDuration { get; set; } = 0.4f;
    public Ease swordSizeOutEase { get; set; } = Ease.OutCubic;
    public float swordSizeInDuration { get; set; } = 0.4f;
    public Ease swordSizeInEase { get; set; } = Ease.OutCubic;
    public float effectDuration { get; set; } = 0.4f;
}

/// <summary>Marks the effect that plays on a newly opened sector.</summary>
[DefaultBlueprint("Blueprints/Journey/Islands/SectorOpenEffect")]
public sealed class SectorOpenEffect : SceneNode;

/// <summary>Moves the swords from the sector just won to the next, and turns the two flags.</summary>
public sealed class OpenSectorAnimator(IslandCollectionPresenter sectorPresenter, IslandsMapView mapView)
{
    /// <summary>
    /// Longer than the default effectDuration of 0.4: the chain goes on after 0.4 s, while the
    /// effect plays on and returns to the pool after 2 s.
    /// </summary>
    private const float EffectLife = 2; // seconds

    private OpenSectorAnimationSettings Settings => mapView.SectorAnimationSettings;

    public IPromise Animate(SectorData currentSectorData, SectorData newSectorData)
    {
        var oldFlag = sectorPresenter.GetSector(currentSectorData).AnimatedSectorFlag;
        var newFlag = sectorPresenter.GetSector(newSectorData).AnimatedSectorFlag;
        return ScaleSwords(1, 0, Settings.swordSizeOutDuration, Settings.swordSizeOutEase)
            .Then(() =>
            {
                sectorPresenter.GetSector(currentSectorData).SetState(EFlagState.Beaten);
                return oldFlag.MoveFrom();
            })
            .Then(() =>
            {
                // The swords have scale 0 here, so their jump to the new position can't be seen.
                mapView.SnapToSector(newSectorData.SectorNum);
                mapView.SetActiveSector(newSectorData.SectorNum);
                mapView.SetSwordsPosition(sectorPresenter.GetSectorPosition(newSectorData));
                return newFlag.MoveTo();
            })
            .Then(() =>
            {
                sectorPresenter.GetSector(newSectorData).SetState(EFlagState.Current);
                // Waits for both, so the slower of the two decides when the current sector is
                // updated.
                return Deferred.All(
                    ScaleSwords(0, 1, Settings.swordSizeInDuration, Settings.swordSizeInEase),
                    SpawnEffect(mapView.GetEffectsPlaceholders()[newSectorData.SectorNum]));
            })
            .Done(() => sectorPresenter.UpdateCurrentSector(newSectorData));
    }

    private IPromise ScaleSwords(float from, float to, float time, Ease ease) =>
        Steps.When(done => Tween.Float(() => from, mapView.SetSwordsScale, to, time).SetEase(ease).SetTarget(mapView).OnComplete(done));

    private IPromise SpawnEffect(Transform parent)
    {
        var effect = BlueprintCreator.CreateDefault<SectorOpenEffect>(parent, usePool: true)!;
        // A pooled effect may still carry the transform of its last use.
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Transform.LocalScale = Vector3.One;
        Initializer.WaitForProcedure(EffectLife, () =>
        {
            if (effect != null)
                InstantiateHelper.Push(effect);
        });
        return Steps.When(done => Initializer.WaitForProcedure(Settings.effectDuration, done));
    }
}
