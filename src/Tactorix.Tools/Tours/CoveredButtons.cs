/*
 * Tests buttons by asking the pointer dispatch which item a press would reach, first at a button's
 * middle and then at four points towards its edges. Find goes through the listeners and yields a
 * line of text for each fault; Takes does a single test, and PointOf turns a relative position
 * into a world point. A button that fails at its middle is never tested at its sides.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Tools.Tours;

/// <summary>
/// Finds buttons whose clicks go to an item around them, and those of the top window that take a press on their middle, but not near an
/// edge, because something invisible of that window lies over it.
/// </summary>
internal static class CoveredButtons
{
    private const float Reach = 0.7f; // of the way from the middle to an edge

    /// <summary>
    /// In halves of the button's size from its middle, so 1 would be the edge itself.
    /// </summary>
    private static readonly Vector2[] Sides = [new(0, Reach), new(0, -Reach), new(Reach, 0), new(-Reach, 0)];

    public static IEnumerable<string> Find()
    {
        var window = ServedGame.TopWindow.Live();
        foreach (var listener in Proofreader.All<CNVSButtonListener>().Concat<SceneNode>(Proofreader.All<ButtonListener>()))
        {
            var button = listener.Owner;
            if (ServedGame.CameraOf(button).Live() is not { } camera)
                continue;
            if (!Takes(button, camera, Vector2.Zero, out var other))
            {
                // The item that was hit may only be a picture, so the one that handles its clicks
                // is looked for. It counts only if the button lies within it; a button under an
                // unrelated item is passed over.
                var around = EventSystem.HandlerOf<IPointerClick>(other) ?? other;
                if (around != null && ServedGame.IsWithin(button, around) && !IsOff(button))
                    yield return $"{ServedGame.PathOf(button)} is dead: {ServedGame.PathOf(around)} takes its clicks";
                continue;
            }
            // The sides are tested only in the top window, and not for buttons that can still be
            // scrolled into view, as those may rightly be cut off at an edge.
            if (window == null || !ServedGame.IsWithin(button, window.Owner) || Proofreader.CanMoveIntoView(button))
                continue;
            foreach (var side in Sides)
            {
                // A cover must be unseen, belong to the window and not contain the button. The
                // sides are reported one by one, so a button can appear up to four times.
                if (!Takes(button, camera, side, out var hit) && hit != null
                    && ServedGame.IsWithin(hit, window.Owner) && !IsSeen(hit) && !ServedGame.IsWithin(button, hit))
                    yield return $"{ServedGame.PathOf(button)} is partly covered by {ServedGame.PathOf(hit)}";
            }
        }
    }

    /// <summary>Switched off, or out of sight.</summary>
    private static bool IsOff(SceneItem button) =>
        button.Get<BoxCollider>() is { Enabled: false }
        || button.GetInParents<Panel>() is { FinalAlpha: <= 0 }
        || button.GetInParents<CanvasGroup>() is { BlocksRaycasts: false } or { Alpha: <= 0 }
        || !Overlaps.Shows(button.Transform, PointOf(button, Vector2.Zero));

    /// <summary>
    /// True if a press there lands on the button or something inside it. A point on or beyond the
    /// screen's border gives a null hit, which Find does not report as a cover.
    /// </summary>
    private static bool Takes(SceneItem button, Camera camera, Vector2 side, out SceneItem? hit)
    {
        var place = camera.WorldToScreen(PointOf(button, side));
        var at = new Vector2(place.X, place.Y);
        hit = at.X > 0 && at.Y > 0 && at.X < Screen.Width && at.Y < Screen.Height ? PointerDispatch.ItemAt(at) : null;
        return hit != null && ServedGame.IsWithin(hit, button);
    }

    private static bool IsSeen(SceneItem item) =>
        item.Get<CanvasImage>() is { Color.A: > 0 } || item.Get<SpriteWidget>() is { Color.A: > 0 };

    /// <summary>
    /// For a rect 200 wide with its centre at 0, the side (0.7, 0) gives 0 + 100 * 0.7 = 70. A
    /// button with neither rect nor collider gives the same point for all sides.
    /// </summary>
    private static Vector3 PointOf(SceneItem button, Vector2 side) =>
        button.Transform is RectTransform rect ? rect.ToWorld(new(rect.Rect.Center + rect.Rect.Size / 2 * side, 0))
        : button.Get<BoxCollider>() is { } box ? button.Transform.ToWorld(box.Center + box.Size / 2 * new Vector3(side, 0))
        : button.Transform.Position;
}
