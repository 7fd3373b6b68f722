/*
 * Joins the table rows of a wheel with the player's saved state, for the screens that show and
 * spin it. Its Lot is created together with the event from the same save, so both see the same
 * state. The fields come from the tables, but what a field gives is read from the save, because
 * the rewards were drawn when the event started.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;

namespace Tactorix.Events.MiniEvents;

/// <summary>A running wheel.</summary>
public sealed class MiniEventRouletteData(
    RouletteConfigData roulette, EventRouletteSaveData saveData, MiniEventRouletteConfigData config,
    IReadOnlyDictionary<int, MiniEventRouletteLotConfigData> lots,
    IReadOnlyDictionary<int, MiniEventRouletteChestsConfigData> chests) : MiniEventData
{
    public EventRouletteSaveData RouletteSaveData => saveData;

    public RouletteConfigData RouletteConfigData => roulette;

    public MiniEventRouletteConfigData MiniEventRouletteConfigData => config;

    /// <summary>Its fields.</summary>
    public IReadOnlyDictionary<int, MiniEventRouletteLotConfigData> RouletteLotsData => lots;

    public IReadOnlyDictionary<int, MiniEventRouletteChestsConfigData> RouletteChestsData => chests;

    /// <summary>Buys one spin. Its <see cref="MiniEventRouletteLotData.GetMultipliedLot"/> buys ten.</summary>
    public MiniEventRouletteLotData Lot { get; } = new(config, roulette, saveData);

    public override MiniEventConfigData MiniEventConfigData => config;

    public override EventSaveData MiniEventSaveData => saveData;

    /// <summary>
    /// A free spin is checked first. Otherwise the player needs at least the price of one spin: at
    /// a price of 10, having 10 is enough and 9 is not.
    /// </summary>
    public override bool ShowPimp => Lot.CheckCanBuyFree()
        || UserResourceModule.instance.GetResourceCount(
            UserResourcesUtil.GetResourceTypeByString(Lot.EssenceType)) >= roulette.EssenceValueX1;

    /// <summary>
    /// A wheel is never used up, unlike a quest event, which is exhausted once its quests are
    /// collected.
    /// </summary>
    public override bool IsExhausted => false;

    /// <summary>What a field gives; nothing for one that the player's wheel doesn't have.</summary>
    public List<IReward> GetLotRewards(string id) =>
        saveData.lots_rewards.GetValueOrDefault(id)?.rewards.ConvertAll(RewardFactory.CreateReward) ?? [];
}
