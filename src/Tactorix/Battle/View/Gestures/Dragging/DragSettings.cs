using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

/// <summary>What elements can be dropped on.</summary>
public enum SelectionType
{
    /// <summary>Slots, which swap with what is dropped on them.</summary>
    FixedSlots = 0,

    /// <summary>One area.</summary>
    DropRegion = 1,
}

/// <summary>What moves under the finger.</summary>
public enum DragType
{
    DragElements = 0,
    CreateCopy = 1,
}

/// <summary>How one drag behaviour feels. It lies in the folder "DragSettings" under the behaviour's name.</summary>
public sealed class DragSettings : SettingsAsset
{
    public SelectionType dropType = SelectionType.FixedSlots;
    public DragType dragType = DragType.DragElements;

    /// <summary>Elements of the selection can be picked up, too.</summary>
    public bool canDragSelection = true;

    /// <summary>Seconds in which a touch that scrolls can still become a drag.</summary>
    public float trackDragTime = 0.2f;

    /// <summary>Shows during the drag where the element would land.</summary>
    public bool useSnap;

    /// <summary>Tells when an element of the selection is near its own slot.</summary>
    public bool snapToSelfCallback = true;

    /// <summary>What counts as near, in units of the world.</summary>
    public float snapMagnitude = 50;

    public bool useScale = true;
    public Vector3 dragScale = Vector3.One;

    /// <summary>Off: every move drags.</summary>
    public bool checkScroll = true;

    /// <summary>A move scrolls when it goes more than so many times as far along the list as across it.</summary>
    public float scrollFactor = 2;

    /// <summary>Instead, every move scrolls that doesn't point at the selection.</summary>
    public bool useAngleAlignment;

    /// <summary>Makes the selection larger or smaller for that test.</summary>
    public Vector2 dragAngleFactor = Vector2.One;
}
