/*
 * Fills the synergy tooltips, which share one way of listing levels: SynergyEntryElementCNVS.Show
 * makes a row per level and asks a predicate whether that level is active. The views differ in the
 * predicate they pass and in what they add around the list. The plain view marks all levels
 * active, the badge view compares with the reached level, and the battle view looks levels up in
 * the active elements and adds portraits of the members.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Synergies;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Heroes;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>The levels of a synergy, and nothing else.</summary>
public class HintCompletedWindowSynergyView : HintView<HintCompletedWindowSynergyModel>
{
    private readonly List<SynergyEntryElementCNVS> _synergyElements = []; // from the blueprint

    public override void InitContents(HintCompletedWindowSynergyModel model) => ShowLevels(model.ExportData, _ => true);

    /// <summary>
    /// The predicate receives levels counted from 1, not row indexes.
    /// </summary>
    protected void ShowLevels(SynergyExportData data, Predicate<int> isActive) =>
        SynergyEntryElementCNVS.Show(_synergyElements, data, isActive);
}

/// <summary>A synergy's badge, name and levels.</summary>
public sealed class HintSynergyView : HintCompletedWindowSynergyView
{
    // From the blueprint.
    private RaceClassElement synergyIcon = null!;
    private CanvasText synergyName = null!, synergyDescr = null!;

    public override void InitContents(HintCompletedWindowSynergyModel model)
    {
        synergyIcon.Init(model.synergy, locked: false);
        synergyName.Text = model.synergy.GetName();
        // Levels up to the reached one are active: with ActiveLevel at 2, levels 1 and 2 are lit
        // and level 3 is dimmed.
        ShowLevels(model.ExportData, level => model.ExportData.ActiveLevel >= level);
        synergyDescr.Text = model.synergy.GetDescription();
    }
}

/// <summary>The same with the synergy's members, those of the player first.</summary>
public sealed class HintBattleSynergyView : HintView<HintBattleSynergyModel>
{
    // From the blueprint.
    private readonly List<SynergyMonsterPortrait> portraits = [];
    private readonly List<SynergyEntryElementCNVS> synergyLevelsDescriptions = [];
    private RaceClassElement synergyIcon = null!;
    private CanvasText classRaceName = null!, synergyDescription = null!;

    public override void InitContents(HintBattleSynergyModel model)
    {
        var data = model.SynergyExportData;
        var player = model.LocalParticipant;
        // Whether a member is on the field or in the hand is looked up once and kept beside it,
        // for sorting and for the portrait. Members on the field come first, and among those the
        // ones also in the hand; then come those just in the hand, then the rest. Ties go to the
        // lower rarity, then to the higher id, which keeps the order stable between openings.
        var members = data.synergy.EligibleMonsters
            .Select(monster =>
                (Monster: monster, OnField: player.IsMonsterOnField(monster.monsterId), InHand: player.IsMonsterInHand(monster.monsterId)))
            .OrderByDescending(member => member.OnField)
            .ThenByDescending(member => member.InHand)
            .ThenBy(member => member.Monster.rarity)
            .ThenByDescending(member => member.Monster.monsterId)
            .ToList();
        portraits.Fill(members.Count, (portrait, i) => portrait.Init(members[i].Monster, members[i].OnField, members[i].InHand));
        synergyIcon.Init(data.synergy, locked: false);
        classRaceName.Text = data.synergy.GetName();
        // Here a level is lit if activeElements contains its number, so a lower level is not lit
        // merely because a higher one is.
        SynergyEntryElementCNVS.Show(synergyLevelsDescriptions, data, data.activeElements.Contains);
        synergyDescription.Text = data.synergy.GetDescription();
    }
}

/// <summary>One level of a synergy: how many members it takes and what it does.</summary>
public sealed class SynergyEntryElementCNVS : SceneNode
{
    // From the blueprint.
    private CanvasText _requiredCount = null!, _skillDescription = null!;
    private CanvasGroup _canvasGroup = null!;
    private float _inactiveAlpha = 0.35f;

    private readonly SkillDescriptionCreator _descriptionCreator = new(new ConfigLocalizationService());

    /// <param name="level">From 1.</param>
    public void Init(SynergyExportData synergyData, int requiredUnits, int level, bool active)
    {
        _requiredCount.Text = HintContents.Text(requiredUnits);
        // The description is localized for this level first, and its color markup is then
        // converted for the canvas text.
        _skillDescription.Text = MiniEventUtils.ConvertColorStringFromWdgtToCnvs(_descriptionCreator.Localize(synergyData, level));
        _canvasGroup.Alpha = active ? 1 : _inactiveAlpha;
    }

    /// <summary>
    /// Row i shows level i + 1, so three levels give rows 0 to 2 and ask the predicate about 1, 2
    /// and 3. The required units come from the level entry at the row's own index.
    /// </summary>
    internal static void Show(List<SynergyEntryElementCNVS> rows, SynergyExportData data, Predicate<int> isActive)
    {
        var levels = data.synergy.GetSynergyLevels();
        rows.Fill(levels.Count, (row, i) => row.Init(data, levels[i].minRequiredUnits, i + 1, isActive(i + 1)));
    }
}
