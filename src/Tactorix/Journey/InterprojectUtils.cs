/*
 * Declares the campaign's rarities, races and quest types, and maps these, resources and reward
 * types to and from the game's enumerations. Some conversions match by name in a switch, while
 * rarities and races are cast by number, so the values of those enumerations must stay in step on
 * both sides. Input without a counterpart mostly becomes a neutral value, but ToProjectRewardType
 * and ConvertToProjectQuestType throw.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Quests;

namespace Tactorix.Journey;

/// <summary>
/// The casts below rely on the game's rarities, for monsters and equipment alike, being numbered
/// one higher than these.
/// </summary>
public enum AbstractRarity
{
    Common = 0,
    Uncommon = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    Relic = 5,
    Divine = 6,
}

/// <summary>
/// Cast to and from the game's Race with no offset, so each number must mean the same race there.
/// </summary>
public enum AbstractRace
{
    No = 0,
    Empire = 1,
    Drifter = 2,
    Tribe = 3,
    Plant = 4,
    Beast = 5,
    Reptile = 6,
    Gnome = 7,
    Elemental = 8,
    Elf = 9,
    Undead = 10,
    Demon = 11,
    Summon = 12,
}

/// <summary>
/// Converted by name, so the conversion doesn't depend on these numbers.
/// </summary>
public enum AbstractQuestType
{
    No = -1,
    IdleChestClaim = 0,
    FastRewardsClaim = 1,
    KillJourneyBoss = 2,
    KillBossCount = 3,
    PlayJourney = 4,
}

/// <summary>Converts between the game's enumerations and the campaign's.</summary>
public static class InterprojectUtils
{
    /// <summary>
    /// Exp has no counterpart here and gives no, as does anything else not listed.
    /// </summary>
    public static ResourceType ConvertToProjectResource(AbstractResource abstractResource) => abstractResource switch
    {
        AbstractResource.Gold => ResourceType.gold,
        AbstractResource.Gems => ResourceType.gems,
        AbstractResource.Elixir => ResourceType.elixir,
        _ => ResourceType.no,
    };

    public static AbstractResource ConvertToAbstractResource(ResourceType journeyResource) => journeyResource switch
    {
        ResourceType.gold => AbstractResource.Gold,
        ResourceType.gems => AbstractResource.Gems,
        ResourceType.elixir => AbstractResource.Elixir,
        _ => AbstractResource.No,
    };

    /// <summary>Relic and divine monsters count as common; equipment keeps all its rarities.</summary>
    public static AbstractRarity ConvertToAbstractRarity(Rarity journeyRarity) =>
        journeyRarity is >= Rarity.UNCOMMON and <= Rarity.LEGENDARY ? (AbstractRarity)(journeyRarity - 1) : AbstractRarity.Common;

    /// <summary>
    /// Common (0) becomes 1 and Legendary (4) becomes 5, while Relic and Divine give NO. A relic
    /// monster doesn't survive the round trip: it arrives here as Common already.
    /// </summary>
    public static Rarity ConvertToProjectRarity(AbstractRarity abstractRarity) =>
        abstractRarity is >= AbstractRarity.Common and <= AbstractRarity.Legendary ? (Rarity)(abstractRarity + 1) : Rarity.NO;

    /// <summary>
    /// Divine (7 in the game) becomes 6. Values outside the range, including No, count as Common.
    /// </summary>
    public static AbstractRarity ConvertToAbstractEquipRarity(ItemRarity journeyRarity) =>
        journeyRarity is >= ItemRarity.Uncommon and <= ItemRarity.Divine ? (AbstractRarity)(journeyRarity - 1) : AbstractRarity.Common;

    /// <summary>
    /// Accepts 0 to 6, so a value such as 7 gives No.
    /// </summary>
    public static ItemRarity ConvertToProjectEquipRarity(AbstractRarity abstractRarity) =>
        Enum.IsDefined(abstractRarity) ? (ItemRarity)(abstractRarity + 1) : ItemRarity.No;

    /// <summary>
    /// Types not listed collapse into Other, from which the game's type can't be recovered.
    /// </summary>
    public static AbstractRewardType ConvertToAbstractRewardType(RewardType rewardType) => rewardType switch
    {
        RewardType.monster => AbstractRewardType.Monster,
        RewardType.resource => AbstractRewardType.Resource,
        RewardType.chest => AbstractRewardType.Chest,
        RewardType.equip => AbstractRewardType.Equip,
        RewardType.item => AbstractRewardType.Item,
        RewardType.rank => AbstractRewardType.Rank,
        _ => AbstractRewardType.Other,
    };

    /// <summary>
    /// Takes only these four; Chest, Equip and Other throw, so a caller must deal with them
    /// beforehand.
    /// </summary>
    public static RewardType ToProjectRewardType(AbstractRewardType rewardType) => rewardType switch
    {
        AbstractRewardType.Rank => RewardType.rank,
        AbstractRewardType.Resource => RewardType.resource,
        AbstractRewardType.Item => RewardType.item,
        AbstractRewardType.Monster => RewardType.monster,
        _ => throw new ArgumentOutOfRangeException(nameof(rewardType), rewardType, null),
    };

    /// <summary>
    /// Covers Exp, unlike ConvertToProjectResource; resources not listed give an empty ID.
    /// </summary>
    public static string ConvertToProjectRewardId(AbstractResource rewardType) => rewardType switch
    {
        AbstractResource.Gold => "gold",
        AbstractResource.Gems => "gems",
        AbstractResource.Exp => "exp",
        _ => "",
    };

    /// <summary>
    /// The check is made on the campaign's side: a game race numbered 13 would become No.
    /// </summary>
    public static AbstractRace ConvertToModuleRace(Race projectRace) =>
        Enum.IsDefined((AbstractRace)projectRace) ? (AbstractRace)projectRace : AbstractRace.No;

    public static Race ConvertToProjectRace(AbstractRace projectRace) => Enum.IsDefined(projectRace) ? (Race)projectRace : Race.No;

    /// <summary>
    /// No has no counterpart and throws, so callers must filter it out first.
    /// </summary>
    public static QuestType ConvertToProjectQuestType(AbstractQuestType abstractQuestType) => abstractQuestType switch
    {
        AbstractQuestType.IdleChestClaim => QuestType.IdleChestClaim,
        AbstractQuestType.FastRewardsClaim => QuestType.FastRewardsClaim,
        AbstractQuestType.KillJourneyBoss => QuestType.KillJourneyBoss,
        AbstractQuestType.KillBossCount => QuestType.KillBossCount,
        AbstractQuestType.PlayJourney => QuestType.PlayJourney,
        _ => throw new ArgumentException("Unable to find this type of JourneyQuest to cast it into project quest type!"),
    };
}
