/*
 * Shows one monster place of a mission: its conditions, a rarity tint, and the portrait of the
 * monster put there. InitSlot comes first and builds a MissionConditionElement per condition, then
 * empties the slot through Init(null). Later calls to Init put a monster in or take it out,
 * refresh the mark on the elements and report the change. The slot doesn't choose a monster
 * itself: a click only passes the slot to the callback given to InitSlot.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Quests.Missions.Screens;

/// <summary>A place for one monster on a mission.</summary>
public sealed class MissionStartSlot : SceneNodeExt
{
    // From the blueprint.
    private List<MissionConditionElement> conditionElements = [];
    private WidgetGrid conditionGrid = null!;
    private SceneItem chooseMonsterButton = null!;
    private List<SpriteWidget> raritySprites = [];
    private SpriteWidget monsterIcon = null!;

    private Action<MissionStartSlot>? _onMonsterSelect;
    private Action? _onStateUpdate;

    /// <summary>Null in an empty slot.</summary>
    public MonsterData? data { get; private set; }

    public List<MissionCondition> missionConditions { get; private set; } = [];

    /// <param name="onMonsterSelect">The player wants to choose a monster.</param>
    /// <param name="onStateUpdate">Another one has taken the place.</param>
    public void InitSlot(List<MissionCondition> conditions, Action<MissionStartSlot> onMonsterSelect, Action onStateUpdate)
    {
        // The caller's list is kept, not copied, while the elements are built from it only here.
        missionConditions = conditions;
        _onMonsterSelect = onMonsterSelect;
        // Silenced until the end, because the Init(null) below would otherwise report a change
        // while the slot is still being set up.
        _onStateUpdate = null;
        conditionElements.GrowTo(conditions.Count, conditionGrid.Transform)
            .Fill(conditions, (element, condition) => element.Init(condition));
        conditionGrid.Reposition();
        // The first rarity condition decides the tint; without one the slot is tinted as COMMON.
        var rarity = conditions.Find(condition => condition.type == MissionConditionType.Rarity)?.requiredRarity ?? Rarity.COMMON;
        raritySprites.ForEach(sprite => sprite.Color = RarityColorsController.Instance.Live()?.GetMonsterColor(rarity) ?? Color.White);
        Init(null);
        _onStateUpdate = onStateUpdate;
    }

    public void Init(MonsterData? monster)
    {
        // Set before the callback runs, so that a listener reading data sees the new monster.
        data = monster;
        monsterIcon.Owner.SetActive(monster != null);
        if (monster != null)
            MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(monster.GetPortraitSprite())?.ApplyToSprite(monsterIcon);
        // Inactive elements are passed over: one that was never given a condition has no _data to
        // check against.
        conditionElements.FindAll(element => element.Owner.ActiveSelf).ForEach(element => element.UpdateState(monster));
        _onStateUpdate?.Invoke();
    }

    /// <summary>
    /// The callback is looked up at the click, so the button may be wired before or after InitSlot;
    /// until then a click does nothing.
    /// </summary>
    protected override void OnStarted() =>
        ButtonEventListener.AddFunctionToButton(chooseMonsterButton, () => _onMonsterSelect?.Invoke(this));
}

/// <summary>What a monster must be to take the place.</summary>
public sealed class MissionConditionElement : SceneNodeExt
{
    // From the blueprint.
    private SpriteWidget conditionIcon = null!;
    private LabelWidget conditionLabel = null!;
    private SceneItem doneContainer = null!;

    private MissionCondition _data = null!;

    public void Init(MissionCondition condition)
    {
        _data = condition;
        conditionIcon.SpriteName = condition.type switch
        {
            MissionConditionType.Race => MonsterDataUtils.GetSpriteByRace(condition.requiredRace),
            MissionConditionType.Class => MonsterDataUtils.GetSpriteByClass(condition.requiredClass),
            MissionConditionType.Rarity => MonsterDataUtils.GetGemSprite(condition.requiredRarity),
            _ => "u_levelup",
        };
        // Only a promotion condition needs a number beside its icon; the other kinds are told by
        // the icon alone.
        var counts = condition.type == MissionConditionType.Promote;
        conditionLabel.Owner.SetActive(counts);
        if (counts)
            conditionLabel.Text = condition.requiredPromote.ToString(CultureInfo.InvariantCulture);
        // Must follow the choice of sprite, as the new one may have other proportions.
        MyUtil.ResizeSpriteByHeight(conditionIcon);
    }

    public void UpdateState(MonsterData? monster) => doneContainer.SetActive(_data.MonsterFits(monster));
}
