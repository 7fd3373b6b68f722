using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Meta.Heroes;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>Base of the cards of arenas and warlords. A reward that doesn't fit is logged and leaves the card as it was.</summary>
public abstract class CustomizationCard<TData> : LegendaryCard, IRewardPicture, IPooledCard
    where TData : class, ICustomizationItem
{
    protected abstract RewardType ShownType { get; }

    public void Initialize(IReward reward, string blueprint) => Init(reward);

    public void Init(IReward reward)
    {
        if (reward.RewardType != ShownType)
        {
            Log.Error("Invalid reward type!");
            return;
        }
        if (Find(reward.GetID()) is not { } data)
        {
            Log.Error("Data is NULL for " + reward.GetID());
            return;
        }
        Show(data, data.Rarity.ToString().ToLowerInvariant());
        SetLegendary(data.Rarity == Rarity.LEGENDARY);
    }

    void IPooledCard.Dispose() => PushEffects();

    protected abstract TData? Find(string id);

    /// <param name="rarity">As the names of colour presets write it.</param>
    protected abstract void Show(TData data, string rarity);
}
