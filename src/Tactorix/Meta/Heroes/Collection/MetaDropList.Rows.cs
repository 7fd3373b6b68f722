/*
 * Shows the drop-down list of one collection filter and applies the value picked from it.
 * ShowFilters works out which values still have monsters, builds the rows and opens the sheet; a
 * tap leads to Choose, which closes the list, stores the value and raises the events. It shares
 * the predicates, chosen values and available values with the other half of the class. OpenFilter
 * says whether taps count, and it is cleared before the closing animation ends.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Appearing;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Heroes.Collection;

// The list that drops down from a filter's button.
public sealed partial class MetaDropList
{
    // From the blueprint.
    private SceneItem Container = null!, CloseButtonBG = null!, AllFiltersButton = null!, AllFiltersBG = null!;
    private LabelWidget AllFiltersLabel = null!;
    private WidgetGrid GridR = null!;
    private Widget GridBG = null!;
    private Entrance _sheet = null!;
    private List<MetaDropListElement> MetaWindowElements = [];
    /// <summary>
    /// Height that one row adds to the background.
    /// </summary>
    private int _heightSplit = 70;
    private Color _defaultTextColor, _whiteTextColor;

    /// <summary>
    /// Raised by every CloseFilter, so also when ShowFilters or SetFilter closes the list first,
    /// even if none was open.
    /// </summary>
    public Action? OnHideAction { get; set; }

    /// <summary>The filter whose list is open.</summary>
    public MethodOwner? OpenFilter { get; private set; }

    internal IReadOnlyList<MetaDropListElement> Rows => MetaWindowElements;

    public static void WrongFilter() => FlyText.ShowNotice("#fly_text_filter_no_matched_pieces");

    /// <summary>Dims values without a match among the monsters that the other filters accept.</summary>
    public void ShowFilters(MethodOwner filter, Vector3 position)
    {
        CloseFilter();
        // The filter is lifted while the available values are collected. With it in force, a list
        // opened on a chosen race would find only that race and dim all the others. SetValue then
        // puts it back, and the second UpdateArmy restores the shown army.
        _filterList[Slots[(int)filter]] = null;
        UpdateArmy();
        CheckActiveFilters();
        SetValue(filter, ValueOf(filter));
        UpdateArmy();

        InitGrid(filter, ValuesOf(filter));
        OpenFilter = filter;
        Container.Transform.Position = position;
        Container.SetActive(true);
        CloseButtonBG.SetActive(true);
        _sheet.Play();
        GridR.Reposition();
    }

    public void CloseFilter()
    {
        OpenFilter = null;
        CloseButtonBG.SetActive(false); // the next click is for what lies below
        // The animation ends later, and another filter may have been opened by then; the container
        // is switched off only if none is open.
        if (Container.ActiveInHierarchy)
            _sheet.Leave(() => Container.SetActive(OpenFilter != null));
        else
            Container.SetActive(false);
        OnHideAction?.Invoke();
    }

    /// <summary>A tap beside the list chooses the old value again.</summary>
    public void CloseFilterClick()
    {
        if (OpenFilter is { } filter)
            Choose(filter, ValueOf(filter));
    }

    public void Choose(MethodOwner filter, int value)
    {
        // CloseFilter clears OpenFilter, so a second tap on a row during the animation ends here.
        if (OpenFilter != filter)
            return; // the list is folding up
        CloseFilter();
        SetValue(filter, value);
        TellValues();
        OnChangeFilter?.Invoke();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(CloseButtonBG, CloseFilterClick);

    /// <summary>
    /// The value for "any" is not among the rows; it has the AllFiltersButton.
    /// </summary>
    private static List<int> ValuesOf(MethodOwner filter) => filter switch
    {
        MethodOwner.Race => [.. Enum.GetValues<Race>().Where(race => race is not (Race.No or Race.Summon)).Cast<int>()],
        MethodOwner.Class => [.. Enum.GetValues<Class>().Where(kind => kind is not (Class.NoClass or Class.Summon)).Cast<int>()],
        MethodOwner.Rarity => [.. MonsterDataUtils.GetRaritiesMonsters().Cast<int>()],
        _ => [(int)EquipState.Equipped, (int)EquipState.NotEquipped, (int)EquipState.EquipBest],
    };

    private void InitGrid(MethodOwner filter, List<int> values)
    {
        // The height changes by the difference in rows, so this must run before Fill alters which
        // are active. Going from 8 rows to 3 takes off 5 × 70 = 350. ActiveSelf still counts rows
        // while the container is off.
        GridBG.Height += (values.Count - MetaWindowElements.Count(row => row.Owner.ActiveSelf)) * _heightSplit;
        MetaWindowElements.GrowTo(values.Count, GridR.Transform).Fill(values, (row, value) =>
        {
            var isAvailable = _available.Contains((filter, value));
            row.Show(filter, value, isFaded: !isAvailable, isChosen: value == ValueOf(filter));
            row.SetBorderLine(value != values[^1]);
            // A dimmed row stays tappable but only shows a notice, and the list remains open.
            ButtonEventListener.AddFunctionToButton(row, isAvailable ? () => Choose(filter, value) : WrongFilter);
        });

        Localization.Localize(AllFiltersLabel, filter switch
        {
            MethodOwner.Race => "#filter_all_races",
            MethodOwner.Class => "#filter_all_classes",
            MethodOwner.Rarity => "#filter_all_rarities",
            _ => "#filter_all_equip",
        });
        AllFiltersBG.SetActive(ValueOf(filter) == 0);
        AllFiltersLabel.Color = ValueOf(filter) == 0 ? _whiteTextColor : _defaultTextColor;
        ButtonEventListener.AddFunctionToButton(AllFiltersButton, () => Choose(filter, 0));
    }
}
