using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Board;
using Tactorix.Battle.View.Hand;

namespace Tactorix.Battle.View.Units;

// Position of the picture and of its overlay, which another camera draws.
public sealed partial class BattleUnitAnimator
{
    private const float Headroom = 4, HighestOverlay = 83, BenchEdge = -8;

    private int _overlayVersion;
    private float _height;
    private HandCellElement? _handCell;

    /// <summary>The hand cell that contains the picture, or null.</summary>
    public HandCellElement? HandCellElement
    {
        get => _handCell;
        set
        {
            _handCell = value;
            _overlayVersion = -1;
        }
    }

    /// <summary>
    /// Converts a point on the board to the point in the overlay camera's world that appears at the same screen position.
    /// </summary>
    public static Matrix4x4 TransformationMatrix => ScreenBridge.Matrix;

    /// <summary>The anchor of labels over the unit. Attacks do not move it.</summary>
    public Vector3 staticPosition => synergyScaleContainer.Transform.Position;

    public static Vector3 GetOverlayPosition(Vector3 position) => Matrices.Project(TransformationMatrix, position) * new Vector3(1, 1, 0);

    /// <summary>Moves the unit and its overlay. All movements use this method.</summary>
    public void SetPosition(Vector3 position)
    {
        Transform.Position = position;
        SetOverlayPosition();
    }

    /// <summary>Moves only the body, for attacks.</summary>
    public void SetScaleContainerPosition(Vector3 position) => scaleContainer.Transform.Position = position;

    public void SetAnimationScale(Vector3 scale) => scaleContainer.Transform.LocalScale = scale;

    public void SetSynergyScale(Vector3 scale) => synergyScaleContainer.Transform.LocalScale = scale;

    /// <summary>Position of the unit's shadow. It determines the cell while the unit is dragged.</summary>
    public Vector3 GetShadowGlobalPos() => shadow.Transform.Position;

    public IPromise AnimateWarpToPlace(BattlePosition position)
    {
        SetPosition(_battlefieldVisual.GetCellPosition(position));
        return Shown;
    }

    protected override void OnLateFrame()
    {
        if (_overlayVersion != ScreenBridge.Version)
            SetOverlayPosition(); // the window or a camera may have changed
    }

    /// <summary>
    /// The overlay is above the head on the board, and at the feet in the hand, where it would otherwise cover the board.
    /// </summary>
    private void SetOverlayPosition()
    {
        var onHead = MathF.Min(_height * hangingContainer.LocalScale.Y + Headroom, HighestOverlay);
        var height = float.Lerp(_handCell != null ? BenchEdge : onHead, onHead + CarryHeight, _lift);
        overlayContainer.Transform.Position = GetOverlayPosition(Transform.Position + new Vector3(0, height * Transform.LossyScale.Y, 0));
        overlayPanel.Depth = Unit == null ? 0 : 2 * Unit.GetPosition().y;
        _overlayVersion = ScreenBridge.Version;
    }

    /// <summary>Measures the figure, so that its overlay is placed above the head.</summary>
    private void MeasureHeight()
    {
        _height = monsterAnimation.GetHeight() * monsterAnimation.Transform.LocalScale.Y;
        SetOverlayPosition();
    }
}
