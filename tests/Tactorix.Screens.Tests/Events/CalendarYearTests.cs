/*
 * Walks through 400 days from each of three install dates and demands that something runs on each
 * day and that each activity of the table has run by the end. For each day ActivityChains works
 * out the chains, which pass through JSON into the type the game reads, and Make builds a new
 * controller from them. Only the ActivitiesBit is handed from day to day, as a save would be.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Tables;
using Tactorix.Events.Activities;
using Tactorix.Foundation.Util;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Profiles;

namespace Tactorix.Screens.Tests.Events;

public sealed class CalendarYearTests : ScreenTest
{
    [Fact]
    public void The_fair_never_runs_out()
    {
        Game.WinCampaign(9);
        var table = ConfigsReaderUtils.ReadXmlObjectFromZipFile<ActivitiesConfigData>(
            ConfigsStorageManager.GetConfigFullPath("Activities"))!;
        var chains = new ActivityChains(table);
        foreach (var installed in (DateTime[])[new(2026, 1, 1, 9, 0, 0), new(2027, 6, 16, 23, 59, 0), new(2036, 2, 28, 0, 0, 0)])
        {
            var (bit, runs) = (new ActivitiesBit(), new HashSet<string>());
            for (var day = 0; day < 400; day++)
            {
                var now = installed.AddDays(day);
                // The clock is set before the controller is built and updated, so that both see
                // this day.
                DateTimeModule.SyncServerTime(now);
                var calendar = Make(
                    bit, MyUtil.JsonStringToObject<Dictionary<string, GetChainActivitiesResponseData>>(chains.At(now).ToJsonString())!);
                calendar.UpdateActivities();
                Assert.True(calendar.ActiveActivities.Count > 0, $"Nothing runs on {now}");
                runs.UnionWith(calendar.ActiveActivities);
            }
            // Fails on a missing id as well as on one the table lacks.
            Assert.Equal(table.id.Order(), runs.Order());
        }
    }

    /// <summary>As at each start of the game, but without notifications.</summary>
    private static ActivitiesController Make(ActivitiesBit bit, Dictionary<string, GetChainActivitiesResponseData> chains)
    {
        var clock = new DateTimeModule();
        var (table, constants) = (new ActivitiesDataHelper(clock, read_xml: true), Locator.Require<IActivitiesConstants>());
        // Stands in for the features: it always offers event 1 to start and none to finish.
        var feature = Stub.Of<IActivitiesFeature>(("GetFeaturesToStart", new List<int> { 1 }), ("GetFeaturesToFinish", new List<int>()));
        return new(
            bit, Stub.Of<IActivitiesProfileHandler>(("InitAction", ProfileUpdateData.DontSendMe)),
            [feature], constants, table, clock, new(table, constants, clock, chains));
    }
}
