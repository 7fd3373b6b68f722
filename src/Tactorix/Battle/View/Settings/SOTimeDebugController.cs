namespace Tactorix.Battle.View.Settings;

/// <summary>Durations and easings of the battle's animations. In seconds unless stated otherwise.</summary>
public sealed class SOTimeDebugController : SettingsAsset
{
    public Ease attackChargeEase = Ease.OutCubic;
    public Ease attackPerformEase = Ease.InCubic;
    public Ease backToPlaceEase = Ease.OutCubic;

    /// <summary>Part of an attack's preparation in which the unit moves back, 0 to 1.</summary>
    public float preMovementDuration = 0.2f;

    /// <summary>Distance that an attack moves the unit forwards, per cell to its target.</summary>
    public float meleeDistanceFromTarget = 50;

    /// <summary>Distance that the unit moves back.</summary>
    public float preMovementAmount = 0.5f;

    public float deathDuration = 1;

    /// <summary>Part of an attack's recovery before the unit returns to its place, 0 to 1.</summary>
    public float attackPerformDelay = 0.2f;

    public float rotateTime = 0.25f;
    public Ease rotateEase = Ease.Linear;
    public Ease shootEase = Ease.Linear;
    public Ease monsterMoveEase = Ease.Linear;

    /// <summary>Height of a projectile's arc per unit of distance.</summary>
    public float projectileHeightPerDistanceMultiplier = 1.2f;

    // Speed factors of animations.
    public float idleAnimMultiplier = 1;
    public float movingAnimMultiplier = 1;
    public float movingTransitionMultiplier = 1;
    public float damageAnimMultiplier = 1;
    public float deathAnimMultiplier = 1;
    public float victoryAnimMultiplier = 1;
    public float chestOpenAnimMultiplier = 1.5f;
    public float chestIdleAnimMultiplier = 1.5f;
    public float chestIdleOpenAnimMultiplier = 1.5f;

    public float unitAlphaTime = 0.5f;

    /// <summary>Maximum random delay before an opponent's unit appears or disappears.</summary>
    public float unitAppearDelayUpper = 0.6f;

    public float warlordAlphaTime = 0.5f;

    /// <summary>Pause between two victory animations.</summary>
    public float idleTimeInterval = 1;

    public float spinnerWaitTime = 1;
}
