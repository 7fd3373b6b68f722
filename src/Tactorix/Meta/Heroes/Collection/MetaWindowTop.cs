/*
 * Connects the filter controls above the collection with the MetaDropList that holds the filters.
 * The list reports chosen values and its closing through the callbacks that Connect installs, so
 * Connect comes before any filter is set. Each toggle instead writes a predicate into its own slot
 * of the list and keeps its pressed look itself. The window applies filters through SetFilter,
 * RefreshFilters or CheckFilters, and calls CheckToggles once its cards are filled.
 */
using System.Globalization;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>The collection's might, its four lists of filters and its two toggles.</summary>
public sealed class MetaWindowTop : SceneNode
{
    // From the blueprint.
    private LabelWidget might_TF = null!;
    private WidgetGrid _filtersGrid = null!;
    private MetaDropList _metaDropList = null!;
    private MetaFilterButton ButtonShowRace = null!, ButtonShowClass = null!, ButtonShowRarity = null!, ButtonShowEquipState = null!;
    private MetaFilterToggle MonsterReadyToPromoteButton = null!, MonsterHasMagicEquipButton = null!;
    private SceneItem MagicEquipPimp = null!;

    public bool ReadyToPromoteIsPressed => MonsterReadyToPromoteButton.IsOn;

    public bool HasMagicEquipIsPressed => MonsterHasMagicEquipButton.IsOn;

    private MetaFilterButton[] FilterButtons => [ButtonShowRace, ButtonShowClass, ButtonShowRarity, ButtonShowEquipState];

    /// <summary>
    /// Decides both whether the promote toggle is visible and whether a press may switch it on.
    /// </summary>
    private bool HasSomethingToImprove => _metaDropList.HasMonsterToPromote() || _metaDropList.HasMonstersWithBestEquip();

    /// <summary>Runs when a filter's list has opened.</summary>
    public Action? ResetLabels { get; set; }

    public MetaDropList GetMetaDropList() => _metaDropList;

    /// <summary>The window is filled before it first wakes, so this can't wait for the start.</summary>
    public void Connect(Action onChangeFilter)
    {
        // Plain assignments replace the earlier handlers, so the window can connect on every Init
        // without piling them up.
        _metaDropList.OnChangeFilter = onChangeFilter;
        _metaDropList.OnFilterChosenData = SetVisualFilter;
        _metaDropList.OnHideAction = () => Array.ForEach(FilterButtons, button => button.SetOpen(false));
    }

    /// <summary>Ignores values that no monster has.</summary>
    public void SetFilter(FilterChosenData filterChosenData)
    {
        _metaDropList.SetFilter(filterChosenData);
        // The values have to be set before they can be tried. The reset is the list's own
        // RefreshFilters; the one below would lead back here.
        if (!_metaDropList.HasMonsterForShow())
            _metaDropList.RefreshFilters();
        MonsterReadyToPromoteButton.IsOn = MonsterHasMagicEquipButton.IsOn = false;
    }

    public void RefreshFilters() => SetFilter(new());

    /// <summary>Switches the toggles off when no friend is left that can be improved.</summary>
    public void CheckFilters()
    {
        // Goes by the promote toggle: an empty result with only the magic toggle on changes
        // nothing. The window fills its cards right after this call, so no event is sent.
        if (!ReadyToPromoteIsPressed || _metaDropList.HasMonsterForShow())
            return;
        SetPromoteFilter(false, isSendEvent: false);
        SetMagicEquipFilter(false, isSendEvent: false);
    }

    /// <summary>Shows a toggle only while some monster would match it.</summary>
    public void CheckToggles()
    {
        MonsterReadyToPromoteButton.Owner.SetActive(HasSomethingToImprove);
        MonsterHasMagicEquipButton.Owner.SetActive(_metaDropList.HasMonstersWithMagicEquip());
        MagicEquipPimp.SetActive(
            UserArmyModule.instance.GetCollection().Any(monster => MagicItemModule.instance.MonsterNeedsAttention(monster.monsterId)));
        // Comes after the toggles are shown or hidden, so that the grid is laid out for those now
        // active.
        _filtersGrid.Reposition();
    }

    protected override void OnStarted()
    {
        // Each turn of the loop has its own variable, so each handler keeps its own button.
        foreach (var button in FilterButtons)
            ButtonEventListener.AddFunctionToButton(button, () => Open(button));
        ButtonEventListener.AddFunctionToButton(MonsterReadyToPromoteButton, ReadyToPromoteButton);
        ButtonEventListener.AddFunctionToButton(MonsterHasMagicEquipButton, HasMagicEquipButton);
    }

    protected override void OnEnabled() => might_TF.Text = UserArmyModule.instance.GetNoFoilMight().ToString(CultureInfo.InvariantCulture);

    private void Open(MetaFilterButton button)
    {
        if (_metaDropList.OpenFilter == button.Filter)
            return;
        _metaDropList.ShowFilters(button.Filter, button.Transform.Position);
        // Comes after ShowFilters, because OnHideAction gives all four buttons the closed look; if
        // the switch hides another list, an earlier call would be undone.
        button.SetOpen(true);
        ResetLabels?.Invoke();
    }

    private void SetVisualFilter(FilterChosenData chosen)
    {
        // The casts keep null as null, so a choice that names one filter leaves the other buttons
        // as they are.
        ButtonShowRace.SetChosen((int?)chosen.race);
        ButtonShowClass.SetChosen((int?)chosen.@class);
        ButtonShowRarity.SetChosen((int?)chosen.rarity);
        ButtonShowEquipState.SetChosen((int?)chosen.equipState);
    }

    private void ReadyToPromoteButton()
    {
        // A toggle that is on can be switched off even when nothing matches any more; switching it
        // on needs a match.
        if (ReadyToPromoteIsPressed || HasSomethingToImprove)
            SetPromoteFilter(!ReadyToPromoteIsPressed, isSendEvent: true);
        else
            MetaDropList.WrongFilter();
    }

    private void HasMagicEquipButton()
    {
        // With no magic match, a press switches the toggle off if both toggles are on, does
        // nothing if only the promote toggle is on, and calls WrongFilter if the promote toggle is
        // off.
        if (_metaDropList.HasMonstersWithMagicEquip() || ReadyToPromoteIsPressed && HasMagicEquipIsPressed)
            SetMagicEquipFilter(!HasMagicEquipIsPressed, isSendEvent: true);
        else if (!ReadyToPromoteIsPressed)
            MetaDropList.WrongFilter();
    }

    private void SetPromoteFilter(bool on, bool isSendEvent)
    {
        // Set before SetFilter, since the window reads it to choose the sort order when a filter
        // change makes it refill the cards.
        MonsterReadyToPromoteButton.IsOn = on;
        _metaDropList.SetFilter(
            MetaDropList.PromoteSlot,
            on ? monster => monster.CanPromoteAndHasSouls() || _metaDropList.GetEquipBestValue(monster) : null, isSendEvent);
    }

    private void SetMagicEquipFilter(bool on, bool isSendEvent)
    {
        MonsterHasMagicEquipButton.IsOn = on;
        _metaDropList.SetFilter(MetaDropList.MagicEquipSlot, on ? MetaDropList.HasMagicEquip : null, isSendEvent);
    }
}
