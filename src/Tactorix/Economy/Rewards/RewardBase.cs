using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Meta.Equipment;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>What all rewards have in common. Random ones decide late: when somebody asks, or when they are given.</summary>
/// <param name="rewardId">What it gives, or by which rules that is chosen.</param>
public abstract class RewardBase(string rewardId, IRewardQuantity quantity) : IReward
{
    private IRewardQuantity _quantity = quantity;
    private List<string>? _metaInfo;

    public abstract RewardType RewardType { get; }

    public int Quantity => _quantity.GetQuantity();

    public virtual int MonsterId => -1;
    public virtual ResourceType ResourceType => ResourceType.no;
    public virtual Rarity Rarity => Rarity.NO;
    public virtual ItemRarity ItemRarity => ItemRarity.No;

    protected string RewardId { get; } = rewardId;

    protected static IProfileHandler Profile =>
        Locator.GetService<IProfileHandler>() ?? throw new InvalidOperationException("There is no profile to give a reward to");

    public virtual string GetSprite() => "";

    public virtual string GetID() => RewardId;

    public virtual bool IsRandomReward() => false;

    public abstract void ApplyReward(ProfileUpdateData action);

    public IReward Clone()
    {
        var clone = (RewardBase)MemberwiseClone();
        clone._quantity = _quantity.Clone();
        clone._metaInfo = _metaInfo?.ToList();
        clone.OnCloned();
        return clone;
    }

    public void Randomize()
    {
        _quantity.Randomize();
        RandomizeReward();
    }

    public RewardSaveData GetSaveData() => new() { type = RewardType, id = GetID(), quantity = Quantity, meta = GetMetaInfo() };

    public bool IsSameSignature(IReward other) => other is RewardBase reward && reward.RewardType == RewardType && reward.RewardId == RewardId;

    public void SetQuantity(IRewardQuantity newQuantity)
    {
        _quantity = newQuantity;
        _quantity.Randomize();
    }

    public void MergeReward(IReward reward)
    {
        if (reward.RewardType != RewardType || reward.GetID() != GetID())
            throw new ArgumentException("Can't merge rewards with different contents!", nameof(reward));
        if (reward.GetSaveData().meta is { Count: > 0 } meta)
            _metaInfo = [.. GetMetaInfo() ?? [], .. meta];
        SetQuantity(new FixedQuantity(Quantity + reward.Quantity));
    }

    /// <summary>Chooses what a random reward gives.</summary>
    protected virtual void RandomizeReward() { }

    /// <summary>Lets go of what the copy must not share.</summary>
    protected virtual void OnCloned() { }

    /// <summary>The rules by which chance has chosen; null where it had no part.</summary>
    protected List<string>? GetMetaInfo() =>
        _metaInfo ??= IsRandomReward() ? [$"{RewardId};qty:{_quantity.GetMetaInfoString()}"] : null;
}
