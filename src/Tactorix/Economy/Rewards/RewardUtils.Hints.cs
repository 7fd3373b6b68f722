using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Economy.Rewards;

// How a reward explains itself when it is touched. A description key replaces the usual text, never the title.
public static partial class RewardUtils
{
    private static readonly TextCache<(bool IsTimes, int Count)> QuantityTexts =
        new(key => string.Create(CultureInfo.InvariantCulture, $"{(key.IsTimes ? "x" : "")}{key.Count}"));

    /// <summary>How a canvas cell shows its reward.</summary>
    [Flags]
    public enum VisualOptions
    {
        None = 0,
        HideMonsterPromote = 1,

        /// <summary>A random reward is shown by its rarity only.</summary>
        UseRandomView = 2,

        /// <summary>A monster that the player owns is shown as the player's own.</summary>
        GetMonsterFromCollection = 4,

        /// <summary>The cell has a tooltip and handles clicks.</summary>
        ShowInfo = 8,

        /// <summary>Monsters and equipment are shown by rarity only, random or not.</summary>
        ForceRandomView = 16,

        /// <summary>No mark on a new monster.</summary>
        DisablePimps = 32,

        /// <summary>No quantity, and no stars on equipment.</summary>
        OnlyRarity = 64,

        /// <summary>A monster shows its grade.</summary>
        UseStars = 128,
    }

    /// <summary>The canvas tooltip of a reward; null for those that open a window instead, or have nothing to say.</summary>
    public static HintTitleTextModel? InitHint(IReward reward, bool isRandomView, string? hintDescriptionKey = null) =>
        reward.RewardType switch
        {
            RewardType.monster => InitMonsterHint(reward, isRandomView),
            RewardType.resource => InitResourceHint(reward.ResourceType),
            RewardType.equip => InitEquipHint(reward, isRandomView),
            RewardType.item => InitItemHint(reward.GetID()),
            RewardType.quest_points => InitQuestPointsHint(hintDescriptionKey),
            RewardType.battle_pass => InitBattlePassPointsHint(reward.GetID(), hintDescriptionKey),
            RewardType.rank => InitRankHint(),
            _ => null,
        };

    /// <summary>Whether <see cref="InitHint"/> has a tooltip for it, without building one.</summary>
    internal static bool HasHint(IReward reward, bool isRandomView) => reward.RewardType switch
    {
        RewardType.monster or RewardType.equip => isRandomView,
        RewardType.resource or RewardType.item or RewardType.quest_points or RewardType.battle_pass or RewardType.rank => true,
        _ => false,
    };

    public static HintTitleTextModel? InitMonsterHint(IReward reward, bool isRandomView) =>
        isRandomView ? RarityHint("monster", reward.Rarity) : null;

    public static HintTitleTextModel? InitEquipHint(IReward reward, bool isRandomView) =>
        isRandomView ? RarityHint("equip", reward.ItemRarity) : null;

    public static HintTitleTextModel InitResourceHint(ResourceType resourceType)
    {
        var wallet = UserResourceModule.instance;
        // A canvas would show the icon's tag.
        var amount = UserResourcesUtil.GetResourceStringNoIcon(resourceType, wallet.GetResourceCount(resourceType), full: true);
        var text = Localization.Localize($"#resource_hint_descr_{resourceType}").Replace("%val%", amount);
        if (text.Contains("%max%"))
        {
            text = text.Replace(
                "%max%", UserResourcesUtil.GetResourceString(resourceType, wallet.GetMaxResourceCount(resourceType), full: false));
            text = MiniEventUtils.GetSpriteForCnvs(MiniEventUtils.ConvertColorStringFromWdgtToCnvs(text));
        }
        return new(Localization.Localize($"#resource_hint_title_{resourceType}"), text);
    }

    /// <summary>Throws for an id that is no consumable's.</summary>
    public static HintTitleTextModel InitItemHint(string rewardID) => ItemHint(ConsumableDataHelper.Consumables[rewardID]);

    public static HintTitleTextModel InitBattlePassPointsHint(string rewardID, string? hintDescriptionKey) =>
        Hint("#battle_pass_reward_title", hintDescriptionKey ?? "#battle_pass_reward_descr");

    public static HintTitleTextModel InitQuestPointsHint(string? hintDescriptionKey) =>
        Hint("#hint_quest_points_title", hintDescriptionKey ?? "#hint_quest_points_descr");

    public static HintTitleTextModel InitArenaHint(string? hintDescriptionKey) =>
        Hint("#hint_quest_arena_title", hintDescriptionKey ?? "#hint_quest_arena_descr");

    public static HintTitleTextModel InitAvatarHint(string? hintDescriptionKey) =>
        Hint("#hint_quest_avatar_title", hintDescriptionKey ?? "#hint_quest_avatar_descr");

    public static HintTitleTextModel InitRankHint() => Hint("#rank_reward_title", "#rank_reward_descr");

