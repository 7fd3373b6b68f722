/*
 * Shows one mission in the mission list and moves it through its states. Init derives two flags
 * from the mission's state and the server's clock, and UpdateState turns them into visible parts.
 * While the mission is under way, each frame refreshes the countdown and switches to the complete
 * state once the time is up. The buttons pass on to MissionWindow for choosing monsters and to
 * MissionModule for collecting. After a start, MissionStartElement calls Init again to show the
 * new state.
 */
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;
using Tactorix.Net.Matches;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Quests.Missions.Screens;

/// <summary>One mission: offered, under way, or ready to be collected.</summary>
public sealed class MissionElement : SliderElementCore<CurrentMission>
{
    // From the blueprint.
    private LabelWidget missionTitle = null!, missionDescr = null!, progressLabel = null!;
    private SceneItem startMissionButton = null!, collectMissionButton = null!;
    private SceneItem inProgressBar = null!, completedBar = null!,
        inProgressInfo = null!, availableContainer = null!, inProgressContainer = null!;
    private SpriteWidget missionProgress = null!, gemSprite = null!;

    private CurrentMission missionData = null!; // these two are set by Init
    private MissionData staticData = null!;
    /// <summary>
    /// Not both at once. Neither is set for a mission on offer, nor after one has been collected.
    /// </summary>
    private bool isComplete, isInProgress;

    /// <summary>
    /// The mission's id must be in the mission table, since the static data is used right away
    /// without a null check.
    /// </summary>
    public override void Init(CurrentMission data)
    {
        missionData = data;
        staticData = MissionDataHelper.GetMission(data.mission_id)!;
        Localization.Localize(missionTitle, staticData.Title);
        missionTitle.Color = RarityColorsController.GetPaperColor(staticData.mission_rarity);
        missionDescr.Text = Localization.Localize("#mission_descr_time")
            .Replace("%time%", DateTimeModule.GetTimeBetween(staticData.mission_time, fullString: true));
        gemSprite.SpriteName = EquipStaticData.GetGemSprite(staticData.mission_rarity);
        isComplete = MissionModule.IsComplete(data);
        isInProgress = data.state == MissionState.started && !isComplete;
        UpdateState();
        if (isInProgress)
            UpdateProgress();
    }

    public override CurrentMission? GetData() => missionData;

    /// <summary>
    /// Lasts until the next UpdateState, which decides the button's visibility anew.
    /// </summary>
    public void HideStartButton() => startMissionButton.SetActive(false);

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(startMissionButton, OnMissionStart);
        ButtonEventListener.AddFunctionToButton(collectMissionButton, OnMissionCollect);
    }

    protected override void OnFrame()
    {
        if (isInProgress)
            UpdateProgress();
    }

    /// <summary>
    /// Must follow each change of the flags, except after collecting. A complete mission shares the
    /// container of the offered ones but has the collect button instead of the start button.
    /// </summary>
    private void UpdateState()
    {
        availableContainer.SetActive(!isInProgress);
        inProgressContainer.SetActive(isInProgress);
        startMissionButton.SetActive(!isComplete && !isInProgress);
        collectMissionButton.SetActive(isComplete);
        inProgressBar.SetActive(!isComplete);
        completedBar.SetActive(isComplete);
        inProgressInfo.SetActive(isInProgress);
    }

    /// <summary>
    /// For a mission of 600 seconds, 150 seconds after its start, the label shows 450 seconds and
    /// the bar is filled to 0.25.
    /// </summary>
    private void UpdateProgress()
    {
        var elapsed = (DateTimeModule.ServerNow - missionData.started_on).TotalSeconds;
        // The last update can come a little after the end, so the remainder is held at zero.
        progressLabel.Text = DateTimeModule.TimeSpanToString(Math.Max(0, Math.Truncate(staticData.mission_time - elapsed)));
        missionProgress.FillAmount = (float)(elapsed / staticData.mission_time);
        if (elapsed < staticData.mission_time)
            return;
        // Clearing isInProgress also ends the updates from OnFrame.
        isComplete = true;
        isInProgress = false;
        UpdateState();
    }

    private void OnMissionStart()
    {
        if (!isInProgress)
            MissionWindow.instance.ShowMissionStart(this);
    }

    private void OnMissionCollect()
    {
        if (!isComplete)
            return;
        isComplete = false; // a second tap is too late
        MissionModule.instance.FinishMission(missionData, staticData.GetRewards());
        // Follows FinishMission, which adds the experience and may raise the rank.
        MissionWindow.instance.InitRank();
        // Hidden directly, because with both flags cleared UpdateState would bring back the start
        // button.
        collectMissionButton.SetActive(false);
    }
}
