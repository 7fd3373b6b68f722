/*
 * Checks that widget and canvas parts keep clear of a screen notch and follow it when the device
 * is turned. Places puts the widget's margin, the place of the adjusted sprite and the canvas
 * part's span in pixels into one line, so each state is compared as a whole.
 */
using Tactorix.Tests.Ui.Framework.Windows;

namespace Tactorix.Tests.Ui.Framework;

public class NotchTests : WindowTest
{
    [Fact]
    public void A_notch_is_kept_free_wherever_it_is()
    {
        WriteAsset("Screen", """
            <item name="Screen">
              <item name="Left"><node type="Widget"/><node type="SafeAreaScalerWdgt" adaptive="true" wdgtPanel="@Left" spritesToSlightlyAdjust="@Back"/></item>
              <item name="Back"/>
              <item name="Rect" size="10 10"><node type="SafeAreaScalerCnvs" adaptive="true" cnvsPanel="@Rect"/></item>
            </item>
            """);
        // The notch must be set before the screen is cloned, because the first check runs without
        // a frame. A notch of 100 takes 75 here; turned, it takes the same from the right: 1280 -
        // 75 = 1205.
        Host.Notch = 100;
        var screen = Blueprint.Clone(Resources.Load<SceneItem>("Screen")!).Transform;
        var (left, back, part) = (screen.Child("Left")!.Get<Widget>()!, screen.Child("Back")!, (RectTransform)screen.Child("Rect")!);
        Assert.Equal("75 0 75..1280", Places());
        Host.IsTurned = true;
        Frames(2);
        Assert.Equal("0 15 0..1205", Places());
        Host.IsTurned = false;
        Frames(2);
        Assert.Equal("75 0 75..1280", Places());

        string Places() =>
            $"{left.Anchors.Left.Absolute} {back.LocalPosition.X:0} {part.AnchorMin.X * Host.Width:0}..{part.AnchorMax.X * Host.Width:0}";
    }
}
