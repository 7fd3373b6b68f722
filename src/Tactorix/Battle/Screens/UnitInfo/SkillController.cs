/*
 * Keeps one skill button in step with the monster last passed to InitSkill, which sets the icon,
 * foil and active look and subscribes to that monster's stat changes. Each reported change of
 * magic attack then floats over the button as a percentage, through DoEffect. A click goes through
 * ShowSkillInfo, which builds the text at that moment from the unit or, without one, from the
 * monster data. Before InitSkill a click does nothing.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.UnitInfo;

/// <summary>A button with a monster's skill. It opens the skill's tooltip.</summary>
public sealed class SkillController : SceneNode
{
    // From the blueprint.
    private SpriteWidget _skillIcon = null!;
    private ChangeStateButton _skillInfoButton = null!;
    private SceneNode _statBuffPoint = null!;
    private SceneItem _foilEffect = null!;

    private readonly SkillDescriptionCreator _skillDescriptionCreator = new(new ConfigLocalizationService());
    /// <summary>
    /// One delegate instance serves both subscribing and unsubscribing in Follow.
    /// </summary>
    private readonly Action<StatType, float> _doEffect;
    private Action? _onReinitLabels;
    private MonsterData? _monsterData;
    private IFieldUnit? _fieldUnit;
    /// <summary>
    /// Selects the tooltip variant for the monster window. Nothing here resets it, so it stays set
    /// for the life of the node.
    /// </summary>
    private bool _isMonsterInfo;

    public SkillController() => _doEffect = DoEffect;

    /// <param name="reinitLabels">Runs whenever the tooltip opens.</param>
    /// <param name="unit">The monster's unit if it is fighting. The text then contains its current values.</param>
    public void InitSkill(MonsterData monsterData, Action? reinitLabels, IFieldUnit? unit)
    {
        _onReinitLabels = reinitLabels;
        _fieldUnit = unit;
        Follow(monsterData);
        _skillIcon.SpriteName = monsterData.staticData.skillIcon;
        UpdateFoilEffect(monsterData);
        // One skill with an active trigger is enough to give the whole button its chosen state.
        _skillInfoButton.SetChosen(monsterData.GetSkills()
            .Any(skill => HasActiveSkill(skill.GetStartTriggerData().triggers.Select(trigger => trigger.TriggerName))));
    }

    public void UpdateFoilEffect(MonsterData monsterData) => _foilEffect.SetActive(monsterData.IsFoiled);

    /// <summary>Returns whether a skill with these triggers is active rather than passive.</summary>
    public static bool HasActiveSkill(IEnumerable<string> triggerNames) => SkillControllerCNVS.HasActiveSkill(triggerNames);

    public void SetMonsterInfoActive() => _isMonsterInfo = true;

    public void ShowSkillInfo()
    {
        if (_monsterData == null)
            return;
        var text = _fieldUnit != null ? _skillDescriptionCreator.Localize(_fieldUnit) : _skillDescriptionCreator.Localize(_monsterData);
        var title = Localization.Localize($"#monster_{_monsterData.monsterId}_skill_name");
        if (_isMonsterInfo)
            HintUtil.ShowSkillInfoMonsterWindowHint(_skillInfoButton.Owner, title, text, _monsterData.IsFoiled);
        else
            HintUtil.ShowSkillInfoHint(_skillInfoButton.Owner, title, text, _monsterData.IsFoiled);
        _onReinitLabels?.Invoke();
    }

    /// <summary>Shows how much the monster's last change has improved the skill.</summary>
    public void AnimatePromote(MonsterData data) =>
        DoEffect(StatType.MagicAttack, data.statsItemDelta.GetValueOrDefault(StatType.MagicAttack));

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(_skillInfoButton, ShowSkillInfo);

    /// <summary>
    /// Without this the monster data would keep a reference to the destroyed node and go on calling
    /// DoEffect on it.
    /// </summary>
    protected override void OnDestroyed() => Follow(null);

    private void Follow(MonsterData? data)
    {
        // Repeated initialisation with the same object leaves the single subscription in place.
        if (ReferenceEquals(data, _monsterData))
            return;
        // The old monster must be released before the field is overwritten, or its changes would
        // still appear on this button.
        if (_monsterData != null)
            _monsterData.OnStatChange -= _doEffect;
        _monsterData = data;
        if (data != null)
            data.OnStatChange += _doEffect;
    }

    private void DoEffect(StatType statType, float value)
    {
        // The change is shown relative to the monster's own value: 15 against 60 gives "+25%". A
        // zero change shows nothing, and a zero own value is excluded because it would be the
        // divisor.
        if (statType == StatType.MagicAttack && value != 0 && _monsterData!.GetSelfStatValue(StatType.MagicAttack) is var own and not 0)
            StatBuffText.Show(_statBuffPoint, value / own * 100, inBattle: false, withPercent: true);
    }
}
