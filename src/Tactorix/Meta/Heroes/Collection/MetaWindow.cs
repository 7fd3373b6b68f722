using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>The collection: a card for every friend of the game, on the shelves of a dresser.</summary>
public sealed class MetaWindow : WindowScriptCore<MetaWindow>, IMetaWindow
{
    // From the blueprint.
    private ButtonListener CloseButton = null!;
    private MetaCarousel carousel = null!;
    private MetaWindowTop metaWindowTop = null!;

    private readonly List<LabelWidget> _allLabels = [];

    private bool _wasCovered; // since the cards were filled

    /// <summary>In the order of the cards.</summary>
    public IReadOnlyList<MonsterData> ShownMonsters { get; private set; } = [];

    /// <summary>Badges wait for the end of the first lessons.</summary>
    internal bool ShowsPimps { get; private set; }

    internal MetaCarousel Cards => carousel;

    internal MetaWindowTop Top => metaWindowTop;

    private MetaDropList Filters => metaWindowTop.GetMetaDropList();

    /// <param name="refreshSettings">Whether filters and scroll position are reset.</param>
    public static void ShowMetaWindow(
        Action? onHide = null, Action? onCompleteShow = null, bool refreshSettings = true, FilterChosenData? filters = null)
    {
        instance.Init(refreshSettings, filters);
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false, onHide);
    }

    void IMetaWindow.ShowMetaWindow(Action? onHide) => ShowMetaWindow(onHide);

    public void Init(bool refreshSettings, FilterChosenData? filters)
    {
        _wasCovered = false;
        PrepareBestEquip();
        ShowsPimps = TutorialUtils.IsMainTutorialCompleted();
        Filters.SetMonsters(UserArmyModule.instance.GetMonstersForShowInMeta()); // before the filters are tried on them
        metaWindowTop.Connect(() => UpdateMonsters(refreshSettings: true));
        metaWindowTop.ResetLabels = ResetLabels;
        if (filters != null)
            metaWindowTop.SetFilter(filters);
        else if (refreshSettings)
            metaWindowTop.RefreshFilters();
        else
            metaWindowTop.CheckFilters();
        UpdateMonsters(refreshSettings);
        Initializer.WaitForCondition(() => this == null || Owner.ActiveInHierarchy, () => this.Live()?.PlayShowAnimations());
    }

    public override void OnUnfocus()
    {
        base.OnUnfocus();
        _wasCovered = true;
    }

    /// <summary>The way from a monster's page may have led through summons and other pages.</summary>
    public override void OnFocus()
    {
        base.OnFocus();
        if (_wasCovered)
            OnUpdateMeta();
    }

    public override void Dispose()
    {
        base.Dispose();
        carousel.Dispose();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(CloseButton, OnClose);

    protected override void OnDisabled() => PrepareBestEquip();

    /// <summary>Wraps Asian texts again after a list has opened over them.</summary>
    private void ResetLabels()
    {
        if (!Localization.instance.IsAsianLocalization)
            return;
        _allLabels.Clear();
        Owner.GetAllInChildren(_allLabels, inactive: true);
        _allLabels.ForEach(label => label.ProcessText());
    }

    private void UpdateMonsters(bool refreshSettings)
    {
        var shown = Filters.UpdateArmy();
        shown.Sort(metaWindowTop.ReadyToPromoteIsPressed ? MonsterDataUtils.SortMonstersFuncForPromoteAndEquipBest
            : metaWindowTop.HasMagicEquipIsPressed ? MonsterDataUtils.SortMonstersFuncForMagicEquip
            : MonsterDataUtils.SortMonstersFunc);
        ShownMonsters = shown;
        shown.ForEach(monster => monster.CheckFoil()); // here, and not for every card that scrolls in
        carousel.Init(shown.ConvertAll(monster => new MetaMonsterDataFacade(monster, shown, OnUpdateMeta)), refreshSettings);
        Filters.CheckActiveFilters();
        metaWindowTop.CheckToggles();
    }

    /// <summary>Runs when a monster's page closes. Resets the filters if no monster matches them any more.</summary>
    private void OnUpdateMeta() => Initializer.WaitForOneFrame(() =>
    {
        if (this == null || !isShown || !_wasCovered) // other windows may close with the page
            return;
        PrepareBestEquip(); // outfits may have changed
        Init(refreshSettings: !Filters.HasMonsterForShow(), null);
    });

    private void PrepareBestEquip()
    {
        CreateBestSetUtils.ResetCachedEquipCollection();
        Filters.ClearEquipBestDictionary();
    }

    private void PlayShowAnimations() =>
        carousel.visualAdapters.FindAll(adapter => adapter.Owner.ActiveSelf).ForEach(adapter => adapter.PlayShowAnimation());

    private void OnClose()
    {
        carousel.visualAdapters.ForEach(adapter => adapter.PlayHideAnimation());
        WindowManager.HideWindow(NAME, onComplete: Dispose);
    }
}
