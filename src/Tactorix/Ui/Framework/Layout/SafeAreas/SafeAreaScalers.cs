/*
 * Makes room for a notch in three ways, by filling in the two hooks that the base class runs from
 * its OnCreated: SetOnce for a fixed layout, SetFor for each turn of an adaptive one. Original
 * anchors have to be read ahead of that base call, since it may already move them. SetFor computes
 * from them, so turning back and forth doesn't add up; the canvas variant needs none, as its
 * anchors are fractions of the screen.
 */
using System.Numerics;

namespace Tactorix.Ui.Framework.Layout.SafeAreas;

/// <summary>Keeps one widget out of a notch.</summary>
/// <remarks>Not used yet. For phones, as the next two classes.</remarks>
public sealed class SafeAreaScalerWdgt : SafeAreaScaler
{
    // From the blueprint.
    private readonly AnchorSide anchorSide;
    private readonly List<Transform> spritesToSlightlyAdjust = [];
    private readonly List<SpriteWidget> bgSpritesToAdjust = [];
    private Widget wdgtPanel = null!;

    private int _adaptiveAnchorOrigin;

    protected override void OnCreated()
    {
        _adaptiveAnchorOrigin = wdgtPanel.Anchors.Left.Absolute;
        base.OnCreated();
        if (UIScalerUtils.HasSafeArea())
            ScaleBackgroundSprites();
    }

    protected override void SetOnce(float margin)
    {
        // This adds to the current anchor, unlike SetFor, so a second call would move the edge
        // again. A margin of 30.2 moves it by 31.
        if (anchorSide == AnchorSide.Left)
            wdgtPanel.Anchors.Left.Absolute += (int)MathF.Ceiling(margin);
        else
            wdgtPanel.Anchors.Right.Absolute -= (int)MathF.Ceiling(margin);
        wdgtPanel.UpdateAnchors();
    }

    protected override void SetFor(bool isTurned, float margin)
    {
        // True for a left widget while not turned and for a right one while turned. With an origin
        // of 10 and a margin of 30.2, the left anchor becomes 41 in the first case, -21 in the
        // second, and 10 otherwise.
        var covered = isTurned == (anchorSide == AnchorSide.Right);
        wdgtPanel.Anchors.Left.Absolute = _adaptiveAnchorOrigin + (covered ? (int)MathF.Ceiling(margin) * (isTurned ? -1 : 1) : 0);
        wdgtPanel.UpdateAnchors();
        Nudge(spritesToSlightlyAdjust, isTurned);
    }

    /// <summary>Backgrounds grow into the notch, whichever way they are turned.</summary>
    private void ScaleBackgroundSprites()
    {
        var more = (int)MathF.Ceiling(UIScalerUtils.GetModifiedSafeAreaMargin() / 2);
        var outwards = anchorSide == AnchorSide.Right ? more : -more;
        foreach (var sprite in bgSpritesToAdjust)
        {
            sprite.Pivot = Pivot.TopRight;
            // Rounding lets 89.99 count as 90 and 359.9 as 0. Between quarter turns no case
            // matches, and the sprite isn't enlarged.
            switch (MathF.Round(sprite.Transform.Euler.Z) % 360)
            {
                // After a quarter turn the sprite's height lies along the screen's width, so the
                // height grows instead.
                case 90 or 270:
                    sprite.Height += more;
                    sprite.Transform.Translate(new Vector3(0, outwards, 0));
                    break;
                case 0:
                    sprite.Width += more;
                    sprite.Transform.Translate(new Vector3(outwards, 0, 0));
                    break;
                case 180:
                    sprite.Width += more;
                    break;
            }
            sprite.UpdateAnchors();
        }
    }
}

/// <summary>Keeps several panels halfway out of a notch.</summary>
public sealed class SafeAreaAdditionalWdgtScaler : SafeAreaScaler
{
    // From the blueprint.
    private readonly AnchorSide anchorSide;
    private readonly List<Panel> panelsToScale = [];

    /// <summary>
    /// Matched to panelsToScale by index, so the order of that list must not change after creation.
    /// </summary>
    private List<(int Left, int Right)> _origins = [];

    protected override void OnCreated()
    {
        _origins = [.. panelsToScale.Select(panel => (panel.Anchors.Left.Absolute, panel.Anchors.Right.Absolute))];
        base.OnCreated();
    }

    protected override void SetOnce(float margin) => SetFor(anchorSide == AnchorSide.Right, margin);

    protected override void SetFor(bool isTurned, float margin)
    {
        var half = (int)MathF.Ceiling(margin / 2);
        foreach (var (panel, origin) in panelsToScale.Zip(_origins))
        {
            // Both edges are set at each turn, so the side that the notch has left returns to its
            // origin. A margin of 61 moves the other by 31.
            panel.Anchors.Left.Absolute = origin.Left + (isTurned ? 0 : half);
            panel.Anchors.Right.Absolute = origin.Right - (isTurned ? half : 0);
            panel.UpdateAnchors();
        }
    }
}

/// <summary>Keeps a rectangle of a canvas out of a notch.</summary>
public sealed class SafeAreaScalerCnvs : SafeAreaScaler
{
    // From the blueprint.
    private readonly List<RectTransform> spritesToSlightlyAdjust = [];
    private RectTransform cnvsPanel = null!;

    protected override void SetOnce(float margin) => SetAnchors(margin, margin);

    protected override void SetFor(bool isTurned, float margin)
    {
        SetAnchors(isTurned ? 0 : margin, isTurned ? margin : 0);
        Nudge(spritesToSlightlyAdjust, isTurned);
    }

    /// <summary>
    /// On a screen 2000 wide, margins of 100 give anchors from 0.05 to 0.95; the height is set to
    /// the full screen.
    /// </summary>
    private void SetAnchors(float left, float right) =>
        (cnvsPanel.AnchorMin, cnvsPanel.AnchorMax) = (new(left / Screen.Width, 0), new(1 - right / Screen.Width, 1));
}
