/*
 * Counts the frames that pass during each wait of an endless routine and shows the rate in a
 * label, which is looked up at first use and then shared by all instances.
 */
using System.Collections;
using System.Globalization;

namespace Tactorix.Startup.Meters;

/// <summary>Writes the frame rate into the label "FPSString" of the error layer, once <see cref="FPS"/> runs.</summary>
public sealed class MobileUtilsScript : SceneNode
{
    private static LabelWidget? fpsString;

    /// <summary>Seconds between two readings.</summary>
    public float frequency { get; set; } = 1;

    public int FramesPerSec { get; private set; }

    private static LabelWidget? Label => fpsString != null
        ? fpsString
        : fpsString = Initializer.GetUIRoot(LayerName.Error).Transform.Child("FPSString").Live()?.Get<LabelWidget>();

    public static void FPSStringState(bool show) => Label.Live()?.Owner.SetActive(show);

    public IEnumerator FPS()
    {
        while (true)
        {
            var (frames, time) = (Time.Frame, Time.RealNow);
            yield return Wait.Seconds(frequency);
            // Divides by the time that really passed, because a wait may last longer than
            // frequency: 33 frames in 1.1 seconds give 30.
            FramesPerSec = (int)MathF.Round((Time.Frame - frames) / (Time.RealNow - time));
            if (Label.Live() is { } label)
                label.Text = string.Create(CultureInfo.InvariantCulture, $"FPS: {FramesPerSec}");
        }
    }
}