    /// <summary>Opens the reward's tooltip over the touched card, or its window.</summary>
    /// <param name="monsterDataGetter">Asked for the monster to show when the player doesn't own it.</param>
    public static void ShowHint(
        IReward reward, SceneItem sceneItem, bool isRandomView, VisualOptions options,
        Func<MonsterData?> monsterDataGetter, string? hintDescriptionKey = null)
    {
        switch (reward.RewardType)
        {
            case RewardType.monster:
                ShowMonsterInfo(reward, sceneItem, isRandomView, options, monsterDataGetter);
                break;
            case RewardType.resource:
                HintUtil.ShowResourceHint(sceneItem, reward.ResourceType);
                break;
            case RewardType.equip:
                ShowEquipInfo(isRandomView, reward, sceneItem);
                break;
            default:
                ShowText(sceneItem, TextOf(reward, hintDescriptionKey));
                break;
        }
    }

    public static void ShowMonsterInfo(
        IReward reward, SceneItem sceneItem, bool isRandomView, VisualOptions options, Func<MonsterData?> monsterDataGetter)
    {
        var window = Locator.GetService<IMonsterInfoWindowController>();
        if (isRandomView)
            ShowText(sceneItem, InitMonsterHint(reward, isRandomView));
        else if (UserArmyModule.instance.GetMonster(reward.MonsterId) is { } owned)
            window?.ShowWindow(owned, MonsterInfoState.Promote);
        else if (monsterDataGetter() is { } monster)
            window?.ShowWindow(monster, options.HasFlag(VisualOptions.GetMonsterFromCollection)
                ? MonsterInfoState.NotAvailableToPromote
                : MonsterInfoState.Promote);
    }

    public static void ShowEquipInfo(bool IsRandomView, IReward reward, SceneItem sceneItem)
    {
        if (IsRandomView)
            ShowText(sceneItem, InitEquipHint(reward, IsRandomView));
        else
            ShowEquipHint(EquipDataHelper.GetItem(reward.GetID(), strict: false));
    }

    internal static void ShowEquipHint(IEquipDataProvider? item)
    {
        if (!EquipHint.IsActive && !EquipHint.Locked)
            EquipHint.ShowHint(item, default);
    }

    /// <summary>Opens the customization at an arena or avatar reward.</summary>
    internal static void ShowCustomization(IReward reward, IReadOnlyList<string>? warlordsToKeep = null) =>
        Locator.GetService<ICustomizationWindow>()?.ShowCustomization(
            reward.RewardType == RewardType.arena ? CustomizationTabType.Field : CustomizationTabType.Warlord,
            null, warlordsToKeep, reward.GetID());

    /// <summary>Whether the options have this reward shown by its rarity only.</summary>
    internal static bool HidesIdentity(this VisualOptions options, IReward reward) =>
        (options & VisualOptions.ForceRandomView) != 0 || ((options & VisualOptions.UseRandomView) != 0 && reward.IsRandomReward());

    /// <summary>The player's own monster, if the options ask for it and the player has it.</summary>
    internal static MonsterData? OwnedMonster(this VisualOptions options, IReward reward) =>
        (options & (VisualOptions.GetMonsterFromCollection | VisualOptions.ForceRandomView)) == VisualOptions.GetMonsterFromCollection
            ? UserArmyModule.instance.GetMonster(reward.MonsterId)
            : null;

    /// <summary>The number on a reward's card.</summary>
    internal static string QuantityText(IReward reward) => QuantityTexts[(reward.RewardType == RewardType.equip, reward.Quantity)];

    internal static bool IsCounted(IReward reward) =>
        reward.RewardType is not (RewardType.arena or RewardType.avatar) && reward.Quantity > 1;

    private static HintTitleTextModel? TextOf(IReward reward, string? descriptionKey) => reward.RewardType switch
    {
        RewardType.item when ConsumableDataHelper.GetConsumable(reward.GetID()) is { } item => ItemHint(item),
        RewardType.quest_points => InitQuestPointsHint(descriptionKey),
        RewardType.battle_pass when reward is BattlePassReward { Type: BattlePassReward.RewardTypes.points } =>
            InitBattlePassPointsHint(reward.GetID(), descriptionKey),
        RewardType.arena => Hint("#hint_reward_arena_title", descriptionKey ?? "#hint_reward_arena_descr"),
        RewardType.avatar => Hint("#hint_reward_avatar_title", descriptionKey ?? "#hint_reward_avatar_descr"),
        RewardType.rank => InitRankHint(),
        _ => null,
    };

    private static void ShowText(SceneItem origin, HintTitleTextModel? hint)
    {
        if (hint != null)
            HintUtil.ShowRewardItemHint(origin, hint.title, hint.text);
    }

    private static HintTitleTextModel RarityHint(string kind, Enum rarity)
    {
        var key = $"#hint_reward_{kind}_{rarity.ToString().ToLowerInvariant()}";
        return Hint(key + "_title", key + "_descr");
    }

    private static HintTitleTextModel ItemHint(ConsumableData item) => new(item.GetTitle(), item.GetMessage());

    private static HintTitleTextModel Hint(string titleKey, string textKey) =>
        new(Localization.Localize(titleKey), Localization.Localize(textKey));
}
