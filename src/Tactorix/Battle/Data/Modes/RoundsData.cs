using Tactorix.Battle.Data.Monsters;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Modes;

/// <summary>Income and shop chances of one round.</summary>
public sealed class RoundsData
{
    /// <summary>Creates a campaign round. The caller must fill the shop's chances.</summary>
    public RoundsData(string modeSubtype, int coinsForRound, int slotsForRound)
    {
        round = 1;
        this.modeSubtype = modeSubtype;
        this.coinsForRound = coinsForRound;
        this.slotsForRound = slotsForRound;
    }

    internal RoundsData(RoundConfigData table, int i)
    {
        round = Cells.Int(table.round[i]);
        modeSubtype = table.mode_subtype[i];
        RarityChances[Rarity.COMMON] = Cells.Int(table.common_shop_chance[i]);
        RarityChances[Rarity.UNCOMMON] = Cells.Int(table.uncommon_shop_chance[i]);
        RarityChances[Rarity.RARE] = Cells.Int(table.rare_shop_chance[i]);
        RarityChances[Rarity.EPIC] = Cells.Int(table.epic_shop_chance[i]);
        RarityChances[Rarity.LEGENDARY] = Cells.Int(table.legendary_shop_chance[i]);
        coinsForWin = Cells.Int(table.coins_per_win[i]);
        coinsForRound = Cells.Int(table.coins_per_round[i]);
        slotDiscount = Cells.Int(table.coins_slot_discount[i]);
    }

    public int round { get; }

    public string modeSubtype { get; }

    /// <summary>The chances of each shop offer in percent.</summary>
    public Dictionary<Rarity, int> RarityChances { get; } = [];

    public int coinsForWin { get; }

    public int coinsForRound { get; }

    /// <summary>Discount in coins on the price of a board slot.</summary>
    public int slotDiscount { get; }

    /// <summary>Board slots added after the round's battle.</summary>
    public int slotsForRound { get; }
}
