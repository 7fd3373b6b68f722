using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Journey.GemFund;

/// <summary>An offer that is bought once, and pays gems step by step for won campaign fights.</summary>
public interface IGemFundStaticData
{
    int Id { get; }

    /// <summary>How long it is on sale after its first showing.</summary>
    TimeSpan Duration { get; }

    /// <summary>Seconds before its end from which the timers warn.</summary>
    int NearEndDuration { get; }

    bool IsLocked { get; }

    string Price { get; }

    string PriceResource { get; }
}

/// <inheritdoc cref="IGemFundStaticData"/>
public sealed record GemFundStaticData(
    int Id, TimeSpan Duration, int NearEndDuration, string Price, string PriceResource,
    string InAppName, IReadOnlyList<IUnlockData> Unlocks) : IGemFundStaticData
{
    public bool IsLocked => UnlockDataUtils.IsLocked(Unlocks);
}

public interface IGemFundStaticDataProvider
{
    IReadOnlyList<GemFundStaticData> GetAllGemFundStaticData();
}

/// <summary>The table "GemFund".</summary>
public sealed class GemFundStaticDataProvider() : XMLHandler("GemFund"), IGemFundStaticDataProvider
{
    private List<GemFundStaticData> _funds = [];

    public IReadOnlyList<GemFundStaticData> GetAllGemFundStaticData() => _funds;

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var funds = new List<GemFundStaticData>();
        if (ReadXmlObjectFromZipFile<GemFundConfigData>() is { } table)
            ReadRows(table.id, nameof(GemFundStaticData), i => funds.Add(ParseGemFundStaticData(table, i)));
        _funds = funds;
    }

    private static GemFundStaticData ParseGemFundStaticData(GemFundConfigData table, int row)
    {
        BankLotUtils.ParsePrice(table.price[row]); // an unreadable price fails the row here, not the shop later
        return new(
            Int(table.id[row]), TimeSpan.FromSeconds(Int(table.available_time[row])),
            Int(table.near_end_duration[row]), table.price[row], table.price_resource[row], table.inapp_name[row],
            UnlockDataUtils.ParseUnlockList(table.unlock_type[row], table.unlock_value[row]));
    }
}

public interface IGemFundStaticDataCollection
{
    GemFundStaticData? GetGemFundStaticData(int id);

    IReadOnlyList<GemFundStaticData> GetAllGemFunds();
}

public sealed class GemFundStaticDataCollection(IReadOnlyList<GemFundStaticData> funds) : IGemFundStaticDataCollection
{
    // Countdowns ask in every frame.
    private readonly Dictionary<int, GemFundStaticData> _byId = funds.DistinctBy(fund => fund.Id).ToDictionary(fund => fund.Id);

    public GemFundStaticData? GetGemFundStaticData(int id) => _byId.GetValueOrDefault(id);

    public IReadOnlyList<GemFundStaticData> GetAllGemFunds() => funds;
}
