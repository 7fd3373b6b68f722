using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>The timing of a summon's reveal, in seconds.</summary>
public sealed class SummonDataAnimation
{
    public Dictionary<Rarity, DelayMonsterAnimation> fxDelay { get; set; } = [];
    public float characterDelay { get; set; } = 0.1f;
    public float buttonDelay { get; set; } = 0.2f;
    public float buttonDelayAtHigherRarityUnits { get; set; } = 3;
    public float buttonDelayWithLegendaryOrHigherItems { get; set; } = 2.2f;
    public float openAllDelay { get; set; } = 0.5f;
    public float openAllDelayWithLegendaryItems { get; set; } = 0.8f;
    public float startingTheFirstAnimationsDelay { get; set; } = 0.2f;
    public float showNewWindowDelay { get; set; } = 1;
    public float delayBeforeLegendaryItem { get; set; }
    public float betweenChestsDelay { get; set; } = 0.2f;
    public float beforeStartFxDelay { get; set; } = 0.3f;

    /// <summary>No waits, and a report, for a rarity that has none.</summary>
    public DelayMonsterAnimation TryGetDelayMonsterAnimation(Rarity rarity)
    {
        if (fxDelay.TryGetValue(rarity, out var delays))
            return delays;
        MyUtil.ThrowExceptionOnDevOrLogError($"Cannot get delay from monster animation by rarity: {rarity}");
        return new();
    }
}

/// <summary>The waits around one monster. The quick way has only <see cref="MonsterDelay"/> and <see cref="GoNextMonsterDelay"/>.</summary>
public sealed record DelayMonsterAnimation
{
    public float StartDelay { get; init; }
    public float MiddleDelay { get; init; }
    public float MiddleEndDelay { get; init; }
    public float EndDelay { get; init; }
    public float MonsterDelay { get; init; }
    public float WindowDelay { get; init; }
    public float GoNextMonsterDelay { get; init; }
}
