/*
 * Draws a place on the map and the flag that may stand on it. A SectorCell keeps its state and
 * hands it on to its flags, so a caller changes both through SwitchState. The cell also lends its
 * picture to a flag, which sets the picture's size and position, and RemoveChild gives the size
 * back. The same class serves real cells, which have a table row and report clicks, and the copies
 * used in animations, which have neither.
 */
using System.Numerics;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Map.Cells;

/// <summary>The look of a cell, or of a sector on the islands.</summary>
public enum EFlagState
{
    NotReached = 0,
    Current = 1,
    Beaten = 2,
    ComingSoon = 3,
}

public interface ISectorCellEventReceiver
{
    void OnSectorCellClickAction(EFlagState itemState, Transform cellTransform);
}

/// <summary>A place on the map.</summary>
[DefaultBlueprint("Blueprints/Journey/Map/SectorCell")]
public sealed class SectorCell : SceneNode
{
    private readonly List<CellFlag> _cellChildElements = [];

    // From the blueprint.
    private CanvasEffect _grayScale = null!;
    private CanvasImage _defaultObject = null!, _currentPlayerObject = null!;
    private CNVSButtonListener _button = null!;

    private ISectorCellData? _cellData;
    /// <summary>
    /// The picture's size when Init ran, which RemoveChild restores.
    /// </summary>
    private Vector2 _defaultSize;

    public EFlagState CurrentState { get; private set; }

    public MoveType MoveType => _cellData?.MoveType ?? MoveType.SmoothMove;

    public Vector3 Position => Transform.Position;

    /// <summary>For a copy that represents no cell.</summary>
    public void Init() => _defaultSize = _defaultObject.Rect.SizeDelta;

    /// <summary>
    /// A flag that was added before this call gets its first state here, through SwitchState;
    /// AddChild itself sets none. The click handler reads CurrentState when the click comes, so it
    /// reports the state of that moment.
    /// </summary>
    public void Init(EFlagState currentState, ISectorCellData cellData, ISectorCellEventReceiver eventListener)
    {
        Init();
        _cellData = cellData;
        SwitchState(currentState);
        ButtonEventListener.SetFunctionToButton(_button, () => eventListener.OnSectorCellClickAction(CurrentState, Transform));
    }

    /// <summary>
    /// ComingSoon leaves the cell's pictures and the grey effect as they were and reaches only the
    /// flags. Current swaps the pictures but doesn't touch the effect; NotReached turns it on and
    /// Beaten turns it off.
    /// </summary>
    public void SwitchState(EFlagState currentState)
    {
        CurrentState = currentState;
        if (currentState != EFlagState.ComingSoon)
        {
            _defaultObject.Owner.SetActive(currentState != EFlagState.Current);
            _currentPlayerObject.Owner.SetActive(currentState == EFlagState.Current);
        }
        if (currentState is EFlagState.NotReached or EFlagState.Beaten)
            _grayScale.Enabled = currentState == EFlagState.NotReached;
        _cellChildElements.ForEach(child => child.SetState(currentState));
    }

    /// <summary>
    /// Goes by the table row, not by the list of flags, so a copy answers false even while it holds
    /// one.
    /// </summary>
    public bool HasFlag() => IsBoss();

    public bool IsBoss() => _cellData?.IsBoss == true;

    /// <summary>The cell's picture takes the size that the flag asks for.</summary>
    public void AddChild(CellFlag childElement)
    {
        // Adding the same flag twice doesn't double it, but does apply its size and position
        // again.
        if (!_cellChildElements.Contains(childElement))
            _cellChildElements.Add(childElement);
        childElement.Init(_defaultObject);
    }

    /// <summary>
    /// Also restores the size when the flag wasn't in the list, so it may be called on a cell
    /// without one.
    /// </summary>
    public void RemoveChild(CellFlag childElement)
    {
        _cellChildElements.Remove(childElement);
        _defaultObject.Rect.SizeDelta = _defaultSize;
    }

    public CellFlag GetChild(int index) => _cellChildElements[index];

    public void Show(bool showChild) => SetShown(true, showChild);

    public void Hide(bool hideChild) => SetShown(false, hideChild);

    /// <summary>The sibling index just above the cell's flag; 0 without one.</summary>
    public int GetFlagNextSiblingsId() => _cellChildElements is [var flag, ..] ? flag.Transform.SiblingIndex + 1 : 0;

    public void MoveToFirst() => Transform.SiblingIndex = 0;

    /// <summary>
    /// The flags are switched separately, since a flag may sit under another parent and wouldn't
    /// follow the cell. Without withChildren they stay as they are.
    /// </summary>
    private void SetShown(bool isShown, bool withChildren)
    {
        Owner.SetActive(isShown);
        if (withChildren)
            _cellChildElements.ForEach(child => child.Owner.SetActive(isShown));
    }
}

/// <summary>The flag on a boss's cell, or on a sector of the islands.</summary>
[DefaultBlueprint("Blueprints/Journey/Map/CellFlag")]
public sealed class CellFlag : SceneNode
{
    // From the blueprint.
    private SceneItem _beatenFlag = null!, _deafultFlag = null!;
    private Vector2 _position, _size; // of the picture of the cell under it

    public void Init(CanvasImage defaultState)
    {
        defaultState.Rect.SizeDelta = _size;
        defaultState.Transform.LocalPosition = new(_position, 0);
    }

    /// <summary>
    /// Current and ComingSoon hide both pictures, so the flag object stays active but shows
    /// nothing.
    /// </summary>
    public void SetState(EFlagState currentState)
    {
        _deafultFlag.SetActive(currentState == EFlagState.NotReached);
        _beatenFlag.SetActive(currentState == EFlagState.Beaten);
    }

    public void Show() => Owner.SetActive(true);

    public void Hide() => Owner.SetActive(false);
}
