/*
 * Sorts the rows of one table into three lists by their reward type and serves them through static
 * properties. The constructor makes the new helper the instance behind those properties, so a
 * later one takes over from an earlier one, and until the first exists they give empty lists.
 * Reading passes the rows one by one to Add, which picks the list.
 */
using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Tables;

/// <summary>The table "BankItems": packs of resources, and the premium tracks of the battle pass and the trophies.</summary>
public sealed class BankItemsDataHelper : XMLHandler
{
    private static BankItemsDataHelper? _instance;

    private List<BankResourceLot> _resourceLots = [];
    private List<BattlePassBankLot> _battlePassLots = [];
    private List<TrophyBankLot> _trophyLots = [];

    public BankItemsDataHelper(bool read_xml)
    {
        _initPaths("BankItems");
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static IReadOnlyList<BankResourceLot> BankResourceLotData => _instance?._resourceLots ?? [];

    public static IReadOnlyList<BattlePassBankLot> BattlePassLotData => _instance?._battlePassLots ?? [];

    public static IReadOnlyList<TrophyBankLot> TrophyBankLotData => _instance?._trophyLots ?? [];

    /// <summary>How a lot of any table is paid, by its column "price_resource".</summary>
    public static PaymentHandler ParseHandler(string text) =>
        text.Equals("real", StringComparison.OrdinalIgnoreCase) ? PaymentHandler.External : PaymentHandler.Internal;

    /// <summary>
    /// Compares with the name of the enum member, case included, so renaming the member changes
    /// which rows match.
    /// </summary>
    public static bool IsBattlePassLot(BankItemConfigData table, int i) => table.reward_type[i] == nameof(RewardType.battle_pass);

    public static bool IsTrophyLot(BankItemConfigData table, int i) => table.reward_type[i] == nameof(RewardType.trophy);

    /// <summary>
    /// Assigns new lists instead of clearing the old ones, so a list that a caller already holds
    /// keeps its content. If the table is missing, all three end up empty.
    /// </summary>
    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _resourceLots = [];
        _battlePassLots = [];
        _trophyLots = [];
        if (ReadXmlObjectFromZipFile<BankItemConfigData>() is { } table)
            ReadRows(table.id, "BankItem", i => Add(table, i));
    }

    /// <summary>
    /// Whatever is neither a battle pass nor a trophy row counts as resources, so a further kind of
    /// lot needs its branch before the last else.
    /// </summary>
    private void Add(BankItemConfigData table, int i)
    {
        if (IsBattlePassLot(table, i))
            _battlePassLots.Add(new(table, i));
        else if (IsTrophyLot(table, i))
            _trophyLots.Add(new(table, i));
        else
            _resourceLots.Add(new(table, i));
    }
}
