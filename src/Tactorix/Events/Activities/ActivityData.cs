using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Config.Notifications;
using Tactorix.Config.Unlocks;
using Tactorix.Net;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.Activities;

/// <summary>A row of the table "Activities": when it may run, how long, and how often.</summary>
/// <remarks>All times are the server's; its days, too.</remarks>
public sealed class ActivityData
{
    private const string ChainDateFormat = "yyyy-MM-ddTHH:mm:ss";

    private readonly IActivitiesDateTimeModule _dateTimeModule;
    private readonly string _subActivityId = "";
    private readonly bool _isAlways;
    private readonly string? _weekday; // null for an activity that doesn't come every week
    private readonly TimeSpan _hour;
    private DateTime _chainEnd;

    public ActivityData(ActivitiesConfigData table, int i, IActivitiesDateTimeModule dateTimeModule)
    {
        _dateTimeModule = dateTimeModule;
        Id = table.id[i];
        Group = table.group[i];
        Repeatable = Cells.IntOr(table.repeatable[i], 0);
        Duration = Cells.IntOr(table.duration[i], 0);
        Cooldown = ParsePeriod(table.cooldown[i]);
        UnlockData = [.. UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i])];
        IsCurrentTime = table.start_time[i].Length == 0;
        ForceRegenerateDate = table.regenerate_date[i].Length == 0
            ? default
            : MyUtil.ParseDateTimeFromString(table.regenerate_date[i], "dd.MM.yyyy HH:mm:ss");
        NotificationName = [.. ParseNotifications(table.notification_name[i])];
        var (type, value) = (table.start_day_type[i], table.start_day_value[i]);
        _isAlways = type == "always";
        if (type is "dow" or "dow_num")
        {
            _weekday = value.Split(':')[0];
            _hour = ParseTime(table.start_time[i]);
        }
        StartDate = GetStartDate(type, value, table.start_time[i]);
        if (type != "dow_num")
            return;
        if (value.Split(':', StringSplitOptions.RemoveEmptyEntries) is not [_, var chain, ..])
            throw new FormatException($"\"{value}\" names no member of a chain");
        var parts = chain.Split(',', StringSplitOptions.RemoveEmptyEntries);
        GroupActivityNumber = parts is [var number, ..] ? Cells.IntOr(number, 0) : 0;
        _subActivityId = parts.ElementAtOrDefault(1) ?? "";
    }

    public string Id { get; }

    /// <summary>Of one group, one runs at a time.</summary>
    public string Group { get; }

    /// <summary>How often it runs; 0 without a limit.</summary>
    public int Repeatable { get; }

    /// <summary>
    /// Moves on while the game stays open: to today for an activity that can always start, and to the next week for a weekly
    /// one as soon as it is over.
    /// </summary>
    public DateTime StartDate
    {
        get
        {
            if (_isAlways)
                return _dateTimeModule.ServerNow.Date;
            if (_weekday != null && AtItsHour(field).AddSeconds(Duration) <= _dateTimeModule.ServerNow)
                field = GetNearestDate(_weekday).Date + _hour;
            return field;
        }
        private init;
    }

    /// <summary>In seconds.</summary>
    public int Duration { get; }

    /// <summary>Seconds from one start to the next.</summary>
    public int Cooldown { get; }

    public IReadOnlyList<IActivitiesUnlockData> UnlockData { get; }

    /// <summary>Whether it has no hour of its own, and runs for its whole time from the moment in which it starts.</summary>
    public bool IsCurrentTime { get; }

    /// <summary>Its place in a weekly chain; 0 for an activity that is in none.</summary>
    public int GroupActivityNumber { get; }

    /// <summary>A run that began before it ends as soon as it has passed.</summary>
    public DateTime ForceRegenerateDate { get; }

    public IReadOnlyList<NotificationsName> NotificationName { get; }

    public bool IsGroupTypeActivity => GroupActivityNumber != 0;

    public DateTime GetActualStartDate => AtItsHour(StartDate);

    /// <summary>When a run ends that begins now.</summary>
    public DateTime GenerateEndDate => IsGroupTypeActivity ? _chainEnd : GetActualStartDate.AddSeconds(Duration);

    /// <summary>Until it starts; zero when it has.</summary>
    public TimeSpan GetTimeLeft()
    {
        var left = GetActualStartDate - _dateTimeModule.ServerNow;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public bool IsUnlocked() => UnlockData.All(unlock => unlock.IsUnlocked());

    /// <summary>Whether the calendar lets it run now.</summary>
    public bool IsItsTime()
    {
        var now = _dateTimeModule.ServerNow;
        return StartDate <= now && now < GetActualStartDate.AddSeconds(Duration);
    }

    /// <summary>The same for a member of a chain: the server determines which member runs now, and until when.</summary>
    public bool CanStartGroupForCurrentWeek(IReadOnlyDictionary<string, GetChainActivitiesResponseData> chains)
    {
        if (!chains.TryGetValue(Group, out var chain) || chain.cur_activity_num != GroupActivityNumber
            || chain.sub_history.GetValueOrDefault(GroupActivityNumber.ToString(CultureInfo.InvariantCulture), "") != _subActivityId)
            return false;
        var (now, finish) = (_dateTimeModule.ServerNow, ParseChainDate(chain.finish_dt));
        if (ParseChainDate(chain.start_dt) > now || finish <= now)
            return false;
        _chainEnd = finish;
        return true;
    }

    internal static DateTime ParseChainDate(string date) => MyUtil.ParseDateTimeFromString(date, ChainDateFormat);

    /// <summary>Reads "10m", "2h" or "3d"; a number alone is seconds, as with any other letter.</summary>
    private static int ParsePeriod(string text) => text is [.. var number, not (>= '0' and <= '9')]
        ? Cells.IntOr(number, 0) * text[^1] switch { 'd' => 86_400, 'h' => 3_600, 'm' => 60, _ => 1 }
        : Cells.IntOr(text, 0);

    private IEnumerable<NotificationsName> ParseNotifications(string names)
    {
        foreach (var name in names.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (MyUtil.TryParseEnum<NotificationsName>(name, out var kind))
                yield return kind;
            else
                ExceptionDirectiveSolver.GenerateException(
                    new FormatException($"Cannot parse '{name}' to {nameof(NotificationsName)}!"), this);
    }

    private DateTime GetStartDate(string type, string value, string time) => type switch
    {
        "always" => _dateTimeModule.ServerNow.Date,
        "date" when time.Length == 0 => MyUtil.ParseDateTimeFromString(value, "dd.MM.yyyy"),
        "date" => MyUtil.ParseDateTimeFromString($"{value} {time}", "dd.MM.yyyy HH:mm:ss"),
        "dow" or "dow_num" => GetNearestDate(_weekday!).Date + _hour,
        _ => default,
    };

    private DateTime AtItsHour(DateTime start) =>
        IsCurrentTime ? start + TimeSpan.FromSeconds(Math.Floor(_dateTimeModule.ServerNow.TimeOfDay.TotalSeconds)) : start;

    /// <summary>The last such weekday if the activity would still run, otherwise the next.</summary>
    private DateTime GetNearestDate(string weekday)
    {
        var now = _dateTimeModule.ServerNow;
        if (now.Year == 1) // tools and servers read the table without a clock
            return now;
        var day = MyUtil.TryParseEnum<DayOfWeek>(weekday, out var parsed) ? parsed : DayOfWeek.Sunday;
        var previous = now.AddDays(-((now.DayOfWeek - day + 7) % 7));
        return previous.AddSeconds(Duration) > now ? previous : previous.AddDays(7);
    }

    private static TimeSpan ParseTime(string time)
    {
        if (time.Length == 0)
            return TimeSpan.Zero;
        var parts = time.Split(':');
        return new(Cells.IntOr(parts[0], 0), Cells.IntOr(parts[1], 0), Cells.IntOr(parts[2], 0));
    }
}
