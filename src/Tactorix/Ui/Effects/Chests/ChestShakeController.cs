using Tactorix.Foundation.Chance;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>Lets one of the chests that are shown shake now and then. A component of the main scene.</summary>
public sealed class ChestShakeController : SceneNodeExt
{
    private static readonly List<ChestShakeElement> shakeElements = [];

    private float nextShakeDelay = 10;
    private float lastShakeTime;

    /// <summary>Seconds between two shakes.</summary>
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
        BeginPause();
        ShakeRandom();
    }

    private void BeginPause() => (lastShakeTime, nextShakeDelay) = (Time.Now, Common.GetRandomFloat(shakeDelayMin, shakeDelayMax));
}
