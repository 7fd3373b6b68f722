/*
 * Builds the synergy tooltips: the full one, the one with member portraits, the bare list of
 * levels, and the warlord's. HintSynergyView stacks its parts downwards from a start point;
 * HintBattleSynergyView sets DescrShift to make room for its portraits and then runs the base
 * method. Sizes are calculated after the contents are in, because they depend on text heights and
 * on the rows shown.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Synergies;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Meta.Heroes;

namespace Tactorix.Ui.Tooltips.Widgets.Views;

/// <summary>A synergy's badge, names, description and levels.</summary>
public class HintSynergyView : HintView<SynergyExportData>
{
    /// <summary>Rows get a tenth more room than they measure.</summary>
    internal const float RowSlack = 1.1f;

    // From the blueprint.
    private readonly List<SynergyEntryElement> synergyElements = [];
    private RaceClassElementWdgt synergyIcon = null!;
    private LabelWidget synergyName = null!, literarySynergyName = null!, synergyDescr = null!;
    private Transform descrStartPoint = null!;
    private WidgetTable skillsGrid = null!;
    private float additionalHeight = 15;

    /// <summary>How far the description lies below its start point.</summary>
    protected float DescrShift { get; set; }

    protected override void InitContents(SynergyExportData model)
    {
        var synergy = model.synergy;
        synergyIcon.Init(synergy, locked: false);
        synergyName.Text = synergy.GetName();
        // A synergy belongs to a class or to a race, and only the matching field is read.
        literarySynergyName.Text = synergy.IsSynergyDataForClass()
            ? MonsterDataUtils.GetLiteraryClassName(synergy.synergyForClass)
            : MonsterDataUtils.GetLiteraryRaceName(synergy.synergyForRace);
        synergyDescr.Text = synergy.GetDescription();
        // Y points up, so subtracting moves down. Starting from the fixed point rather than from
        // the current position keeps a refill from pushing the text further down.
        synergyDescr.Transform.Position = descrStartPoint.Position - DescrShift * Vector3.UnitY;
        // activeElements holds level numbers from 1, as Show passes them.
        SynergyEntryElement.Show(synergyElements, model, model.activeElements.Contains);
        // Needs the description's new text, whose height decides where the table starts: 40 high
        // with a padding of 5 puts it 50 lower.
        skillsGrid.Transform.Position = synergyDescr.Transform.Position - (synergyDescr.Height + skillsGrid.Padding.Y * 2) * Vector3.UnitY;
        skillsGrid.Reposition();
    }

    /// <summary>
    /// The width looks at the whole list of rows, which must not be empty; the height counts active
    /// ones only. With no shift, a description of 40, an icon of 50, a name of 20 and two rows of
    /// 30 with padding 5, the height is 40 + 15 + 50 + 20 + 1.1 * 70 = 202.
    /// </summary>
    protected override Vector2 CalculateAbsoluteSize() => new(
        MathF.Max(synergyDescr.Width, synergyElements.Max(row => row.Bounds.X)),
        DescrShift + (synergyDescr.Owner.ActiveSelf
            ? synergyDescr.Height
            : 0) + additionalHeight + synergyIcon.height + literarySynergyName.Height
            + RowSlack * synergyElements.Where(row => row.Owner.ActiveSelf).Sum(row => row.Bounds.Y + skillsGrid.Padding.Y));
}

/// <summary>The same with the portraits of the synergy's members, those of the army first.</summary>
public sealed class HintBattleSynergyView : HintSynergyView
{
    private const float MONSTER_GRID_BEGIN_OFFSET = 10;

    // From the blueprint.
    private readonly List<SynergyMonsterPortraitElement> _portraitElements = [];
    private WidgetGrid monstersGrid = null!;

    protected override void InitContents(SynergyExportData model)
    {
        var battle = Locator.GetService<IBattleController>();
        // Without a match there are no members, so the callback below does not run and battle is
        // not null where it is used.
        var members = battle?.GetCurrentMatch() == null ? [] : model.synergy.EligibleMonsters.ToList();
        _portraitElements.Fill(members.Count, (portrait, i) => portrait.Init(battle!, members[i], model.ArmySide));
        // The two sides are swapped to sort in descending order. The order has to be set before
        // Reposition applies it.
        monstersGrid.CustomOrder = (one, other) =>
            other.Get<SynergyMonsterPortraitElement>()!.CompareTo(one.Get<SynergyMonsterPortraitElement>());
        monstersGrid.Reposition();
        // The cast keeps the division from dropping a part-filled line: 7 members at 5 per line
        // take 2 lines, which with cells of 40 gives 10 + 80 = 90. No members leave only the
        // offset.
        DescrShift = MONSTER_GRID_BEGIN_OFFSET + monstersGrid.CellHeight * MathF.Ceiling((float)members.Count / monstersGrid.MaxPerLine);
        // Comes last, because the base places the description by DescrShift.
        base.InitContents(model);
    }
}

/// <summary>The levels of a synergy, and nothing else.</summary>
public sealed class HintCompletedWindowSynergyView : HintView<HintCompletedWindowSynergyModel>
{
    // From the blueprint. A table, because rows of unequal height would overlap in a grid.
    private readonly List<SynergyEntryElement> synergyElements = [];
    private WidgetTable skillsGrid = null!;

    protected override void InitContents(HintCompletedWindowSynergyModel model)
    {
        // The constant predicate gives each level full alpha, whatever activeElements holds.
        SynergyEntryElement.Show(synergyElements, model.ExportData, _ => true);
        skillsGrid.Reposition();
    }

    protected override Vector2 CalculateAbsoluteSize()
    {
        var rows = synergyElements.FindAll(row => row.Owner.ActiveSelf);
        // Without active rows DefaultIfEmpty supplies 0, so Max does not throw and the size is 10
        // by 20. Rows of 200 by 30 and 200 by 44 give 210 by 94.
        return new(rows.Select(row => row.Bounds.X).DefaultIfEmpty().Max() + 10, rows.Sum(row => row.Bounds.Y) + 20);
    }
}

/// <summary>What a warlord does for the army.</summary>
public class HintWarlordSynergyViewOld : HintView<WarlordSynergyData>
{
    // From the blueprint.
    private WarlordSynergyElementWdgt _warlordElement = null!;
    private LabelWidget _warlordName = null!, _warlordText = null!, _synergyDescription = null!;
    private WidgetTable _skillsGrid = null!;
    private float _additionalHeight = 15;

    private readonly SkillDescriptionCreator _descriptionCreator = new(new ConfigLocalizationService());

    protected override void InitContents(WarlordSynergyData model)
    {
        _warlordElement.Init(model);
        _warlordName.Text = BattleWarlordsDataHelper.GetBattleWarlordById(model.WarlordId).GetName();
        _synergyDescription.Text = _descriptionCreator.Localize(model);
        // Follows the description's text, as its height affects the table.
        _skillsGrid.Reposition();
    }

    protected override Vector2 CalculateAbsoluteSize()
    {
        var bounds = SynergyEntryElement.BoundsOf(_synergyDescription);
        // Keeps the description's width and replaces the height. An element of 60, a text of 20
        // and a description of 30 with padding 5 give 15 + 60 + 20 + 1.1 * 35 = 133.5, which
        // HintSkin.Resize truncates. _warlordText counts by its height only; its text is not set
        // here.
        return bounds with
        {
            Y = _additionalHeight + _warlordElement.height + _warlordText.Height
                + HintSynergyView.RowSlack * (bounds.Y + _skillsGrid.Padding.Y),
        };
    }
}

/// <summary>
/// Adds no behaviour, but as templates are named after the class, this type has a template of its
/// own.
/// </summary>
public sealed class HintBattleWarlordSynergyViewOld : HintWarlordSynergyViewOld;
