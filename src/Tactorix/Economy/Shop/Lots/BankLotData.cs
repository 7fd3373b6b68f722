using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Parsing;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Shop.Lots;

/// <summary>Base of the lots that come from tables. A kind of lot has a letter of its own, with which its string ids begin.</summary>
public abstract class BankLotData : IPurchaseLotData
{
    public static IComparer<BankLotData> PositionComparer { get; } =
        Comparer<BankLotData>.Create((a, b) => a.Position.CompareTo(b.Position));

    public bool IsInvisible { get; protected set; }

    public int Id { get; protected set; }

    /// <summary>Lists are sorted by it.</summary>
    public int Position { get; protected set; }

    public IReadOnlyList<IReward> Rewards { get; set; } = [];

    public virtual float Price { get; protected set; }

    public float PrevPrice { get; protected set; }

    public float ResourceValue => 0;

    public float PrevResourceValue => 0;

    public string EssenceType { get; protected set; } = "";

    public int EssenceValue { get; protected set; }

    public int PrevEssenceValue { get; protected set; }

    public PaymentHandler Handler { get; protected set; }

    public ResourceType PriceResource { get; protected set; }

    /// <summary>The share of the reward that is shown as a bonus, in percent.</summary>
    public int Profit { get; protected set; }

    public int FreeMultiplier { get; protected set; }

    /// <summary>Seconds from a purchase until the next is allowed; for summons, until they are free again. 0 for none.</summary>
    public int CanBuyPeriod { get; protected set; }

    /// <summary>How often it can be bought; 0 without a limit.</summary>
    public int BuyTimes { get; protected set; }

    public IReadOnlyList<IUnlockData>? Unlocks { get; protected set; }

    public BankLotVisualData VisualData { get; protected set; } = new();

    public List<Constrain> Constrains { get; protected set; } = [];

    public string SKU { get; protected set; } = "";

    public string PrevSKU { get; protected set; } = "";

    public TransactionIdentifier? TransactionId { get; set; }

    public string StringID => field ??= string.Create(CultureInfo.InvariantCulture, $"{GetLotPrefix()}{Id}");

    public virtual bool HaveEssenceForBuy => false;

    public virtual int EssencePrice => 1;

    public ResourceType EssenseResource =>
        EssenceType.Length == 0 ? ResourceType.no : UserResourcesUtil.GetResourceTypeByString(EssenceType.ToLowerInvariant());

    public virtual ResourceType CurrentResourceForBuy => PriceResource;

    public virtual bool IsFreeNow => Price == 0;

    public bool IsPeriodicForBuy => CanBuyPeriod > 0;

    /// <summary>Whether it wears a badge: it is new, or can be taken again.</summary>
    public virtual bool ShowPimp => !BankModule.instance.IsSeenLot(this) || (IsPeriodicForBuy && BankModule.instance.CanBuy(this));

    public bool IsLocked => UnlockDataUtils.IsLocked(Unlocks);

    public virtual bool CanBeShown => !IsInvisible && Constrains.TrueForAll(constrain => constrain.Check());

    public virtual bool IsAvailable => !IsLocked && CanBeShown;

    protected IReadOnlyList<IReward> extraRewards { get; set; } = [];

    public IReadOnlyList<IReward> GetExtraRewards() => new List<IReward>(extraRewards);

    public virtual void SpendEssence(ProfileUpdateData updateData) =>
        ItemModule.instance.SpendConsumable(EssenceType, EssencePrice, updateData);

    public virtual void ResetMultiBuyDiscount()
    {
    }

    public abstract char GetLotPrefix();

    public abstract void Apply(ProfileUpdateData updateData);

    public override string ToString() => $"{Id}, unlocks {(Unlocks == null ? "null" : Unlocks.Count)}";

    /// <summary>Reads the columns "price" and "price_resource". Throws for a price that can't be read.</summary>
    protected void SetPrice(string price, string priceResource)
    {
        Price = BankLotUtils.ParsePrice(price);
        Handler = BankItemsDataHelper.ParseHandler(priceResource);
        PriceResource = Handler == PaymentHandler.Internal ? UserResourcesUtil.GetResourceTypeByString(priceResource) : ResourceType.no;
    }

    /// <summary>A lot without a product name is sold as "lot_" and its id.</summary>
    protected void SetSku(string name) => SKU = name.Length > 0 ? name : string.Create(CultureInfo.InvariantCulture, $"lot_{Id}");

    /// <summary>Reads the column "buy_times": the lot leaves all lists after that many purchases.</summary>
    protected void SetBuyTimes(string buyTimes)
    {
        var limit = buyTimes == "0" ? "" : buyTimes;
        BuyTimes = ParseUtility.TryParseInt(limit, 0);
        Constrains.Add(new IntBetweenConstrain("0", limit, () => BankModule.instance.GetPurchasedTimes(StringID), "Buy times"));
    }
}

/// <summary>The names by which a lot's card finds its colours and pictures.</summary>
public sealed record BankLotVisualData
{
    public string BankBackgroundName { get; init; } = "";
    public string InstantBuyBackgroundName { get; init; } = "";
    public string PodiumSpriteName { get; init; } = "";
    public string MainBlueprint { get; init; } = "";
    public IReadOnlyList<string> Flags { get; init; } = [];
}
