/*
 * Lets the player fill a mission's slots with monsters and send them off. Show loads the mission
 * and sets up its slots; choosing a slot opens the monster list and raises OnMonsterSelect, whose
 * listener fills the slot. The slots get UpdateSendButton as a callback, so that the button can
 * follow the selection. OnSend checks the selection, starts the mission through MissionModule,
 * closes this panel and refreshes the mission's element in the window.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;
using Tactorix.Net.Matches;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Quests.Missions.Screens;

/// <summary>Where monsters are put into a mission's slots and sent off.</summary>
public sealed class MissionStartElement : SceneNodeExt
{
    private const int FlyTextDepth = 90;

    // From the blueprint.
    private WidgetGrid monstersGrid = null!;
    /// <summary>
    /// Reused from one mission to the next, so it may hold more slots than the current mission
    /// needs; slotCount says how many from the front belong to it.
    /// </summary>
    private List<MissionStartSlot> monsterSlots = [];
    private SpriteWidget missionRaritySprite = null!;
    private LabelWidget missionTitleLabel = null!, missionDescrLabel = null!;
    private SceneItem monsterSliderContainer = null!, closeButton = null!, sendButton = null!, closeSliderButton = null!;
    private Panel sendButtonPanel = null!;

    private int slotCount;
    private CurrentMission missionData = null!;
    private MissionData staticData = null!;
    private Action? _onClose;

    /// <summary>Raised with a slot for which the player wants to choose a monster. Whoever shows the list fills the slot.</summary>
    public event Action<MissionStartSlot>? OnMonsterSelect;

    public bool isShown { get; private set; }

    /// <summary>Where the list of monsters goes.</summary>
    public SceneItem MonsterSliderContainer => monsterSliderContainer;

    public IReadOnlyList<MissionStartSlot> Slots => monsterSlots.GetRange(0, slotCount);

    /// <summary>Those in the slots, in their order.</summary>
    public List<MonsterData> CurrentMonsters => [.. Slots.Select(slot => slot.data).OfType<MonsterData>()];

    public List<int> Monsters => CurrentMonsters.ConvertAll(monster => monster.monsterId);

    /// <summary>
    /// Empty slots are left out of CurrentMonsters. With the middle one of three slots empty, the
    /// list holds two monsters and the last has moved to index 1, so places match slots just when
    /// this is true.
    /// </summary>
    public bool EnoughMonsters => CurrentMonsters.Count == slotCount;

    /// <summary>Whether each chosen monster fits its slot.</summary>
    public bool ConditionSuccess => staticData.ConditionsMet(CurrentMonsters);

    /// <summary>
    /// For a mission that the table lacks, nothing changes and onClose is neither kept nor called.
    /// </summary>
    public void Show(CurrentMission mission, Action? onClose)
    {
        if (MissionDataHelper.GetMission(mission.mission_id) is not { } data)
            return;
        Owner.SetActive(true);
        monsterSliderContainer.SetActive(false);
        _onClose = onClose;
        isShown = true;
        missionData = mission;
        staticData = data;
        Localization.Localize(missionTitleLabel, data.Title);
        Localization.Localize(missionDescrLabel, data.DescrLong);
        missionRaritySprite.SpriteName = EquipStaticData.GetGemSprite(data.mission_rarity);
        // OnSend hides the button after a successful start, so it has to be brought back for the
        // next mission.
        sendButton.SetActive(true);
        // Needs staticData, and must precede UpdateSendButton, which judges the slots of this
        // mission.
        InitSlots();
        UpdateSendButton();
    }

    public void Hide()
    {
        Owner.SetActive(false);
        isShown = false;
        var onClose = _onClose;
        // Cleared before the call, so a second Hide doesn't run the callback again, and a callback
        // that calls Show keeps the one it sets.
        _onClose = null;
        onClose?.Invoke();
    }

    /// <summary>
    /// Changes the look alone. A grey button still reacts, and OnSend then tells the player what is
    /// missing.
    /// </summary>
    public void UpdateSendButton()
    {
        if (EnoughMonsters && ConditionSuccess)
            sendButtonPanel.ResetEffects();
        else
            sendButtonPanel.ApplyGrayscale(1, Color.White);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(closeButton, Hide);
        ButtonEventListener.AddFunctionToButton(sendButton, OnSend);
        ButtonEventListener.AddFunctionToButton(closeSliderButton, () => monsterSliderContainer.SetActive(false));
    }

    private void InitSlots()
    {
        // Set before the slots are prepared, since Slots and EnoughMonsters go by it.
        slotCount = staticData.monster_count;
        monsterSlots.GrowTo(slotCount, monstersGrid.Transform).ShowFirst(slotCount);
        for (var i = 0; i < slotCount; i++)
            monsterSlots[i].InitSlot(
                MissionSlotDataHelper.GetSlot(staticData.required_conditions[i]) ?? [], ShowMonsterSelect, UpdateSendButton);
        monstersGrid.Reposition();
    }

    private void ShowMonsterSelect(MissionStartSlot slot)
    {
        monsterSliderContainer.SetActive(true);
        OnMonsterSelect?.Invoke(slot);
    }

    private void OnSend()
    {
        // Too few monsters also fail ConditionSuccess, so the message is chosen by EnoughMonsters:
        // the missing monsters are reported first, unmet conditions only with full slots.
        if (!EnoughMonsters || !ConditionSuccess)
        {
            FlyText.MakeFlyingText(
                sendButton.Transform, Localization.Localize(EnoughMonsters ? "#mission_condition_failed" : "#mission_not_enough_monsters"),
                customDepthModifier: FlyTextDepth);
            return;
        }
        sendButton.SetActive(false);
        // Kept in a local because Hide runs the onClose callback, which could show another mission
        // and replace missionData.
        var mission = missionData;
        MissionModule.instance.StartMission(mission.uid, Monsters, () =>
        {
            Hide();
            // An element reads the mission's state in Init, so it is run again to turn the offer
            // into a countdown. Without a matching element nothing happens.
            MissionWindow.instance.MissionSlider.Items
                .FirstOrDefault(element => element.GetData()?.uid == mission.uid).Live()
                ?.Init(mission);
        });
    }
}
