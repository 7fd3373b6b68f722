using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;

namespace Tactorix.Events.Views.Roulette;

/// <summary>A field of the wheel.</summary>
public interface IRouletteLotInfo
{
    string Id { get; }

    /// <summary>The wheel shows the first.</summary>
    IReadOnlyList<IReward> Rewards { get; }

    /// <summary>The wheel's rotation, in degrees, when the field is at the pointer.</summary>
    float Angle { get; }

    bool IsSpecial { get; }
}

/// <inheritdoc cref="IRouletteLotInfo"/>
public sealed record RouletteLotInfo(string Id, IReadOnlyList<IReward> Rewards, bool IsSpecial) : IRouletteLotInfo
{
    public float Angle { get; init; }
}

/// <summary>Puts the fields in order, and gives each its angle.</summary>
public sealed class RouletteLotsBuilder
{
    private readonly SortedDictionary<int, RouletteLotInfo> _sortList = [];
    private float _stepAngle;

    public RouletteLotsBuilder AddLot(string id, IReadOnlyList<IReward> rewards, int order, bool isSpecial)
    {
        _sortList.Add(order, new(id, rewards, isSpecial));
        return this;
    }

    /// <param name="angle">Between two neighbours.</param>
    public RouletteLotsBuilder SetAngleStep(float angle)
    {
        _stepAngle = angle;
        return this;
    }

    public IReadOnlyList<IRouletteLotInfo> Build() => [.. _sortList.Values.Select((lot, i) => lot with { Angle = i * _stepAngle })];
}

/// <summary>A field's place on the wheel.</summary>
public sealed class RouletteLotContainer : SceneNode
{
    // From the blueprint.
    private RewardVisualContainer _rewardContainer = null!;
    private Transform _fxContainerBack = null!;
    private Transform _fxContainerFront = null!;

    public RewardVisualContainer RewardContainer => _rewardContainer;

    /// <summary>Behind the reward.</summary>
    public Transform FxContainerBack => _fxContainerBack;

    public Transform FxContainerFront => _fxContainerFront;

    /// <summary>Keeps the rewards upright while the wheel turns.</summary>
    protected override void OnLateFrame() => _rewardContainer.Transform.Rotation = Quaternion.Identity;
}
