using System.Numerics;
using Tactorix.Startup;

namespace Tactorix.Ui.Framework.Layout.SafeAreas;

/// <summary>Moves a widget, or its own item, out of the way on devices with a notch.</summary>
/// <remarks>Not used yet. For phones.</remarks>
public class ContainerShifter : SceneNodeExt
{
    // From the blueprint.
    private Vector4 _shift; // of the left, right, bottom and top anchor; without anchors the first is horizontal, the third vertical
    private Widget? _curWidget;
    private bool _shiftOnlyForOrientation;
    private DeviceOrientation _orientationForShift;

    private Vector4 origPosition;
    private bool _inited, shouldMuve;

    protected virtual bool HasNotch => ApplicationExt.IsIphoneXOrNewer;

    /// <summary>Stores the widget's unshifted position, once.</summary>
    public void Init()
    {
        shouldMuve = HasNotch;
        if (!shouldMuve || _inited)
            return;
        if (_curWidget == null)
            _curWidget = Get<Widget>();
        origPosition = _curWidget.Live() is { IsAnchored: true, Anchors: var anchors }
            ? new(anchors.Left.Absolute, anchors.Right.Absolute, anchors.Bottom.Absolute, anchors.Top.Absolute)
            : new(Transform.LocalPosition.X, 0, Transform.LocalPosition.Y, 0);
        ScreenOrientationHandler.AddOnOrientationChange(CheckOrientationAndShift);
        _inited = true;
    }

    public void TryShift()
    {
        if (_inited)
            CheckOrientationAndShift(ScreenOrientationHandler.GetOrientation());
        else if (shouldMuve)
            Log.Error(Transform.GetHierarchyPath() + ". TryShift. _inited == false", this);
    }

    /// <summary>Call it after changing the screen's layout.</summary>
    public void Reinit()
    {
        Init();
        TryShift();
    }

    public void CheckOrientationAndShift(DeviceOrientation orientation)
    {
        if (shouldMuve)
            ApplyShift(ShouldShiftForOrientation(orientation) ? _shift : Vector4.Zero);
    }

    public bool ShouldShiftForOrientation(DeviceOrientation orientation)
    {
        if (!_shiftOnlyForOrientation)
            return true;
        Log.Info($"{Name}. _orientationForShift {_orientationForShift}, orientation {orientation}");
        return orientation == _orientationForShift;
    }

    /// <param name="shift">From the unshifted place.</param>
    public void ApplyShift(Vector4 shift)
    {
        var to = origPosition + shift;
        if (_curWidget.Live() is not { IsAnchored: true, Anchors: var anchors } widget)
        {
            Transform.LocalPosition = new(to.X, to.Z, Transform.LocalPosition.Z);
            return;
        }
        anchors.Left.Absolute = (int)to.X;
        anchors.Right.Absolute = (int)to.Y;
        anchors.Bottom.Absolute = (int)to.Z;
        anchors.Top.Absolute = (int)to.W;
        widget.UpdateAnchors();
    }

    protected override void OnStarted() => Reinit();

    protected override void OnDestroyed()
    {
        ScreenOrientationHandler.RemoveOnOrientationChange(CheckOrientationAndShift);
        base.OnDestroyed();
    }
}
