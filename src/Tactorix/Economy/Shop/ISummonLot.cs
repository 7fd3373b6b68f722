using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;

namespace Tactorix.Economy.Shop;

/// <summary>The kinds of summon, each with a page of its own in the bank. Update actions write the names.</summary>
public enum SummonPageType
{
    monster = 0,
    equip = 1,
    majormonster = 2,
    no = 3,
}

public enum SummonGroupType
{
    monster = 0,
    equip = 1,
}

/// <summary>A summon that the bank sells. The server draws what it gives.</summary>
public interface ISummonLot : IPurchaseLotData
{
    int Id { get; }

    SummonPageType SummonPageType { get; }

    /// <summary>Lots of one group share their free summons; may be empty.</summary>
    string Group { get; }

    /// <summary>Its place on the page. Of several available lots the first one of the table takes it.</summary>
    int Position { get; }

    bool IsAvailable { get; }

    /// <summary>Whether it is many summons in one purchase.</summary>
    bool IsMultiplied { get; }

    /// <summary>How many that is.</summary>
    int Multiplier { get; }

    /// <summary>Whether the server has a draw of its own for it.</summary>
    bool IsSpecialSummon { get; }

    int SummonBarPoints { get; }

    /// <summary>By this the server knows the draw that is being bought.</summary>
    string UID { get; set; }

    /// <summary>Whether it asks for a mark.</summary>
    bool ShowPimp => IsFreeNow;

    /// <summary>Whether it is free from time to time.</summary>
    bool CanBuyFree { get; }

    int FreeBuyTimesLeft { get; }

    /// <summary>Whether a new period of free summons has begun.</summary>
    bool RequireRefreshFree { get; }

    /// <summary>The length of that period in seconds.</summary>
    int CanBuyPeriod { get; }

    bool IsVisited { get; }

    void SetVisited();

    bool HaveGemsForBuy { get; }

    bool CanBuyOnlyWithEssense { get; }

    /// <summary>The same lot as many summons in one purchase.</summary>
    ISummonLot GetMultipliedLot();
}

/// <summary>The summons that the tables offer.</summary>
public interface ISummonLots
{
    /// <summary>Those of one page, in the table's order. Throws for a page without summons.</summary>
    IReadOnlyList<ISummonLot> GetSummonLots(BankVisualUtils.Page page);
}

/// <summary>Shows the player the received rewards.</summary>
public interface IRewardWindow
{
    void ShowRewards(IReadOnlyList<IReward> rewards);
}

/// <summary>A monster that came out of a summon, for quests.</summary>
public sealed record LotMonsterData(SummonPageType SummonPageType, MonsterData MonsterData);
