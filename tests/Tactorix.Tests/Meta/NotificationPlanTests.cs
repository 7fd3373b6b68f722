using System.Globalization;
using Tactorix.Config.Notifications;
using Tactorix.Meta.Hub;

namespace Tactorix.Tests.Meta;

public sealed class NotificationPlanTests : GameTest
{
    private static readonly DateTime Noon = new(2026, 1, 1, 12, 0, 0);

    [Theory]
    [InlineData("01 02:30:00", "01 10:01:00")]
    [InlineData("01 09:59:59", "01 10:01:00")]
    [InlineData("01 10:00:00", "01 10:00:00")]
    [InlineData("01 22:59:59", "01 22:59:59")]
    [InlineData("01 23:15:20", "02 10:01:00")]
    public void A_time_at_night_moves_to_the_morning(string time, string moved) =>
        Assert.Equal(At(moved), NotificationPlan.MoveTimeFromNight(At(time)));

    // "order@minutes after noon"; the limits are a first delay of 30 minutes, periods of 5 hours and a horizon of 10.
    [Theory]
    [InlineData("2@60 1@60 3@60", 0, 9, "1@60")] // the same moment
    [InlineData("3@5 1@10 2@20", 0, 9, "1@30")] // within the first delay
    [InlineData("1@40 3@50 2@90 4@200", 60, 9, "1@40 2@100 4@200")] // within the cooldown
    [InlineData("1@40 2@50 5@60 3@70 4@80", 0, 2, "1@40 2@50 3@300")] // more than a period takes
    [InlineData("1@40 2@601", 0, 9, "1@40")] // beyond the horizon
    [InlineData("1@40", 0, 0, "")] // no reminder is allowed: the walk still ends
    [InlineData("", 0, 2, "")]
    public void Reminders_that_must_wait_collapse_into_the_most_important(string wanted, int cooldown, int periodCount, string planned)
    {
        var plan = Plan(periodCount);
        foreach (var parts in wanted.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(reminder => reminder.Split('@')))
            plan.Add(Kind(parts[0], cooldown), Noon.AddMinutes(int.Parse(parts[1], CultureInfo.InvariantCulture)));
        Assert.Equal(
            planned, string.Join(' ', plan.Make().Select(reminder => $"{(int)reminder.Kind}@{(reminder.Time - Noon).TotalMinutes}")));
    }

    [Fact]
    public void An_immediate_kind_keeps_its_time_whatever_that_is()
    {
        var plan = Plan(0);
        plan.Add(Kind("1", 0, NotificationsType.immediately), At("09 03:00:00"));
        Assert.Equal(At("09 03:00:00"), Assert.Single(plan.Make()).Time);
    }

    private static DateTime At(string time) => DateTime.Parse("2026-01-" + time, CultureInfo.InvariantCulture);

    private static NotificationPlan Plan(int periodCount) =>
        new(Noon, new(TimeSpan.FromHours(10), TimeSpan.FromMinutes(30), TimeSpan.FromHours(5), periodCount));

    /// <summary>The kind whose number is its order.</summary>
    private static NotificationsData Kind(string order, int cooldown, NotificationsType type = NotificationsType.classic) =>
        new(new() { name = [order], type = [$"{type}"], order = [order], cooldown = [$"{cooldown}"], in_settings = [""] }, 0);
}
