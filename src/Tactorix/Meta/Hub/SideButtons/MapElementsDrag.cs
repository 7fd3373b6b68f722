/*
 * Turns the pointer's sideways movement into a step, delta, which OnFrame adds to the camera's
 * position. While pressed, Follow measures the step anew in each frame; after the release Glide
 * shrinks it until it is zero. Both leave their result in delta, and OnFrame then limits it to the
 * room left at the map's edges. Without a camera nothing moves.
 */
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Hub.SideButtons;

/// <summary>Moves a map's camera sideways while the player drags, and lets it glide on. The map's edges stay outside the screen.</summary>
/// <remarks>Not used yet. For a hub that is wider than the screen.</remarks>
public sealed class MapElementsDrag : SceneNodeExt, IPress
{
    private const float MOMENTUM_MODIFIER = 0.95f, MULTIPLY_TIME = 0.03f, MINIMUM_DELTA = 0.01f, BOUNDS_OFFSET = 50;

    private bool _isPressed;
    /// <summary>
    /// startDelta holds the last step that wasn't zero, as Follow found it at its next call; the
    /// glide starts with it.
    /// </summary>
    private float prevPos, delta, startDelta, time;

    public Camera? usingCamera { get; set; }

    // The map's bounds; the component's children "LeftAnchor" and "RightAnchor" are held against them.
    public Transform TopLeftPoint { get; set; } = null!;
    public Transform BottomRightPoint { get; set; } = null!;

    private static float Pointer => Initializer.UiCamera.Live()?.ScreenToWorld(new(Input.Pointer, 0)).X ?? 0;

    public void OnPress(bool pressed)
    {
        if (pressed && !_isPressed)
        {
            prevPos = Pointer;
            delta = 0;
            startDelta = 0;
        }
        else if (!pressed && _isPressed)
            delta = startDelta;
        _isPressed = pressed;
    }

    /// <summary>
    /// Stops any glide as well, which would otherwise carry the camera away from x.
    /// </summary>
    public void MoveToPosition(float x)
    {
        if (usingCamera != null)
            usingCamera.Transform.SetX(x);
        setDeltaToZero();
    }

    public void setDeltaToZero() => delta = startDelta = 0;

    protected override void OnFrame()
    {
        if (usingCamera == null)
            return;
        // Ends the drag even if the release isn't reported to this component; a second
        // OnPress(false) does nothing.
        if (Input.PrimaryUp)
            OnPress(false);
        if (_isPressed)
            Follow();
        else if (delta != 0)
            Glide();
        if (delta == 0)
            return;
        // With the right bound at 1000 and the anchor at 900, 50 units of room are left, so a step
        // of 80 becomes 50. The left limit comes second and wins if both can't be kept.
        delta = MathF.Min(delta, BottomRightPoint.Position.X - BOUNDS_OFFSET - Anchor("RightAnchor"));
        delta = MathF.Max(delta, TopLeftPoint.Position.X + BOUNDS_OFFSET - Anchor("LeftAnchor"));
        var camera = usingCamera.Transform;
        camera.SetLocalX(camera.LocalPosition.X + delta);
    }

    private float Anchor(string name) => Transform.Child(name)!.Position.X;

    private void Follow()
    {
        if (delta != 0)
            startDelta = delta;
        var now = Pointer;
        // The camera moves against the pointer, so the map seems to stick to it: from 100 to 130
        // gives -30.
        delta = prevPos - now;
        prevPos = now;
    }

    private void Glide()
    {
        // Shrinks by fixed time slices, whatever the frame rate. With 0.07 s gathered, two slices
        // turn 10 into 9.025, and 0.01 s is kept for the next frame.
        for (time += Time.Delta; time > MULTIPLY_TIME; time -= MULTIPLY_TIME)
            delta *= MOMENTUM_MODIFIER;
        if (MathF.Abs(delta) < MINIMUM_DELTA)
        {
            time = 0;
            delta = 0;
        }
    }
}
