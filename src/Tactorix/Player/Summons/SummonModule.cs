using Tactorix.Config.Notifications;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Player.Summons;

/// <summary>The player's free summons, and the bars that summons fill.</summary>
public sealed partial class SummonModule : PlayerModule<SummonModule>
{
    /// <summary>Claims within this many frames are sent together.</summary>
    private const int FramesUntilReport = 10;

    private readonly SummonBit _summonBit = new();
    private readonly HashSet<SummonPageType> _needToUpdate = [];

    /// <summary>
    /// Groups whose period has begun again. The save bit keeps their old count until the next claim, as the server's does.
    /// </summary>
    private readonly HashSet<(SummonPageType, string Group)> _refreshed = [];

    /// <summary>When the lot's group was last free for the player; null before the first time.</summary>
    public DateTime? GetLastFreeClaimed(ISummonLot lot) =>
        lot.SummonPageType != SummonPageType.majormonster && FreeOf(lot.SummonPageType).LastClaimed.TryGetValue(lot.Group, out var time)
            ? time
            : null;

    /// <summary>How many free summons of the lot's group the player has taken in this period.</summary>
    public int GetFreeBought(ISummonLot lot) =>
        lot.SummonPageType == SummonPageType.majormonster || _refreshed.Contains((lot.SummonPageType, lot.Group))
            ? 0
            : FreeOf(lot.SummonPageType).Claimed.GetValueOrDefault(lot.Group);

    /// <summary>Lets a new period of free summons begin when it is time.</summary>
    public void CheckRefreshFree(ISummonLot lot)
    {
        if (lot.RequireRefreshFree)
            _refreshed.Add((lot.SummonPageType, lot.Group));
    }

    /// <summary>What a page offers now, by position.</summary>
    public static List<ISummonLot> GetCurrentSummons(Page page) =>
        [.. Lots(page).Where(lot => lot.IsAvailable).DistinctBy(lot => lot.Position).OrderBy(lot => lot.Position)];

    public bool FreeSummonAvailable(Page page)
    {
        var lots = GetCurrentSummons(page);
        lots.ForEach(CheckRefreshFree);
        return lots.Exists(lot => lot.FreeBuyTimesLeft > 0);
    }

    /// <summary>
    /// When the next free summons come, for notifications: unsorted, those before the horizon and those that are free already.
    /// </summary>
    public List<DateTime> NextFreeSummonDates(DateTime horizon)
    {
        var dates = new List<DateTime>();
        foreach (var lot in Lots(Page.SummonMonsters).Concat(Lots(Page.SummonEquip))
            .Where(lot => lot is { IsAvailable: true, CanBuyFree: true }))
            if (lot.IsFreeNow)
                dates.Add(DateTimeModule.ServerNow.AddMinutes(1));
            else if (GetLastFreeClaimed(lot)?.AddSeconds(lot.CanBuyPeriod) is { } next && next < horizon)
                dates.Add(next);
        return dates;
    }

    public void SubscribeToSummonNotification() =>
        Locator.GetService<INotificationManager>()
            ?.AddNotificationFunction(NotificationsName.free_summon, horizon => instance.NextFreeSummonDates(horizon));

    protected override void Init() => _summonBit.Load();

    private static IReadOnlyList<ISummonLot> Lots(Page page) => Locator.GetService<ISummonLots>()?.GetSummonLots(page) ?? [];

    private (Dictionary<string, DateTime> LastClaimed, Dictionary<string, int> Claimed) FreeOf(SummonPageType pageType) => pageType switch
    {
        SummonPageType.monster => (_summonBit.MonsterLastFreeLotClaimed, _summonBit.MonsterFreeClaimed),
        SummonPageType.equip => (_summonBit.EquipLastFreeLotClaimed, _summonBit.EquipFreeClaimed),
        _ => throw new ArgumentOutOfRangeException(nameof(pageType), pageType, "These summons are never free"),
    };

    private void ClaimFree(ISummonLot lot)
    {
        var (lastClaimed, claimed) = FreeOf(lot.SummonPageType);
        claimed[lot.Group] = GetFreeBought(lot) + 1;
        _refreshed.Remove((lot.SummonPageType, lot.Group));
        if (lot.Group.Length == 0)
            return;
        var isFirst = !lastClaimed.ContainsKey(lot.Group);
        lastClaimed[lot.Group] = DateTimeModule.ServerNow;
        if (isFirst && _needToUpdate.Add(lot.SummonPageType))
            Initializer.WaitForFramesCount(FramesUntilReport, () => SendLastFree(lot.SummonPageType));
    }

    private void SendLastFree(SummonPageType pageType)
    {
        _needToUpdate.Remove(pageType);
        var action = Profile.InitAction(UpdateActionType.UpdateSummonFreeGroup);
        Profile.AddData(action, "LastFreeLotClaimed", FreeOf(pageType).LastClaimed);
        Profile.AddInfo(action, "group_type", pageType.ToString());
        Profile.FinishAction(action);
    }
}
