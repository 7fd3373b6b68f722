using System.Collections;

namespace Tactorix.Ui.Framework.Layout.SafeAreas;

/// <summary>Raises an event when the device is turned from one landscape orientation to the other. A component of the main scene.</summary>
public sealed class ScreenOrientationHandler : SceneNodeExt
{
    private const float CheckDelay = 0.5f;

    private static DeviceOrientation _orientation;

    private static event Action<DeviceOrientation>? OnOrientationChange;

    /// <summary>The last reported orientation; a device lying flat doesn't change it.</summary>
    public static DeviceOrientation GetOrientation() => _orientation;

    public static void AddOnOrientationChange(Action<DeviceOrientation> handler) => OnOrientationChange += handler;

    public static void RemoveOnOrientationChange(Action<DeviceOrientation> handler) => OnOrientationChange -= handler;

    protected override void OnStarted()
    {
        _orientation = DeviceOrientation.LandscapeLeft;
        RunRoutine(Watch());
    }

    private static IEnumerator Watch()
    {
        var pause = Wait.Seconds(CheckDelay); // made once: the loop runs all the time
        while (true)
        {
            var now = Screen.DeviceOrientation;
            if (now != _orientation && now is DeviceOrientation.LandscapeLeft or DeviceOrientation.LandscapeRight)
            {
                Log.Info($"The device is held {now} now, no longer {_orientation}");
                _orientation = now;
                OnOrientationChange?.Invoke(now);
            }
            yield return pause;
        }
    }
}
