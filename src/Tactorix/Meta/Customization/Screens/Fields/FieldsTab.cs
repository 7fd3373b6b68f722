/*
 * Fills the arena tab with sorted cards and a large preview of the selected arena. Show prepares
 * the cards, selects an arena, puts the cards into their hidden state and, a frame later, scrolls
 * to the selection and lets them appear. Clicking a card leads to UpdatePreview, which changes
 * _currentData, the title and the selection. Updates of the module redraw the cards around that
 * same selection.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Appearing;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Customization.Screens.Fields;

/// <summary>A card for each arena, and a large view of the selected one.</summary>
public sealed class FieldsTab : CustomizationChoiceTab
{
    // From the blueprint.
    private WidgetGrid elementsGrid = null!;
    private List<FieldPreviewElement> previewElements = [];
    private WidgetScrollView elementsSlider = null!;
    private SpriteWidget previewSprite = null!;
    private Entrance _previewEntrance = null!;
    private SceneItem titleRegularContainer = null!, titleLockedContainer = null!, titleOfferContainer = null!;
    private LabelWidget previewNameRegular = null!, previewNameLocked = null!, lockText = null!, titleOfferLabel = null!;

    /// <summary>
    /// Null only until Show has selected an arena; the cards compare themselves with it.
    /// </summary>
    private ArenaData? _currentData;

    public override CustomizationTabType Type => CustomizationTabType.Field;

    /// <summary>
    /// Cards are reused between openings, so only the active ones count. Each read builds a new
    /// list.
    /// </summary>
    internal List<FieldPreviewElement> Cards => previewElements.FindAll(card => card.Owner.ActiveSelf);

    public override void Show(CustomizationTabParameters parameters)
    {
        var arenas = CustomizationUtils.SortArenas(Module, Module.GetAllShownItems(CustomizationType.Arena).Cast<ArenaData>());
        previewElements.GrowTo(arenas.Count, elementsGrid.Transform).Fill(arenas, (card, arena) => card.Init(arena, Module, UpdatePreview));
        // Four digits keep the names in the order of the arenas: 0002 sorts before 0010, where 2
        // would come after 10.
        foreach (var (i, card) in previewElements.Index())
            card.Name = "MiniatureFields_" + i.ToString("0000", CultureInfo.InvariantCulture);
        AnimateShow();
        elementsGrid.Reposition();
        // Without this, UpdatePreview would return early for the arena shown last time, and its
        // title and picture would not be refreshed.
        _currentData = null;
        UpdatePreview(
            ArenaDataHelper.GetDecorDataById(parameters.customizationId) ?? (ArenaData)Module.GetCurrentItem(CustomizationType.Arena));
        OnModuleUpdated();
        Cards.ForEach(card => card.SetHiddenState());
        this.NextFrame(RecenterScrollView);
    }

    public override void Hide()
    {
        base.Hide();
        HideCards(Cards.Select(card => (Action)card.AnimateHide));
    }

    /// <summary>
    /// Module updates redraw only the cards and the counter, so the title is brought up to date
    /// here. It needs the arena selected by Show.
    /// </summary>
    public override void OnFocus()
    {
        OnModuleUpdated();
        UpdateTitle(_currentData!);
    }

    protected override void OnModuleUpdated()
    {
        foreach (var card in Cards)
        {
            card.UpdateVisual();
            card.UpdateSelection(_currentData);
        }
        UpdateCounter(CustomizationType.Arena, Cards.Count);
    }

    private void UpdatePreview(ArenaData arena)
    {
        if (arena == _currentData)
            return;
        // Set before anything else, because SetItemsSeen below can raise OnUpdated, which redraws
        // the cards with this selection.
        _currentData = arena;
        UpdateTitle(arena);
        previewSprite.SpriteName = arena.ImagePreviewBig;
        _previewEntrance.Play();
        Cards.ForEach(card => card.UpdateSelection(arena));
        // Relies on UpdateTitle having just switched the containers. An arena under the locked
        // title is not marked as seen.
        if (titleRegularContainer.ActiveSelf)
            Module.SetItemsSeen([arena]);
    }

    private void UpdateTitle(ArenaData arena)
    {
        var isOffer = arena.IsUnlocked && Module.IsOffered(arena);
        // An offer counts as regular as well, so both containers are on for it. For example, an
        // unlocked arena tied to a reward gets the regular title only while an event offers it or
        // once it is received.
        var isRegular = arena is { IsUnlocked: true, LockedByReward: false } || Module.IsItemReceived(arena) || isOffer;
        titleRegularContainer.SetActive(isRegular);
        titleLockedContainer.SetActive(!isRegular);
        titleOfferContainer.SetActive(isOffer);
        previewNameRegular.Text = previewNameLocked.Text = arena.GetName();
        if (isOffer)
            titleOfferLabel.Text = arena.EventUnlock!.GetDescription(full: true);
        if (!isRegular)
            Localization.Localize(lockText, arena.Id == Constants.tutorial_reward_arena_id
                ? "#tutorial_reward_arena_title_lock_description"
                : arena.GetLockText(full: true));
    }

    private void RecenterScrollView()
    {
        // The content is fitted before centring, which depends on its bounds. If no card has the
        // selected id, the list is not centred; the cards appear either way.
        elementsSlider.FitToContent();
        if (Cards.Find(card => card.ArenaID == _currentData?.Id).Live() is { } shown)
            elementsSlider.CenterWithinBounds(shown.Transform, animated: false);
        ShowCards(Cards.Select(card => (Action)card.AnimateShow));
    }
}
