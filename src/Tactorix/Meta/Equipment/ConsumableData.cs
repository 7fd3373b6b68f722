using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

public enum ConsumableType
{
    Default = 0,
    Reward = 1,
    Essence = 2,
    NoType = 3,
}

/// <summary>Something that a player can hold many of: a row of the table "Items".</summary>
public sealed class ConsumableData : IConsumablePictures
{
    private readonly Func<List<IReward>> _rollRewards = () => [];

    internal ConsumableData(ConsumableConfigData table, int i)
    {
        ID = table.id[i];
        type = GetConsumableTypeByString(table.type[i]);
        rarity = EquipDataHelper.GetItemRaritybyString(table.rarity[i]);
        spriteName = table.sprite_name[i];
        backgroundSpriteName = table.background_sprite[i];
        colorPresetName = table.color_preset[i];
        gemCost = MyUtil.SafeParseInt(table.gem_cost[i], -1);
        required_count = MyUtil.SafeParseInt(table.required_count[i], 1);
        unlocks = UnlockDataUtils.ParseItemUnlocks(table.unlock_type[i], table.unlock_value[i]);
        if (type == ConsumableType.Reward && Locator.GetService<IRewardSource>() is { } source)
        {
            var (types, ids, quantities) = (table.value_1[i], table.value_2[i], table.value_3[i]);
            if (types.Split(',').Length != ids.Split(',').Length || types.Split(',').Length != quantities.Split(',').Length)
                throw new FormatException("Reward values arrays have different sizes!");
            _rollRewards = () => source.ParseRewards(types, ids, quantities);
        }
        rewards = _rollRewards();
    }

    public string ID { get; }
    public ConsumableType type { get; }
    public ItemRarity rarity { get; }
    public string spriteName { get; }
    public string backgroundSpriteName { get; }
    public string colorPresetName { get; }

    /// <summary>What one costs when the player lacks some; see <see cref="CanExchange"/>.</summary>
    public int gemCost { get; }

    /// <summary>How many one use takes.</summary>
    public int required_count { get; }

    public IReadOnlyList<IUnlockData> unlocks { get; }

    /// <summary>What is in a pack.</summary>
    public IReadOnlyList<IReward> rewards { get; }

    public bool CanExchange => gemCost != -1;

    public bool Unlocked => UnlockDataUtils.Unlocked(unlocks);

    /// <summary>Whether it is a pack that can be opened.</summary>
    public bool Usable => type == ConsumableType.Reward;

    /// <summary>Reads "", "reward" and "essence".</summary>
    public static ConsumableType GetConsumableTypeByString(string text) => text switch
    {
        "" => ConsumableType.Default,
        "reward" => ConsumableType.Reward,
        "essence" => ConsumableType.Essence,
        _ => throw new ArgumentOutOfRangeException(nameof(text), "Cant parse consumable type " + text),
    };

    /// <summary>
    /// Opens a pack and shows what was in it; does nothing for other types. Throws, with nothing changed, when the player has too few.
    /// </summary>
    public void UseConsumable()
    {
        if (!Usable)
            return;
        var owned = ItemModule.instance.GetAvailableConsumableCount(ID);
        if (owned < required_count)
            throw new ArgumentException($"Failed to spend {ID} count {required_count}. Only have {owned}");
        var profile = Locator.GetService<IProfileHandler>()
            ?? throw new InvalidOperationException("There is no profile to open a pack for");
        var contents = _rollRewards(); // a reward keeps what it has drawn, so every pack needs its own
        var action = profile.InitAction(UpdateActionType.UseItem);
        ItemModule.instance.SpendConsumable(ID, required_count, action);
        foreach (var reward in contents)
            reward.ApplyReward(action);
        profile.FinishAction(action);
        ClaimRewardWindow.AnimateClaim(contents, default);
    }

    public string GetTitle() => Localization.Localize("#item_" + ID);

    /// <summary>Its own description, else that of its kind.</summary>
    public string GetMessage() => Localization.Localize(
        "#consumable_descr_" + (Localization.instance.HasKey("#consumable_descr_" + ID) ? ID : type.ToString().ToLowerInvariant()));
}
