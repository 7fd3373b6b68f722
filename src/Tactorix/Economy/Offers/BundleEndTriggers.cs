using System.Globalization;
using Tactorix.Economy.Shop;
using Tactorix.Events.BattlePass;
using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <summary>A rule that ends a group of offers. All groups of one row share it.</summary>
public interface IBundleEndTrigger
{
    /// <summary>Whether it ends the group because of a purchase.</summary>
    bool IsPaymentTrigger { get; }

    /// <summary>Whether it ends the group some time after its start.</summary>
    bool IsLifetimeTrigger { get; }

    bool IsEnded(BundleGroupSaveData saveData);

    /// <summary>
    /// The moment of the end, in the form of <see cref="DateTimeModule.DefaultDateTimeFormat"/>; where purchases or leagues
    /// count, their present number.
    /// </summary>
    string ValueForEnd(BundleGroupSaveData saveData);
}

public static class BundleEndTriggersFabric
{
    /// <summary>An unknown name or an unreadable value throws.</summary>
    public static IBundleEndTrigger CreateEndTrigger(string name, string value)
    {
        switch (name)
        {
            case "SteppedTimeHours12": return new BundleEndTriggerSteppedTimeHours12(value);
            case "SteppedTimeHours24": return new BundleEndTriggerSteppedTimeHours24(value);
            case "SteppedTimeWeek": return new BundleEndTriggerSteppedTimeWeek(value);
            case "SteppedTimeMonth": return new BundleEndTriggerSteppedTimeMonth(value);
            case "LifeTimeMinutes": return new BundleEndTriggerLifetime(value);
            case "BattlePassEnded": return new BundleEndTriggerBattlePassEnded(value);
            case "PurchasedPaymentDone": return new BundleEndTriggerPaymentDone(value);
            case "PurchasedLimit": return new BundleEndTriggerPurchasedLimit(value);
            case "PurchasedSumLimit": return new BundleEndTriggerPurchasedSumLimit(value);
            case "LeagueChanged": return new BundleEndTriggerLeagueChanged(value);
        }
        Log.Error("Bundles. Could not parse trigger: " + name);
        throw new FormatException($"There is no end trigger {name}");
    }

    /// <summary>Whole numbers with points between them.</summary>
    internal static int[] Numbers(string value) => Array.ConvertAll(value.Split('.'), Cells.Int);

    internal static string Text(DateTime time) => time.ToString(DateTimeModule.DefaultDateTimeFormat, CultureInfo.InvariantCulture);

    internal static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

public interface IBundleEndTriggersResolver
{
    /// <summary>The first rule that says that the group is over, if any does.</summary>
    IBundleEndTrigger? TriggeredTrigger(IBundleGroupStaticData groupStatic, BundleGroupSaveData saveData);
}

/// <inheritdoc cref="IBundleEndTriggersResolver"/>
public sealed class BundleEndTriggersResolver : IBundleEndTriggersResolver
{
    public IBundleEndTrigger? TriggeredTrigger(IBundleGroupStaticData groupStatic, BundleGroupSaveData saveData) =>
        groupStatic.EndTriggers.FirstOrDefault(trigger => trigger.IsEnded(saveData));
}

/// <summary>Ends a group at a moment that is known beforehand, so that it can be counted down.</summary>
public abstract class BundleEndTriggerSteppedTime(string value) : IBundleEndTrigger
{
    private readonly int[] _value = BundleEndTriggersFabric.Numbers(value);

    public bool IsPaymentTrigger => false;

    public virtual bool IsLifetimeTrigger => false;

    public bool IsEnded(BundleGroupSaveData saveData) => GetEndTime(saveData) <= DateTimeModule.ServerNow;

    public string ValueForEnd(BundleGroupSaveData saveData) => BundleEndTriggersFabric.Text(GetEndTime(saveData));

    public virtual DateTime GetEndTime(BundleGroupSaveData saveData) => GetNearestDateTime(saveData.started_at, _value);

    /// <param name="start">When the group began.</param>
    /// <param name="values">The numbers of the rule; those that may be left out count as 0.</param>
    protected abstract DateTime GetNearestDateTime(DateTime start, IReadOnlyList<int> values);

