namespace Tactorix.Battle.View.Settings;

/// <summary>How long the battle's movements take and how they go. Seconds unless stated.</summary>
public sealed class SOTimeDebugController : SettingsAsset
{
    public Ease attackChargeEase = Ease.OutCubic;
    public Ease attackPerformEase = Ease.InCubic;
    public Ease backToPlaceEase = Ease.OutCubic;

    /// <summary>The share of an attack's preparation in which the unit draws back.</summary>
    public float preMovementDuration = 0.2f;

    /// <summary>How far a blow carries the unit for each cell to its target.</summary>
    public float meleeDistanceFromTarget = 50;

    /// <summary>How far the unit draws back.</summary>
    public float preMovementAmount = 0.5f;

    public float deathDuration = 1;

    /// <summary>The share of an attack's recovery before the unit goes back to its place.</summary>
    public float attackPerformDelay = 0.2f;

    public float rotateTime = 0.25f;
    public Ease rotateEase = Ease.Linear;
    public Ease shootEase = Ease.Linear;
    public Ease monsterMoveEase = Ease.Linear;

    /// <summary>The height of a projectile's arc for each unit of its way.</summary>
    public float projectileHeightPerDistanceMultiplier = 1.2f;

    // Speeds of animations: 2 is twice as fast.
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

    /// <summary>Units of the opponent come and go within so many seconds.</summary>
    public float unitAppearDelayUpper = 0.6f;

    public float warlordAlphaTime = 0.5f;

    /// <summary>The pause between two cheers.</summary>
    public float idleTimeInterval = 1;

    public float spinnerWaitTime = 1;
}
