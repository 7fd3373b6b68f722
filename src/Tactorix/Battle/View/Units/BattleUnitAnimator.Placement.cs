using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Board;
using Tactorix.Battle.View.Hand;

namespace Tactorix.Battle.View.Units;

// Where the picture stands, and what floats over it in the other camera.
public sealed partial class BattleUnitAnimator
{
    private const float Headroom = 4, HighestOverlay = 83, BenchEdge = -8;

    private int _overlayVersion;
    private float _height;
    private HandCellElement? _handCell;

    /// <summary>The place in the hand where the picture stands, or null.</summary>
    public HandCellElement? HandCellElement
    {
        get => _handCell;
        set
        {
            _handCell = value;
            _overlayVersion = -1;
        }
    }

    /// <summary>Leads from a point of the board's world to the point of the overlays' world that is seen at the same spot.</summary>
    public static Matrix4x4 TransformationMatrix => ScreenBridge.Matrix;

    /// <summary>The anchor of labels over the unit; attacks don't move it.</summary>
    public Vector3 staticPosition => synergyScaleContainer.Transform.Position;

    public static Vector3 GetOverlayPosition(Vector3 position) => Matrices.Project(TransformationMatrix, position) * new Vector3(1, 1, 0);

    /// <summary>Every movement of the unit goes through here: its overlay follows.</summary>
    public void SetPosition(Vector3 position)
    {
        Transform.Position = position;
        SetOverlayPosition();
    }

    /// <summary>Moves the body alone, as attacks do.</summary>
    public void SetScaleContainerPosition(Vector3 position) => scaleContainer.Transform.Position = position;

    public void SetAnimationScale(Vector3 scale) => scaleContainer.Transform.LocalScale = scale;

    public void SetSynergyScale(Vector3 scale) => synergyScaleContainer.Transform.LocalScale = scale;

    /// <summary>Where the unit's shadow falls: that cell is meant when the unit is carried.</summary>
    public Vector3 GetShadowGlobalPos() => shadow.Transform.Position;

    public IPromise AnimateWarpToPlace(BattlePosition position)
    {
        SetPosition(_battlefieldVisual.GetCellPosition(position));
        return Shown;
    }

    protected override void OnLateFrame()
    {
        if (_overlayVersion != ScreenBridge.Version)
            SetOverlayPosition(); // the window or a camera has changed
    }

    /// <summary>On the board the overlay sits on the head, or on a tall hat; in the hand, where that would be on the board, it lies at the feet.</summary>
    private void SetOverlayPosition()
    {
        var onHead = MathF.Min(_height * hangingContainer.LocalScale.Y + Headroom, HighestOverlay);
        var height = float.Lerp(_handCell != null ? BenchEdge : onHead, onHead + CarryHeight, _lift);
        overlayContainer.Transform.Position = GetOverlayPosition(Transform.Position + new Vector3(0, height * Transform.LossyScale.Y, 0));
        overlayPanel.Depth = Unit == null ? 0 : 2 * Unit.GetPosition().y;
        _overlayVersion = ScreenBridge.Version;
    }

    /// <summary>Bars float over the head of whoever stands there.</summary>
    private void MeasureHeight()
    {
        _height = monsterAnimation.GetHeight() * monsterAnimation.Transform.LocalScale.Y;
        SetOverlayPosition();
    }
}
