using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.Summons;
using Tactorix.Player.Wallet;

namespace Tactorix.Economy.Shop.Lots;

/// <summary>
/// A summon. The server draws its rewards: <see cref="BankLotData.Rewards"/> and <see cref="UID"/> are filled from its response just
/// before each purchase, and the lot's own drop data is for display only.
/// </summary>
public abstract class BankSummonLot : BankLotData, ISummonLot
{
    private IReadOnlyList<float> prices = [];
    private IReadOnlyList<float> _multPrices = [];
    private int _discountChainIndex;
    private float prevBasePrice = -1;
    private float prevBaseMultPrice = -1;
    private int _freeBuyTimes;
    private BankSummonLot? _multipliedLot;

    public abstract SummonGroupType SummonGroupType { get; }

    public abstract SummonPageType SummonPageType { get; }

    public bool IsVisited { get; private set; }

    public bool IsMultiplied { get; private set; }

    public int Multiplier { get; private set; }

    public int SummonBarPoints { get; private set; }

    public string BackgroundName { get; private set; } = "";

    public string UID { get; set; } = "";

    public string Group { get; private set; } = "";

    public virtual int FreeBuyTimesLeft => _freeBuyTimes - SummonModule.instance.GetFreeBought(this);

    public override int EssencePrice => IsMultiplied ? EssenceValue * Multiplier : EssenceValue;

    public override bool HaveEssenceForBuy => HasEssence(EssencePrice);

    public bool HaveEssenseForBuyMult => HasEssence(Multiplier);

    public bool CanBuyWithEssense => EssenceType.Length > 0;

    public bool CanBuyOnlyWithEssense => CanBuyWithEssense && PriceResource == ResourceType.no;

    public bool HaveGemsForBuy => PriceResource == ResourceType.gems && Price <= UserResourceModule.instance[ResourceType.gems];

    public override float Price => FreeBuyTimesLeft > 0 ? 0 : PriceAt(OwnPrices, _discountChainIndex);

    public float MultPrice => PriceAt(_multPrices, _discountChainIndex);

    /// <summary>The price that is shown crossed out; -1 for none.</summary>
    public float PrevBasePrice => IsMultiplied ? prevBaseMultPrice : prevBasePrice;

    public override bool ShowPimp => IsFreeNow;

    public bool CanBuyFree => _freeBuyTimes >= 1 && CanBuyPeriod > 0;

    public bool CanBuyOnlyFree => CanBuyFree && !CanBuyWithEssense && (PriceResource == ResourceType.no || OwnPrices.Count == 0);

    /// <summary>A lot that is only ever free has no price between its free summons, which doesn't make it free.</summary>
    public override bool IsFreeNow => CanBuyOnlyFree ? FreeBuyTimesLeft > 0 : Price == 0;

    public bool RequireRefreshFree =>
        CanBuyFree && SummonModule.instance.GetLastFreeClaimed(this)?.AddSeconds(CanBuyPeriod) < DateTimeModule.ServerNow
        && FreeBuyTimesLeft < 1;

    public bool HasMultiplier => Multiplier > 0;

    public bool IsSpecialSummon => Group == "Special";

    private IReadOnlyList<float> OwnPrices => IsMultiplied ? _multPrices : prices;

    public void SetVisited() => IsVisited = true;

    /// <summary>The price before any step along the chain of prices.</summary>
    public float GetBasePrice() => PriceAt(OwnPrices, 0);

    /// <summary>The twin that buys <see cref="Multiplier"/> summons at once. It has no free summons and no drop data.</summary>
    public BankSummonLot GetMultipliedLot() => IsMultiplied ? this : _multipliedLot ??= CreateTwin();

    ISummonLot ISummonLot.GetMultipliedLot() => GetMultipliedLot();

    /// <param name="rarity">The number of a monster rarity.</param>
    public virtual int GetGuaranteedSouls(int rarity, int league) => 1;

    /// <summary>The weight of a rarity among the others.</summary>
    public virtual int GetChanceForDrop(int rarity, int league) => 1;

    /// <summary>By which fraction the number of souls may differ, up or down.</summary>
    public virtual float GetDropValueScatter() => 0;

    public override void ResetMultiBuyDiscount()
    {
        _discountChainIndex = 0;
        _multipliedLot?.ResetMultiBuyDiscount();
    }

    public override void Apply(ProfileUpdateData updateData)
    {
        Signal(QuestType.Summon);
        if (SummonPageType == SummonPageType.majormonster)
            Signal(QuestType.MajorSummon);
        Signal(SummonGroupType == SummonGroupType.equip ? QuestType.SummonEquip : QuestType.SummonMonsters);
        SummonModule.instance.ApplySummonLot(this, updateData);
        if (FreeBuyTimesLeft < 1)
            _discountChainIndex++;

        void Signal(QuestType type) => Locator.GetService<IQuestSignals>()?.Report(type, updateData, IsMultiplied ? Multiplier : 1, this);
    }

    /// <summary>A lot of the same kind without a row.</summary>
    protected abstract BankSummonLot CreateEmpty();

    /// <summary>Reads the columns that both summon tables have, and copies the settings of the lot's group.</summary>
    protected void ReadRow(string id, string groupId, string buyTimes, string unlockType, string unlockValue, string summonBarValue)
    {
        Id = Cells.Int(id);
        Group = groupId;
        SetBuyTimes(buyTimes);
        Unlocks = UnlockDataUtils.ParseUnlockList(unlockType, unlockValue);
        SummonBarPoints = Cells.Int(summonBarValue);
        Handler = PaymentHandler.Internal;

        var group = SummonGroupsDataHelper.GetSummonGroup(SummonPageType, groupId);
        Position = group.Position;
        prices = group.Prices;
        _multPrices = group.MultPrices;
        Multiplier = group.Multiplier;
        _freeBuyTimes = group.FreeBuyTimes;
        EssenceType = group.EssenseType;
        EssenceValue = group.EssenseValue;
        CanBuyPeriod = group.CanBuyPeriod;
        PriceResource = group.PriceResource;
        prevBasePrice = group.PrevBasePrice;
        prevBaseMultPrice = group.PrevMultPrice;
        BackgroundName = group.BackgroundName;
    }

    private bool HasEssence(int count) => CanBuyWithEssense && ItemModule.instance.GetAvailableConsumableCount(EssenceType) >= count;

    private float PriceAt(IReadOnlyList<float> chain, int step) =>
        chain.Count == 0 || HaveEssenceForBuy ? EssencePrice : chain[Math.Min(step, chain.Count - 1)];

    private BankSummonLot CreateTwin()
    {
        var twin = CreateEmpty();
        twin.IsMultiplied = true;
        twin.SummonBarPoints = Multiplier * SummonBarPoints;
        twin.Id = Id;
        twin._discountChainIndex = _discountChainIndex;
        twin.Handler = Handler;
        twin.PriceResource = PriceResource;
        twin.SKU = SKU;
        twin.Unlocks = Unlocks;
        twin.BuyTimes = BuyTimes;
        twin.Constrains = [.. Constrains];
        twin.prices = prices;
        twin._multPrices = _multPrices;
        twin.Profit = Profit;
        twin.EssenceType = EssenceType;
        twin.EssenceValue = EssenceValue;
        twin.Multiplier = Multiplier;
        twin.Position = Position;
        twin.Group = Group;
        twin.extraRewards = extraRewards;
        twin.prevBasePrice = prevBasePrice;
        twin.prevBaseMultPrice = prevBaseMultPrice;
        return twin;
    }
}
