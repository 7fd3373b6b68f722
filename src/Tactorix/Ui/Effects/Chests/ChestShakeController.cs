/*
 * Shakes one randomly picked chest whenever a randomly drawn pause has run out. Chest elements add
 * and remove themselves through the static methods, so the shared list does not depend on a
 * controller instance. OnFrame compares the clock with the end of the pause, and BeginPause
 * restarts that clock and draws the next length.
 */
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>Shakes a random visible chest every 10 to 30 seconds. A component of the main scene.</summary>
public sealed class ChestShakeController : SceneNodeExt
{
    private static readonly List<ChestShakeElement> shakeElements = [];

    private float nextShakeDelay = 10;
    private float lastShakeTime;

    /// <summary>Shortest pause between two shakes, in seconds.</summary>
    public float shakeDelayMin { get; set; } = 10;

    public float shakeDelayMax { get; set; } = 30;

    public static void Register(ChestShakeElement chestShakeElement)
    {
        if (!shakeElements.Contains(chestShakeElement))
            shakeElements.Add(chestShakeElement);
    }

    public static void Unregister(ChestShakeElement chestShakeElement) => shakeElements.Remove(chestShakeElement);

    public static void ShakeRandom()
    {
        if (shakeElements.Count > 0)
            shakeElements.GetRandom()!.Shake();
    }

    protected override void OnEnabled() => BeginPause();

    protected override void OnFrame()
    {
        if (Time.Now - lastShakeTime < nextShakeDelay)
            return;
        // The pause restarts before the shake, so an empty list costs a full pause instead of a
        // new try in the next frame.
        BeginPause();
        ShakeRandom();
    }

    private void BeginPause()
    {
        lastShakeTime = Time.Now;
        nextShakeDelay = Common.GetRandomFloat(shakeDelayMin, shakeDelayMax);
    }
}
