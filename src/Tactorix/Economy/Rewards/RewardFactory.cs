/*
 * Turns a type, an id and a quantity into a reward object. The overloads convert their arguments
 * step by step until they reach the one that switches on RewardType, where the class is chosen.
 * CreateExistingReward adds a lookup in the data tables, and TryCreateExistingReward turns the
 * expected exceptions into a message. The instance members at the end offer the same static
 * methods through IRewardSource.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Events;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Rewards;

/// <summary>Creates rewards from their descriptions in tables, server responses and saves. An invalid description throws.</summary>
public sealed class RewardFactory : IRewardSource
{
    /// <summary>
    /// Null until SessionSeed is first read, which draws the number and keeps it.
    /// </summary>
    private static int? _sessionSeed;

    /// <summary>From 1 to 99, the same for the life of the process. Random equipment draws its set with it.</summary>
    public static int SessionSeed => _sessionSeed ??= EngineRandom.Int(1, 100);

    /// <summary>
    /// The quantity is text here and may be a range or a preset, while the overloads with an int
    /// make a fixed one.
    /// </summary>
    public static IReward CreateReward(string rewardType, string rewardId, string rewardQty) =>
        CreateReward(rewardType, rewardId, CreateQuantity(rewardQty));

    public static IReward CreateReward(string rewardType, string rewardId, int rewardQty) =>
        CreateReward(rewardType, rewardId, new FixedQuantity(rewardQty));

    public static IReward CreateReward(string rewardType, string rewardId, IRewardQuantity quantity) =>
        CreateReward(RewardUtils.ParseRewardType(rewardType), rewardId, quantity);

    public static IReward CreateReward(RewardType type, string rewardId, int rewardQty) =>
        CreateReward(type, rewardId, new FixedQuantity(rewardQty));

    /// <summary>
    /// The saved quantity becomes a fixed one, and meta is not carried over. A record saved with
    /// its random parameters as id gives a random reward again.
    /// </summary>
    public static IReward CreateReward(RewardSaveData saveData) => CreateReward(saveData.type, saveData.id, saveData.quantity);

    /// <summary>
    /// Goes through the name, because ResourceReward parses its type from the id.
    /// </summary>
    public static IReward CreateReward(ResourceType resource, int quantity) =>
        CreateReward(RewardType.resource, resource.ToString(), quantity);

    /// <summary>For a reward from outside. One that names what the tables don't have throws here instead of when it is given.</summary>
    public static IReward CreateExistingReward(string rewardType, string rewardId, int rewardQty)
    {
        var reward = CreateReward(rewardType, rewardId, rewardQty);
        // A random reward is accepted before the lookup, since its id holds parameters and not a
        // table key. Monsters, items and equipment are looked up; other types count as existing
        // once their constructor has accepted the id.
        var exists = reward.IsRandomReward() || reward.RewardType switch
        {
            RewardType.monster => MonsterDataHelper.HasMonster(reward.MonsterId),
            RewardType.item => ConsumableDataHelper.Consumables.ContainsKey(rewardId),
            RewardType.equip => EquipDataHelper.GetItem(rewardId, strict: false) != null,
            _ => true,
        };
        return exists ? reward : throw new ArgumentException($"There is no {rewardType} {rewardId}");
    }

    /// <summary>Null, with the reason, where <see cref="CreateExistingReward"/> throws.</summary>
    public static IReward? TryCreateExistingReward(string rewardType, string rewardId, int rewardQty, out string? fault)
    {
        try
        {
            // Set before the attempt, so a null fault goes with a returned reward.
            fault = null;
            return CreateExistingReward(rewardType, rewardId, rewardQty);
        }
        catch (Exception unknown) when (unknown is NotImplementedException or ArgumentException or FormatException)
        {
            // Exceptions of other kinds, such as NotSupportedException, pass through to the
            // caller.
            fault = unknown.Message;
            return null;
        }
    }

    /// <summary>Returns the same object.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(reward))]
    public static IReward? CreateReward(IMiniEventReward? reward) => (IReward?)reward;

    /// <summary>
    /// A new reward type needs a case here. Enum members without one, such as vip_time or
    /// pvp_points, throw. Arena and avatar share a class and differ in the customization type they
    /// pass.
    /// </summary>
    public static IReward CreateReward(RewardType type, string rewardId, IRewardQuantity quantity) => type switch
    {
        RewardType.monster => new MonsterReward(rewardId, quantity),
        RewardType.resource => new ResourceReward(rewardId, quantity),
        RewardType.chest => new ChestReward(rewardId, quantity),
        RewardType.equip => new EquipReward(rewardId, quantity, SessionSeed),
        RewardType.item => new ItemReward(rewardId, quantity),
        RewardType.quest_points => new QuestPointReward(rewardId, quantity),
        RewardType.battle_pass => new BattlePassReward(rewardId, quantity),
        RewardType.arena => new CustomizationReward(CustomizationType.Arena, rewardId, quantity),
        RewardType.avatar => new CustomizationReward(CustomizationType.Warlord, rewardId, quantity),
        RewardType.rank => new RankReward(rewardId, quantity),
        RewardType.gemfund => new GemFundReward(rewardId, quantity),
        RewardType.trophy => new TrophyReward(rewardId, quantity),
        RewardType.subscription => new SubscriptionReward(rewardId, quantity),
        RewardType.magic_equip => new MagicEquipReward(rewardId, quantity),
        _ => throw new NotImplementedException(
            $"Reward type {type} is not implemented! rewardId: {rewardId} quantity: {quantity.GetQuantity()}"),
    };

    /// <summary>Reads "5", "2-6" and "preset:1.5".</summary>
    public static IRewardQuantity CreateQuantity(string signature)
    {
        // Tried first, so that "-5" is read as the number minus five and not as a range.
        if (int.TryParse(signature, NumberStyles.Integer, CultureInfo.InvariantCulture, out var quantity))
            return new FixedQuantity(quantity);
        // Comes before the test for a colon, so a signature with both signs is taken as a range.
        // "2-6" ends here and "preset:1.5" goes on to the next step; text with neither sign, such
        // as "abc", throws.
        if (signature.Contains('-'))
            return new RangeQuantity(signature);
        return signature.Contains(':')
            ? new PresetQuantity(signature)
            : throw new NotSupportedException($"Quantity {signature} not supported!");
    }

    /// <summary>
    /// Static methods can't implement an interface's instance members, so these forward to them.
    /// </summary>
    IReward IRewardSource.CreateReward(RewardType type, string rewardId, int rewardQty) => CreateReward(type, rewardId, rewardQty);

    List<IReward> IRewardSource.ParseRewards(string types, string ids, string qtys) => RewardUtils.ParseRewards(types, ids, qtys);

    /// <summary>
    /// A null list becomes an empty one, so callers can loop over the result without a check.
    /// </summary>
    List<IReward> IRewardSource.OpenChest(IReward reward) => RewardUtils.GetChestRewardsList(reward) ?? [];

    IRewardContainer IRewardSource.CreateRewardContainer(RewardConfigData table, string type, int index) =>
        RewardContainerFabric.CreateRewardContainer(table, type, index);
}
