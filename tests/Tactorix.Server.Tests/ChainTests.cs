/*
 * Builds activity chains from a small table and checks which activity they give for a date: the
 * running one, or else the next. Entries at the same position in the arrays describe one activity.
 */
using Tactorix.Serialization.Tables;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Tests;

public sealed class ChainTests
{
    private static readonly ActivityChains Chains = new(new ActivitiesConfigData
    {
        id = ["fair_a", "fair_b", "race", "birthday"],
        group = ["weekend", "weekend", "weekend", "once"],
        start_day_type = ["dow_num", "dow_num", "dow_num", "date"],
        start_day_value = ["Saturday:1,a", "Saturday:1,b", "friday:2", "01.05.2024"],
        start_time = ["10:00:00", "10:00:00", "", ""],
        duration = ["216000", "216000", "3600", "1"], // the fair ends on Monday evening
    });

    /// <summary>
    /// The two fairs are variants of activity 1 and the race is activity 2. Successive weeks bring
    /// fair a, race, fair b, so on January 13 the next start is a week away.
    /// </summary>
    [Theory]
    [InlineData("2024-01-02", """1 2024-01-06T10:00:00 2024-01-08T22:00:00 {"1":"a"}""")] // the next one
    [InlineData("2024-01-08T21:59", """1 2024-01-06T10:00:00 2024-01-08T22:00:00 {"1":"a"}""")] // last week's still runs
    [InlineData("2024-01-08T22:00", """2 2024-01-12T00:00:00 2024-01-12T01:00:00 {"1":"a"}""")]
    [InlineData("2024-01-13", """1 2024-01-20T10:00:00 2024-01-22T22:00:00 {"1":"b"}""")]
    [InlineData("2024-12-30", """1 2025-01-04T10:00:00 2025-01-06T22:00:00 {"1":"a"}""")]
    public void Activities_of_a_chain_and_their_variants_rotate(string now, string expected)
    {
        // The birthday has a group of its own and must not appear.
        var (group, chain) = Assert.Single(Chains.At(DateTime.Parse(now)));
        Assert.Equal("weekend", group);
        Assert.Equal(
            expected, $"{chain!["cur_activity_num"]} {chain["start_dt"]} {chain["finish_dt"]} {chain["sub_history"]!.ToJsonString()}");
    }
}
