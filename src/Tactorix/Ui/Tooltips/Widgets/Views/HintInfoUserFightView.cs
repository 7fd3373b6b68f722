/*
 * Lays out a participant's monsters in one or two rows and fits the synergies and the background
 * to the width that results. InitContents fixes the row and column counts first, because
 * CalculateAbsoluteSize works from them. OnLateFrame keeps the separate canvas of the monsters in
 * step with the panel's fading.
 */
using System.Numerics;
using Tactorix.Battle.Screens.Synergies;
using Tactorix.Match;
using PlayerMonsterInfoElement = Tactorix.Ui.Tooltips.Views.PlayerMonsterInfoElement;

namespace Tactorix.Ui.Tooltips.Widgets.Views;

/// <summary>A participant's board, might and active synergies.</summary>
public sealed class HintInfoUserFightView : HintView<IParticipant>
{
    private const int MinMonsterCount = 2, HeadHeight = 70;

    // From the blueprint. The monsters lie on a canvas of their own.
    private readonly List<PlayerMonsterInfoElement> _monsterElements = [];
    private readonly List<SynergyElementWdgt> _synergyElements = [];
    private WidgetGrid _monsterElementGrid = null!, _synergyGrid = null!;
    private CanvasGroup _monsterCanvas = null!;
    private Widget _bgWidget = null!;
    private LabelWidget _mightLabel = null!;

    /// <summary>
    /// The counts of an empty board, so that the size can be asked for before a model is set.
    /// </summary>
    private int _rowCount = 1, _columnCount = MinMonsterCount;

    protected override void InitContents(IParticipant model)
    {
        var mode = Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetTurnController().ModeDataProvider;
        var monsters = HintContents.StrongestFirst(model.GetArmy().Values);
        // Rounded up to an even number, so that two rows are equally long. Five monsters take 6
        // places in 2 rows of 3; none or two take 2 places in 1 row.
        var places = Math.Max(MinMonsterCount, monsters.Count + monsters.Count % 2);
        _rowCount = places > MinMonsterCount ? 2 : 1;
        _columnCount = places / _rowCount;
        // Places beyond the last monster are initialised with the default value, and mode is null
        // outside a match.
        _monsterElements.Fill(places, (element, i) => element.Init(monsters.ElementAtOrDefault(i), mode));
        _monsterElementGrid.MaxPerLine = _columnCount;
        _monsterElementGrid.Reposition();

        // Not GetAbsoluteSize, which would still return the size stored for the previous model.
        var size = CalculateAbsoluteSize();
        var synergies = HintContents.ActiveSynergies(monsters);
        // Synergies that do not fit the width are left out. With monster cells of 100 in three
        // columns the width is 310, so synergy cells of 60 leave room for five.
        _synergyElements.Fill(
            Math.Min(synergies.Count, (int)(size.X / _synergyGrid.CellWidth)), (element, i) => element.Init(synergies[i], null, null));
        _synergyGrid.Reposition();
        _mightLabel.Text = HintContents.Text(model.GetArmyMight());
        _bgWidget.Width = (int)size.X;
        _bgWidget.Height = (int)size.Y;
    }

    protected override Vector2 CalculateAbsoluteSize() =>
        new(_monsterElementGrid.CellWidth * (_columnCount + 0.1f), HeadHeight + _monsterElementGrid.CellHeight * _rowCount);

    protected override void OnLateFrame() => _monsterCanvas.Alpha = GetInParents<Panel>()!.FinalAlpha; // a panel does not fade canvases
}
