using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Ui.Tooltips;

// TODO: a beginning: it shows, but doesn't follow promotions yet.

/// <summary>A monster's skill: its own, or the one that a magic item gives.</summary>
public sealed class SkillControllerCNVS : SceneNode
{
    private static readonly string[] ActiveTriggers = ["ACTIVE_SKILL", "ON_ACTIVE", "SUMMON_LIMIT_TRIGGER"];

    // From the blueprint.
    private CanvasImage _skillIcon = null!;
    private CanvasText? _skillName;
    private CanvasText? _description;
    private SceneItem? _activeSkillFrame;
    private SceneItem? _passiveSkillFrame;
    private SceneItem? _foilEffect;

    private readonly SkillDescriptionCreator _skillDescriptionCreator = new(new ConfigLocalizationService());

    public void InitSkill(MonsterData monster)
    {
        var (item, texts) = (MagicItem(monster), Describe(monster));
        _skillIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(item?.staticData.SkillIcon is { Length: > 0 } own ? own : monster.staticData.skillIcon);
        if (_foilEffect != null)
            _foilEffect.SetActive(monster.IsFoiled);
        if (_skillName != null)
            _skillName.Text = texts.Title;
        if (_description != null)
            _description.Text = texts.Description;
        var skills = item?.GetSkills(monster.GetGrade()) ?? monster.GetSkills();
        var isActive = skills.Any(skill => HasActiveSkill(skill.GetStartTriggerData().triggers.Select(trigger => trigger.TriggerName)));
        if (_activeSkillFrame == null || _passiveSkillFrame == null)
            return;
        _activeSkillFrame.SetActive(isActive);
        _passiveSkillFrame.SetActive(!isActive);
    }

    public static bool HasActiveSkill(IEnumerable<string> triggers) =>
        triggers.Any(trigger => Array.Exists(ActiveTriggers, active => trigger.Contains(active, StringComparison.Ordinal)));

    /// <summary>Name and text of the skill; both empty, with an error in the log, when the text can't be written.</summary>
    public HintMonsterInfoSkillModel Describe(MonsterData monster)
    {
        var item = MagicItem(monster);
        try
        {
            var text = item == null ? _skillDescriptionCreator.Localize(monster) : _skillDescriptionCreator.Localize(item.staticData, monster);
            return new(
                Localization.Localize(item?.staticData.SkillName ?? $"#monster_{monster.monsterId}_skill_name"),
                MiniEventUtils.ConvertColorStringFromWdgtToCnvs(text), monster.IsFoiled);
        }
        catch (Exception e) when (e is FormatException or ArgumentException or KeyNotFoundException or InvalidOperationException)
        {
            Log.Error($"Couldn't create skill description for monster {monster.monsterId}! Check localization for errors! {e.Message}");
            return new("", "", monster.IsFoiled);
        }
    }

    private static MagicEquipData? MagicItem(MonsterData monster) => monster.EquippedItems.OfType<MagicEquipData>().LastOrDefault();
}
