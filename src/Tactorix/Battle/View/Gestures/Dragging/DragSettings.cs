using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

/// <summary>Kind of drop target.</summary>
public enum SelectionType
{
    /// <summary>Slots, whose content is swapped with the dropped element.</summary>
    FixedSlots = 0,

    /// <summary>A single area.</summary>
    DropRegion = 1,
}

/// <summary>What is dragged.</summary>
public enum DragType
{
    DragElements = 0,
    CreateCopy = 1,
}

/// <summary>Settings of a drag behaviour, stored in the folder "DragSettings" under the behaviour's name.</summary>
public sealed class DragSettings : SettingsAsset
{
    public SelectionType dropType = SelectionType.FixedSlots;
    public DragType dragType = DragType.DragElements;

    /// <summary>Elements of the selection can also be dragged.</summary>
    public bool canDragSelection = true;

    /// <summary>Time in seconds during which a scrolling touch can still become a drag.</summary>
    public float trackDragTime = 0.2f;

    /// <summary>Shows during the drag where the element would be dropped.</summary>
    public bool useSnap;

    /// <summary>Reports when an element of the selection is near its own slot.</summary>
    public bool snapToSelfCallback = true;

    /// <summary>Maximum distance for this, in world units.</summary>
    public float snapMagnitude = 50;

    public bool useScale = true;
    public Vector3 dragScale = Vector3.One;

    /// <summary>If off, every move drags.</summary>
    public bool checkScroll = true;

    /// <summary>A move scrolls if its distance along the list is more than this factor times the distance across it.</summary>
    public float scrollFactor = 2;

    /// <summary>Instead, every move that does not point towards the selection scrolls.</summary>
    public bool useAngleAlignment;

    /// <summary>Enlarges or reduces the selection for that test.</summary>
    public Vector2 dragAngleFactor = Vector2.One;
}
