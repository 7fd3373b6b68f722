using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Journey;
using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Rewards;

/// <summary>What all rewards have in common. Random ones are resolved late: when first asked what they give, or when applied.</summary>
public abstract class RewardBase : IReward
{
    private IRewardQuantity _rewardQuantity;
    private List<string>? _metaInfo;
    private (int Quantity, string Text)? _written;

    /// <param name="rewardId">What it gives, or the parameters by which that is chosen.</param>
    protected RewardBase(string rewardId, IRewardQuantity quantity)
    {
        idStr = rewardId;
        _rewardQuantity = quantity;
        quantity.Randomize();
    }

    public abstract RewardType RewardType { get; }

    public int Quantity => _rewardQuantity.GetQuantity();

    public virtual ResourceType ResourceType => ResourceType.no;
    public virtual int MonsterId => -1;
    public virtual int ItemSlot => -1;
    public virtual ItemRarity ItemRarity => ItemRarity.No;
    public virtual int ItemInnerId => -1;
    public virtual Rarity Rarity => Rarity.NO;

    public string typeStr => RewardType.ToString();
    public string idStr { get; }
    public string qtyStr
    {
        get
        {
            var now = Quantity;
            if (_written is not { } written || written.Quantity != now) // kept, for lists that fill their cards while they scroll
                _written = written = (now, now.ToString(CultureInfo.InvariantCulture));
            return written.Text;
        }
    }

    public int RewardCount => Quantity;
    public AbstractRewardType RewardAbstractType => InterprojectUtils.ConvertToAbstractRewardType(RewardType);
    public AbstractResource AbstractResource => InterprojectUtils.ConvertToAbstractResource(ResourceType);

    /// <summary>What it is promised for; null where it is rolled as ever.</summary>
    protected string? Occasion { get; private set; }

    protected static IProfileHandler Profile => Required<IProfileHandler>();

    public virtual string GetIcon() => "";

    public virtual string GetSprite() => "";

    public virtual Color GetRewardColor() => Color.White;

    public virtual Color GetRewardParticlesColor() => GetRewardColor();

    public string GetName() => "placeholder_name";

    public string GetDescription() => "placeholder_description";

    public virtual string GetID() => idStr;

    public virtual bool IsRandomReward() => false;

    public abstract void ApplyReward(ProfileUpdateData updateData);

    public virtual IReward Clone()
    {
        var clone = (RewardBase)MemberwiseClone();
        clone._rewardQuantity = _rewardQuantity.Clone();
        clone._metaInfo = _metaInfo?.ToList();
        return clone;
    }

    public void Randomize()
    {
        _rewardQuantity.Randomize();
        RandomizeReward();
    }

    public virtual IReward PromisedFor(string occasion)
    {
        Occasion = occasion;
        return this;
    }

    public RewardSaveData GetSaveData(bool useRandom = false) =>
        new(RewardType, useRandom ? idStr : GetID(), Quantity) { meta = GetMetaInfo() };

    public bool IsSameSignature(IReward? other) => other is RewardBase reward && reward.RewardType == RewardType && reward.idStr == idStr;

    public void SetQuantity(IRewardQuantity newQuantity)
    {
        _rewardQuantity = newQuantity;
        newQuantity.Randomize();
    }

    public void AddQuantity(IRewardInfo rewardInfo) => SetQuantity(new FixedQuantity(Quantity + rewardInfo.RewardCount));

    public virtual void MergeReward(IReward reward)
    {
        if (reward.GetID() != GetID() || reward.RewardType != RewardType)
            throw new ArgumentException("Can't merge rewards with different contents!");
        var own = GetMetaInfo(); // while the quantity is still the configured one
        if ((reward as RewardBase)?.GetMetaInfo() is { Count: > 0 } other)
            _metaInfo = [.. own ?? [], .. other];
        AddQuantity(reward);
    }

    public void ApplyRandomizedID(string id)
    {
        if (IsRandomReward())
            ApplyID(id);
    }

    /// <summary>The service that a reward is handed to.</summary>
    protected static T Required<T>()
        where T : class => Locator.GetService<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name} for a reward");

    protected static Color ColorOf(Rarity rarity) => RarityColorsController.Instance.Live()?.GetMonsterColor(rarity) ?? Color.White;

    protected static Color ColorOf(ItemRarity rarity) => RarityColorsController.Instance.Live()?.GetItemColor(rarity) ?? Color.White;

    /// <summary>Chooses what a random reward gives.</summary>
    protected virtual void RandomizeReward() { }

    /// <summary>Chooses what a random reward gives, preferring this id.</summary>
    protected virtual void ApplyID(string id) { }

    /// <summary>One of the candidates; always the same for a promised reward, as far as they stay the same.</summary>
    /// <param name="id">Tells them apart.</param>
    /// <param name="weight">Null where all are equally likely.</param>
    protected T? Draw<T>(IReadOnlyList<T> candidates, Func<T, string> id, Func<T, float>? weight = null) =>
        Occasion != null ? PromisedDraw.Choose(candidates, $"{Occasion} {idStr}", id, weight)
        : weight != null ? candidates.GetRandomByWeight(weight)
        : candidates.GetRandom();

    /// <summary>The parameters by which chance has chosen; null where it had no part.</summary>
    protected List<string>? GetMetaInfo() => _metaInfo ??= IsRandomReward() ? [$"{idStr};qty:{_rewardQuantity.GetMetaInfoString()}"] : null;
}
