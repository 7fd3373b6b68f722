/*
 * Sends friends on missions and checks who may go, what is paid, how experience becomes rank and
 * when the list is renewed. Two tests work through the mission window, with Game.Skip moving the
 * clock and Game.Rest letting the game catch up. The rank test puts Answer in the server's place,
 * so the module begins with a chosen rank and experience. Missions, Gold and Uids read the running
 * modules at each use.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Quests.Missions;
using Tactorix.Meta.Quests.Missions.Screens;
using Tactorix.Net;
using Tactorix.Net.Matches;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Doors;
using Tactorix.Ui.Framework.Buttons;
using static Tactorix.Config.Currencies.ResourceType;

namespace Tactorix.Screens.Tests.Doors;

public sealed class MissionTests : ScreenTest
{
    private static MissionModule Missions => MissionModule.instance;

    [Fact]
    public void Only_fitting_friends_leave_and_each_errand_pays_once()
    {
        Game.Settle();
        MissionDoor.Open();
        var window = Game.UntilShown<MissionWindow>();
        Game.Rest();
        var mission = Missions.currentMissions[0];
        // Overwritten before the start page opens, so that class and pay are known whatever
        // mission was drawn.
        mission.mission_id = 3; // for a thief
        var start = window.GetInChildren<MissionStartElement>(inactive: true)!;
        window.ShowMissionStart(window.MissionSlider.Items[0]);
        Game.Rest();
        var friends = UserArmyModule.instance.GetMonstersForShowInMeta();
        var thief = friends.First(monster => monster.monsterClass == Class.Thief);

        // The refusal leaves the mission as it was and the page open, so the thief can take the
        // same slot next.
        Send(friends.First(monster => monster.monsterClass != Class.Thief));
        Assert.Equal(MissionState.generated, mission.state);
        Assert.True(start.isShown);
        Send(thief);
        Assert.Equal(MissionState.started, mission.state);
        Assert.False(start.isShown);
        Assert.True(Missions.IsOnMission(thief.monsterId));
        Assert.False(MissionModule.IsComplete(mission));
        Game.CheckAgreement();

        Game.Skip(TimeSpan.FromSeconds(1200));
        Game.Rest();
        Assert.True(MissionModule.IsComplete(mission));
        var gold = Gold();
        var collect = window.MissionSlider.Items[0].Transform.Child("Collect")!.Get<ButtonListener>()!;
        collect.FakeClick();
        collect.FakeClick(); // before the next frame
        Game.Rest();
        // Two clicks, one payment: a second one would push the gold beyond 260 more.
        Assert.Equal(gold + 260, Gold());
        Assert.Equal(15, Missions.CurrentExp);
        Assert.DoesNotContain(mission, Missions.currentMissions);
        Game.CheckAgreement();

        void Send(MonsterData monster)
        {
            start.Slots[0].Init(monster);
            Game.Click("Sending/Send/Button");
            Game.Rest();
        }
    }

    /// <summary>The first rank takes 60, the second 150, the last one 1000.</summary>
    [Theory]
    [InlineData(1, 50, 1, 2, 0)]
    [InlineData(1, 59, 12, 3, 109)]
    [InlineData(5, 990, 12, 5, 1000)]
    public void Experience_raises_the_rank_up_to_the_last(int rank, int exp, int mission, int newRank, int left)
    {
        Game.Settle();
        DoorTables.Load();
        // Must be registered before UpdateMissions, which fetches the player's state from it.
        Locator.Register<IMissionServer>(new Answer(new() { rank = rank, exp = exp }));
        Missions.UpdateMissions();
        Missions.FinishMission(new() { uid = "m", mission_id = mission }, []);
        // Mission 12 gives 260. In the second row 59 + 260 = 319, less 60 and 150 leaves 109 at
        // rank 3; in the third 990 + 260 is cut to 1000.
        Assert.Equal(newRank, Missions.Rank);
        Assert.Equal(left, Missions.CurrentExp);
    }

    [Fact]
    public void The_list_is_asked_anew_at_each_hour_of_refresh_and_shows_what_the_table_knows()
    {
        Game.Settle();
        MissionDoor.Open();
        Game.UntilShown<MissionWindow>();
        Game.Rest();
        var first = Uids();
        Game.Skip(TimeSpan.FromMinutes(1));
        Game.Rest();
        Assert.Equal(first, Uids());
        for (var day = 0; day < 2; day++)
        {
            Game.Skip(TimeSpan.FromDays(1));
            Game.Rest();
            // Compared with the day before: not one uid may survive.
            Assert.Empty(first.Intersect(Uids()));
            first = Uids();
        }
        // The mission stays in the list, but the slider leaves out an id that the table lacks.
        Missions.currentMissions[0].mission_id = 999;
        MissionWindow.instance.ReinitSlider();
        Assert.Equal(first.Count - 1, MissionWindow.instance.MissionSlider.Items.Count);
    }

    private static int Gold() => UserResourceModule.instance[gold];

    private static List<string> Uids() => Missions.currentMissions.ConvertAll(mission => mission.uid);

    /// <summary>
    /// Answers within the call and ignores path and body; a request for another response type gets
    /// null.
    /// </summary>
    private sealed class Answer(PlayerMissionInfo player) : IMissionServer
    {
        public void Ask<TRequest, TResponse>(string path, TRequest body, Action<MvlError, TResponse?> onCompleted)
            where TResponse : class =>
            onCompleted(MvlError.Success, new MissionHandler.GetMissionsResponse { player_mission = player } as TResponse);
    }
}
