/*
 * Fills the icon, name, text and frames of a monster's skill, letting a magic item replace the
 * monster's own skill. InitSkill writes everything and follows the monster; from then on DoEffect
 * shows a flying percentage when its magic attack changes. Describe only builds the texts and
 * touches no widget, so it also serves callers that need them for a unit on a board.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.Labels;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Ui.Tooltips;

/// <summary>A monster's skill: its own, or the one that a magic item gives.</summary>
public sealed class SkillControllerCNVS : SceneNode
{
    /// <summary>
    /// Matched as case-sensitive parts of a trigger's name: MY_ON_ACTIVE would count, on_active
    /// would not.
    /// </summary>
    private static readonly string[] ActiveTriggers = ["ACTIVE_SKILL", "ON_ACTIVE", "SUMMON_LIMIT_TRIGGER"];

    // From the blueprint.
    private CanvasImage _skillIcon = null!;
    private CanvasText? _skillName;
    private CanvasText? _description;
    private SceneItem? _activeSkillFrame;
    private SceneItem? _passiveSkillFrame;
    private SceneItem? _foilEffect;
    private SceneNode? _statBuffPoint;

    private readonly SkillDescriptionCreator _skillDescriptionCreator = new(new ConfigLocalizationService());
    private MonsterData? _monsterData;

    public void InitSkill(MonsterData monster)
    {
        Follow(monster);
        var item = MagicItem(monster);
        var texts = Describe(monster);
        // An item without an icon of its own, whether null or empty, falls back to the monster's
        // icon.
        _skillIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(
            item?.staticData.SkillIcon is { Length: > 0 } own ? own : monster.staticData.skillIcon);
        UpdateFoilEffect(monster);
        if (_skillName != null)
            _skillName.Text = texts.Title;
        if (_description != null)
            _description.Text = texts.Description;
        // The item's skills, taken at the monster's grade, replace the monster's skills instead of
        // joining them. One active trigger among them is enough to make the whole skill active.
        var skills = item?.GetSkills(monster.GetGrade()) ?? monster.GetSkills();
        var isActive = skills.Any(skill => HasActiveSkill(skill.GetStartTriggerData().triggers.Select(trigger => trigger.TriggerName)));
        // The frames are switched as a pair; if either is missing, neither is touched.
        if (_activeSkillFrame == null || _passiveSkillFrame == null)
            return;
        _activeSkillFrame.SetActive(isActive);
        _passiveSkillFrame.SetActive(!isActive);
    }

    public void UpdateFoilEffect(MonsterData monster) => _foilEffect.Live()?.SetActive(monster.IsFoiled);

    /// <summary>Shows how much stronger the monster's last promotion has made the skill.</summary>
    public void AnimatePromote(MonsterData monster) =>
        DoEffect(StatType.MagicAttack, monster.statsItemDelta.GetValueOrDefault(StatType.MagicAttack));

    public static bool HasActiveSkill(IEnumerable<string> triggers) =>
        triggers.Any(trigger => Array.Exists(ActiveTriggers, active => trigger.Contains(active, StringComparison.Ordinal)));

    /// <summary>Name and text of the skill; both empty, with an error in the log, when the text can't be written.</summary>
    /// <param name="unit">The monster's unit if it is on a board. The text then contains its current magic attack.</param>
    public HintMonsterInfoSkillModel Describe(MonsterData monster, IFieldUnit? unit = null)
    {
        var item = MagicItem(monster);
        try
        {
            // An item comes first, even for a unit, which is then passed along. Without an item
            // the unit's text is used, and the monster's when there is no unit.
            var text = item != null ? _skillDescriptionCreator.Localize(item.staticData, monster, unit)
                : unit != null ? _skillDescriptionCreator.Localize(unit)
                : _skillDescriptionCreator.Localize(monster);
            // Without an item's skill name the key comes from the monster: an id printed as 12
            // gives #monster_12_skill_name.
            return new(
                Localization.Localize(item?.staticData.SkillName ?? $"#monster_{monster.monsterId}_skill_name"),
                MiniEventUtils.ConvertColorStringFromWdgtToCnvs(text), monster.IsFoiled);
        }
        catch (Exception e) when (e is FormatException or ArgumentException or KeyNotFoundException or InvalidOperationException)
        {
            // Only the four listed exception types end here; others reach the caller. The foil
            // flag is kept, so the result can still be shown as a foiled monster's.
            Log.Error($"Couldn't create skill description for monster {monster.monsterId}! Check localization for errors! {e.Message}");
            return new("", "", monster.IsFoiled);
        }
    }

    protected override void OnDestroyed() => Follow(null);

    /// <summary>
    /// With several magic items the last in the list wins; null means that the monster uses its own
    /// skill.
    /// </summary>
    private static MagicEquipData? MagicItem(MonsterData monster) => monster.EquippedItems.OfType<MagicEquipData>().LastOrDefault();

    private void Follow(MonsterData? monster)
    {
        _monsterData?.OnStatChange -= DoEffect;
        _monsterData = monster;
        _monsterData?.OnStatChange += DoEffect;
    }

    private void DoEffect(StatType statType, float value)
    {
        if (statType != StatType.MagicAttack || value == 0 || _statBuffPoint == null || !Owner.ActiveInHierarchy)
            return;
        // The change is shown relative to the monster's own magic attack: 30 on a value of 200
        // gives 15 percent. A missing or zero value shows nothing, which also avoids dividing by
        // zero.
        if (_monsterData?.GetSelfStatValue(StatType.MagicAttack) is { } own and not 0)
            StatFlyText.Show(_statBuffPoint, value / own * 100, inBattle: false, withPercent: true);
    }
}
