/*
 * Draws the equipment page and passes its button presses on, without deciding anything about the
 * items themselves. Its owner calls Init with a receiver, and presses of the four buttons go to
 * that receiver. Whoever fills the grid clones cells from the two templates, reads the layout
 * numbers and colliders from the properties, and sets locks and scrolling through the methods.
 */
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Heroes;

public interface IMonsterInfoEquipPageEventReceiver
{
    void OnFilterButtonPressed();

    void OnEquipAutoPressed();

    void OnUnequipAllPressed();

    void OnSummonPressed();
}

/// <summary>
/// A grid of equipment with a filter and two buttons, for the monster screen and the forge. <see cref="EquipGrid"/> fills it.
/// </summary>
public sealed class MonsterInfoEquipPageView : SceneNode
{
    // From the blueprint.
    private SceneItem emptyCellReference = null!;
    private EquipItem itemCellReference = null!;
    private Transform itemsParent = null!;
    private SceneItem lockContainer = null!;
    private EquipPageFilter equipFilter = null!;
    private SceneItem bestPimp = null!;
    private CNVSButtonListener filterButton = null!;
    private CNVSButtonListener equipBestButton = null!;
    private DefaultButtonComponent equipBestButtonComponent = null!;
    private CNVSButtonListener unequipAllButton = null!;
    private DefaultButtonComponent unequipAllButtonComponent = null!;
    private CNVSButtonListener summonButton = null!;
    private ScrollRect scrollRect = null!;
    private BoxCollider itemsCollider = null!;
    private BoxCollider itemSlotsCollider = null!;
    private Transform draggableParent = null!;
    /// <summary>
    /// These three numbers are only handed out through the properties; nothing in this class
    /// applies them, so changing one affects the code that lays out the grid.
    /// </summary>
    private int minRows = 5;
    private int itemsInARow = 6;
    private int minItemCountToBeScrollable = 24;

    private IMonsterInfoEquipPageEventReceiver? _eventReceiver;

    public BoxCollider ItemsCollider => itemsCollider;
    public BoxCollider ItemSlotsCollider => itemSlotsCollider;
    public EquipPageFilter EquipFilter => equipFilter;
    public ScrollRect ScrollRect => scrollRect;
    public Transform DraggableParent => draggableParent;
    public int MinRows => minRows;
    public int ItemsInARow => itemsInARow;
    public int MinItemCountToBeScrollable => minItemCountToBeScrollable;
    /// <summary>
    /// Both lock properties read the button's own state, so there is no second flag to keep in step
    /// with SetLocked.
    /// </summary>
    public bool IsEquipBestButtonLocked => equipBestButton.lockedState;
    public bool IsUnequipButtonLocked => unequipAllButton.lockedState;

    /// <summary>
    /// The button handlers read this field at each press, so Init may come before or after
    /// OnStarted, and a later call redirects the presses. Without a receiver a press does nothing.
    /// </summary>
    public void Init(IMonsterInfoEquipPageEventReceiver eventReceiver) => _eventReceiver = eventReceiver;

    /// <summary>
    /// Clones the template's whole scene item and then fetches the component from the copy, so the
    /// template must carry an EquipItem on its owner.
    /// </summary>
    public EquipItem GetNewEquipItem() => Copy(itemCellReference.Owner).Get<EquipItem>()!;

    public SceneItem GetNewEmptyCell() => Copy(emptyCellReference);

    public void SetLockImage(bool on) => lockContainer.SetActive(on);

    public void SetBestPimp(bool on) => bestPimp.SetActive(on);

    public void SetScrollable(bool on)
    {
        if (!on)
            ScrollToTop(); // else the few cells that are left might stay out of view
        scrollRect.Vertical = on;
    }

    /// <summary>
    /// Velocity is cleared along with the position, or leftover momentum would carry the content
    /// away from the top again.
    /// </summary>
    public void ScrollToTop()
    {
        scrollRect.Velocity = default;
        scrollRect.Content!.AnchoredPosition = default;
    }

    /// <summary>
    /// A lock wins over the colour: locked with needYellow still looks Locked, and only an unlocked
    /// button chooses between Yellow and Green. The lock and the background are separate settings,
    /// so both are set here together.
    /// </summary>
    public void SetBestButtonLocked(bool locked, bool needYellow)
    {
        equipBestButton.SetLocked(locked);
        equipBestButtonComponent.SetBgState(
            locked ? BackgroundButtonStates.Locked : needYellow ? BackgroundButtonStates.Yellow : BackgroundButtonStates.Green);
    }

    public void SetUnequipButtonLocked(bool locked)
    {
        unequipAllButton.SetLocked(locked);
        unequipAllButtonComponent.SetBgState(locked ? BackgroundButtonStates.Locked : BackgroundButtonStates.Default);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(filterButton, () => _eventReceiver?.OnFilterButtonPressed());
        ButtonEventListener.SetFunctionToButton(equipBestButton, () => _eventReceiver?.OnEquipAutoPressed());
        ButtonEventListener.SetFunctionToButton(unequipAllButton, () => _eventReceiver?.OnUnequipAllPressed());
        ButtonEventListener.SetFunctionToButton(summonButton, () => _eventReceiver?.OnSummonPressed());
    }

    /// <summary>
    /// The copy takes the layer of this view, children included, and is switched on explicitly, so
    /// the template itself can stay inactive.
    /// </summary>
    private SceneItem Copy(SceneItem template)
    {
        var copy = Blueprint.Clone(template, itemsParent);
        copy.SetLayerWithChildren(Owner.Layer);
        copy.SetActive(true);
        return copy;
    }
}
