/*
 * Turns one row of the mode table into a ModeData. Read takes the cell at the same index from each
 * column and converts it with the strict parsers of Cells, the list and map helpers of MyUtil, or
 * the two parsers below. These differ in how they treat an unknown word: ParseSynergyType reports
 * it and falls back to a default, while ParsePoolAmounts silently skips the entry.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Modes;

public sealed partial class ModeData
{
    /// <summary>
    /// The index must be valid in all columns, which run in parallel. An empty
    /// mode_show_unlock_type leaves ShowUnlockData null, and the value column is then not read.
    /// Each piece of slot_cost must be a whole number: "2,x" throws like any other invalid cell.
    /// RoundsSubType keeps its text unparsed.
    /// </summary>
    internal static ModeData Read(ModeConfigData table, int i) => new()
    {
        Id = Cells.Int(table.id[i]),
        LockData = UnlockDataUtils.ParseUnlockList(table.mode_unlock_type[i], table.mode_unlock_value[i]),
        ShowUnlockData = table.mode_show_unlock_type[i].Length == 0
            ? null
            : new UnlockData(table.mode_show_unlock_type[i], table.mode_show_unlock_value[i]),
        ModeType = MyUtil.ParseEnum<ModeType>(table.mode_type[i]),
        AIType = MyUtil.StringToStringList(table.ai_type[i], ','),
        UsedSynergyType = ParseSynergyType(table.synergy_type[i]),
        WarlordHp = Cells.Int(table.warlord_start_hp[i]),
        PreparePhaseDuration = Cells.Int(table.prepare_phase_duration[i]),
        PrepareGapDuration = Cells.Int(table.prepare_gap_duration[i]),
        BattlePhaseDuration = Cells.Int(table.battle_phase_duration[i]),
        BattleGapDuration = Cells.Int(table.battle_gap_duration[i]),
        RefreshShopCost = Cells.Int(table.refresh_shop_cost[i]),
        RefreshShopIncreaseCoef = Cells.Int(table.refresh_shop_increase[i]),
        StreakIncome = MyUtil.StringToIntIntDictionary(table.streak_income[i], ',', ':'),
        LoseStreakIncome = MyUtil.StringToIntIntDictionary(table.streak_lose_income[i], ',', ':'),
        HandSize = Cells.Int(table.hand_size[i]),
        CoinsStartCont = Cells.Int(table.coins_start_count[i]),
        ShopSize = Cells.Int(table.shop_size[i]),
        StartSlotsCount = Cells.Int(table.default_slots_amount[i]),
        SlotsCost = MyUtil.StringToStringList(table.slot_cost[i], ',').ConvertAll(Cells.Int),
        IncomeCoinsCoef = Cells.Float(table.income_coins_coef[i]),
        IncomeCoinsLimit = Cells.Int(table.income_coins_limit[i]),
        ParticipantsCount = Cells.Int(table.participants_count[i]),
        RoundsSubType = table.rounds_structure[i],
        UseAutocompleteForLocalPlayer = Cells.Bool(table.use_autocomplete[i]),
        CanConcede = Cells.Bool(table.can_concede[i]),
        CanBuySlot = Cells.Bool(table.can_buy_slot[i]),
        CanSellMonster = Cells.Bool(table.can_sell_monster[i]),
        CanLockShop = Cells.Bool(table.can_lock_shop[i]),
        CanRefreshShop = Cells.Bool(table.can_refresh_shop[i]),
        UsePromotes = Cells.Bool(table.include_promote[i]),
        UseEquip = Cells.Bool(table.include_equip[i]),
        CloseShopOnBattle = Cells.Bool(table.close_shop_on_battle[i]),
        ShowPlayerInfo = Cells.Bool(table.show_player_info[i]),
        IncludeFoils = Cells.Bool(table.include_foils[i]),
        CanShowMonsterInfo = Cells.Bool(table.can_show_monster_info[i]),
        CanShowShopMonsterInfo = Cells.Bool(table.can_show_shop_info[i]),
        MaxDeskSlots = Cells.Int(table.max_desk_slots[i]),
        ApplyMultichestReward = Cells.Bool(table.use_match_reward[i]),
        IncludeWarlordSkill = Cells.Bool(table.include_warlord_skill[i]),
        IncludeSynergyHintAutoShow = Cells.Bool(table.include_synergy_hint_auto_show[i]),
        ShowMightBonus = Cells.Bool(table.show_might_bonus[i]),
        CardPoolAmount = ParsePoolAmounts(table.card_pool_amounts[i]),
    };

    /// <summary>Logs an error and returns <see cref="SynergyType.No"/> for an unknown word.</summary>
    public static SynergyType ParseSynergyType(string text)
    {
        // The match is exact, so "No" or " no" counts as unknown.
        switch (text)
        {
            case "no":
                return SynergyType.No;
            case "on_desk":
                return SynergyType.OnDesk;
            case "with_hand":
                return SynergyType.WithHand;
            default:
                // Where this call only logs, the row is still read, with synergies set to No.
                MyUtil.ThrowExceptionOnDevOrLogError($"Failed to parse synergy {text}!");
                return SynergyType.No;
        }
    }

    // "common:3;uncommon:2.5". Other words than monster rarities are ignored.
    private static Dictionary<Rarity, float> ParsePoolAmounts(string text)
    {
        // A rarity that the cell does not mention gets no key, so readers must expect missing
        // entries.
        var amounts = new Dictionary<Rarity, float>();
        foreach (var entry in text.Split(';'))
        {
            var parts = entry.Split(':');
            // Only words in lower case are looked up: "Common:3" becomes Rarity.NO and is skipped,
            // while "common:3" is stored as 3.
            var rarity = parts[0] == parts[0].ToLowerInvariant() ? MonsterDataUtils.GetRarityByFullName(parts[0]) : Rarity.NO;
            // The amount is parsed only after the rarity is known, so an ignored word may have any
            // amount or none. A known rarity needs a valid number after the colon, and naming it
            // twice throws in Add.
            if (rarity != Rarity.NO)
                amounts.Add(rarity, Cells.Float(parts[1]));
        }
        return amounts;
    }
}
