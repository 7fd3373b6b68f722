/*
 * Takes one errand from its choice through sending to its reward, then shows the start panel for
 * every mission in the table. Walk relies on index 1 meaning the same errand in the window's
 * slider and in the module's list.
 */
using Tactorix.Meta.Quests.Missions;
using Tactorix.Meta.Quests.Missions.Screens;
using Tactorix.Tools.Doors;

namespace Tactorix.Tools.Tours;

/// <summary>Errands for friends, drawn in memory: the game itself never opens this window.</summary>
internal sealed class MissionsTour : Tour
{
    protected override void Walk()
    {
        MissionDoor.Open();
        var window = Game.UntilShown<MissionWindow>();
        Game.Rest();
        Look();
        Game.Click("Frame/Info");
        Game.Rest();
        Look("info");
        Game.Click(window.MissionSlider.Items[1].Transform.Child("Start")!.Owner);
        Game.Rest();
        Look("empty");
        var start = window.GetInChildren<MissionStartElement>()!;
        // Each slot opens the list of friends, and its first entry is taken; sending comes only
        // after the last slot.
        foreach (var slot in start.Slots)
        {
            Game.Click(slot);
            Game.Rest();
            Look("friends");
            Game.Click(start.MonsterSliderContainer.Transform.Child("List")![0].Owner);
            Game.Rest();
        }
        Look("ready");
        Game.Click("Sending/Send/Button");
        Game.Rest();
        Look("under way");
        var mission = MissionModule.instance.currentMissions[1];
        // The wait comes from the mission's own row, in seconds, so the errand is due whatever its
        // length.
        Game.Skip(TimeSpan.FromSeconds(MissionDataHelper.GetMission(mission.mission_id)!.mission_time));
        Game.Rest();
        Look("back");
        Game.Click(window.MissionSlider.Items[1].Transform.Child("Collect")!.Owner);
        Game.Rest();
        Game.CheckAgreement();
        foreach (var data in MissionDataHelper.All)
        {
            // A bare record with just a mission_id is enough to read the texts, without starting
            // the mission.
            start.Show(new() { uid = "", mission_id = data.mission_id }, null);
            Game.Rest(0.2f);
            Read(data.Title);
            if (data.mission_id == 10)
                Look("conditions");
            start.Hide();
        }
    }
}