    /// <summary>The day of <paramref name="date"/> at the time given by a rule's last values.</summary>
    protected static DateTime At(DateTime date, IReadOnlyList<int> values, int hourAt) => date.Date
        .AddHours(values.ElementAtOrDefault(hourAt))
        .AddMinutes(values.ElementAtOrDefault(hourAt + 1))
        .AddSeconds(values.ElementAtOrDefault(hourAt + 2));
}

/// <summary>Twice a day: hour[.minute[.second]], and twelve hours later.</summary>
public sealed class BundleEndTriggerSteppedTimeHours12(string value) : BundleEndTriggerSteppedTime(value)
{
    protected override DateTime GetNearestDateTime(DateTime start, IReadOnlyList<int> values)
    {
        var point = At(start, values, 0);
        while (point <= start)
            point = point.AddHours(12);
        return point;
    }
}

/// <summary>Every day: hour[.minute[.second]].</summary>
public sealed class BundleEndTriggerSteppedTimeHours24(string value) : BundleEndTriggerSteppedTime(value)
{
    protected override DateTime GetNearestDateTime(DateTime start, IReadOnlyList<int> values)
    {
        var point = At(start, values, 0);
        return start < point ? point : point.AddDays(1);
    }
}

/// <summary>Every week: weekday[.hour[.minute]], Sunday being 0.</summary>
public sealed class BundleEndTriggerSteppedTimeWeek(string value) : BundleEndTriggerSteppedTime(value)
{
    protected override DateTime GetNearestDateTime(DateTime start, IReadOnlyList<int> values)
    {
        var point = At(start, values, 1).AddDays((values[0] - (int)start.DayOfWeek + 7) % 7);
        return start < point ? point : point.AddDays(7);
    }
}

/// <summary>Every month: day[.hour[.minute]]; in a short month its last day.</summary>
public sealed class BundleEndTriggerSteppedTimeMonth(string value) : BundleEndTriggerSteppedTime(value)
{
    protected override DateTime GetNearestDateTime(DateTime start, IReadOnlyList<int> values)
    {
        var day = Math.Min(values[0], DateTime.DaysInMonth(start.Year, start.Month));
        var point = At(start.AddDays(day - start.Day), values, 1);
        return start < point ? point : point.AddMonths(1);
    }
}

/// <summary>Some minutes after the start.</summary>
public sealed class BundleEndTriggerLifetime(string value) : BundleEndTriggerSteppedTime(value)
{
    public int Value { get; } = BundleEndTriggersFabric.Numbers(value)[0];

    public override bool IsLifetimeTrigger => true;

    protected override DateTime GetNearestDateTime(DateTime start, IReadOnlyList<int> values) => start.AddMinutes(values[0]);
}

/// <summary>With the battle pass during which the group began. The value makes no difference.</summary>
public sealed class BundleEndTriggerBattlePassEnded(string value) : BundleEndTriggerSteppedTime(value)
{
    public override DateTime GetEndTime(BundleGroupSaveData saveData)
    {
        if (Locator.GetService<IBattlePassController>() is not { } controller || controller.GetCurrentBattlePass() is not { } pass)
            return DateTime.MinValue;
        var start = controller.GetUserData().startTime;
        var isLater = start - (saveData.end_trigger_info?.bp_started_at ?? DateTime.MinValue) >= TimeSpan.FromSeconds(1);
        return isLater ? DateTime.MinValue : start.AddSeconds(pass.GetData().Duration);
    }

    protected override DateTime GetNearestDateTime(DateTime start, IReadOnlyList<int> values) => throw new NotImplementedException();
}

/// <summary>Once the player has paid money after a moment: year.month.day[.hour[.minute]].</summary>
public sealed class BundleEndTriggerPaymentDone(string value) : IBundleEndTrigger
{
    private readonly DateTime _value = Read(BundleEndTriggersFabric.Numbers(value));

    public bool IsPaymentTrigger => true;

    public bool IsLifetimeTrigger => false;

    public bool IsEnded(BundleGroupSaveData saveData) => _value < BankModule.instance.LastPaymentDataTime;

    public string ValueForEnd(BundleGroupSaveData saveData) => BundleEndTriggersFabric.Text(_value);

    private static DateTime Read(int[] value) =>
        new(value[0], value[1], value[2], value.ElementAtOrDefault(3), value.ElementAtOrDefault(4), 0);
}

/// <summary>Once every offer has been bought that many times.</summary>
public sealed class BundleEndTriggerPurchasedLimit(string value) : IBundleEndTrigger
{
    private readonly int _value = Cells.Int(value);

    public bool IsPaymentTrigger => true;

    public bool IsLifetimeTrigger => false;

    public bool IsEnded(BundleGroupSaveData saveData) => Least(saveData) >= _value;

    public string ValueForEnd(BundleGroupSaveData saveData) => BundleEndTriggersFabric.Text(Least(saveData));

    private static int Least(BundleGroupSaveData saveData) =>
        saveData.bundles.Values.Select(bundle => bundle.buy_times).DefaultIfEmpty(int.MaxValue).Min();
}

/// <summary>After that many purchases, of whichever offers.</summary>
public sealed class BundleEndTriggerPurchasedSumLimit(string value) : IBundleEndTrigger
{
    private readonly int _value = Cells.Int(value);

    public bool IsPaymentTrigger => true;

    public bool IsLifetimeTrigger => false;

    public bool IsEnded(BundleGroupSaveData saveData) => Sum(saveData) >= _value;

    public string ValueForEnd(BundleGroupSaveData saveData) => BundleEndTriggersFabric.Text(Sum(saveData));

    private static int Sum(BundleGroupSaveData saveData) => saveData.bundles.Values.Sum(bundle => bundle.buy_times);
}

/// <summary>Once the player has risen into another league (1) or fallen into one (0).</summary>
public sealed class BundleEndTriggerLeagueChanged(string value) : IBundleEndTrigger
{
    private readonly bool _value = value == "1";

    public bool IsPaymentTrigger => false;

    public bool IsLifetimeTrigger => false;

    private static int League => Locator.Require<ILeagueModule>().CurLeagueNum;

    public bool IsEnded(BundleGroupSaveData saveData)
    {
        var before = saveData.end_trigger_info?.league ?? League;
        return _value ? before < League : League < before;
    }

    public string ValueForEnd(BundleGroupSaveData saveData) => BundleEndTriggersFabric.Text(League);
}
