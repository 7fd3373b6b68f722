/*
 * Runs the mission window: the list of current missions, the rank display and the countdown to the
 * next missions. Show draws what is already known and asks MissionModule for an update, whose
 * callback, ReinitSlider, draws rank and list again. OnFrame keeps the countdown and makes the
 * same request when the time runs out. All mission state stays in MissionModule; the window itself
 * keeps only the time of the next update.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Net.Matches;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Quests.Missions.Screens;

/// <summary>The missions that monsters can be sent on, and the player's mission rank.</summary>
public sealed class MissionWindow : WindowScriptCore<MissionWindow>
{
    // From the blueprint.
    private SceneItem closeButton = null!, bgButton = null!, infoButton = null!, noMissionsContainer = null!;
    private MissionSlider missionSlider = null!;
    private MissionStartElement missionStart = null!;
    private LabelWidget nextMissionsText = null!, rankLabel = null!;
    private SpriteWidget? rankBar;

    /// <summary>
    /// The default value means that no update time has been worked out yet.
    /// </summary>
    private DateTime _generateMissionsTime;

    public MissionSlider MissionSlider => missionSlider;

    private static MissionModule Missions => MissionModule.instance;

    public static void ShowMissions() => WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        missionStart.Hide();
        InitRank();
        // Before the first load an empty list proves nothing, so the notice stays hidden until
        // ReinitSlider can judge.
        if (!Missions.missionsLoaded)
            noMissionsContainer.SetActive(false);
        Missions.UpdateMissions(ReinitSlider);
    }

    public void ReinitSlider()
    {
        // The reply may come after the window is destroyed; this relies on a comparison that
        // reports such a node as null.
        if (this == null)
            return;
        InitRank();
        // Missions without static data are left out, and the notice below goes by what remains in
        // the slider.
        missionSlider.Init(Missions.currentMissions.FindAll(mission => MissionDataHelper.GetMission(mission.mission_id) != null));
        noMissionsContainer.SetActive(missionSlider.Items.Count == 0);
    }

    public void InitRank()
    {
        var isLoaded = Missions.missionsLoaded;
        // The cast comes before the division, so 30 of 120 gives 0.25 and not the 0 of an integer
        // division.
        if (rankBar != null)
            rankBar.FillAmount = isLoaded ? (float)Missions.CurrentExp / Missions.RequiredExp : 0;
        rankLabel.Text = isLoaded ? Missions.Rank.ToString(CultureInfo.InvariantCulture) : "...";
    }

    public void ShowMissionStart(MissionElement element)
    {
        // A second click while the start panel is open is ignored, so the mission shown there
        // isn't swapped.
        if (!missionStart.isShown)
            missionStart.Show(element.GetData()!, null);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(closeButton, () => WindowManager.HideWindow(NAME));
        ButtonEventListener.AddFunctionToButton(bgButton, () => WindowManager.HideWindow(NAME));
        ButtonEventListener.AddFunctionToButton(infoButton, OnInfo);
    }

    protected override void OnFrame()
    {
        if (!Missions.missionsLoaded)
        {
            nextMissionsText.Text = "";
            return;
        }
        var now = DateTimeModule.ServerNow;
        // The first pass after loading only sets the time, since Show has already asked for
        // missions. A later pass that finds the time reached asks again and moves the time on, so
        // the request isn't repeated each frame.
        if (_generateMissionsTime <= now)
        {
            if (_generateMissionsTime != default)
                Missions.UpdateMissions(ReinitSlider); // new missions are due
            _generateMissionsTime = Constants.missionUpdateTime.GetClosestServerTime();
        }
        nextMissionsText.Text = _generateMissionsTime == default ? "" : DateTimeModule.GetTimeSpanString(_generateMissionsTime - now);
    }

    private void OnInfo() => HintUtil.ShowTitleTextHint(
        infoButton, Localization.Localize("#mission_window_title"), Localization.Localize("#mission_window_info"));
}

public sealed class MissionSlider : SliderCore<MissionElement, CurrentMission>;
