/*
 * Starts bursts of flying icons through static overloads that all end in the one taking a sprite
 * name and a preset. Overloads with a preset name look it up in the list that the instance loads
 * in OnCreated, and the resource overloads choose the sprite and play a sound for gold and gems.
 * The final overload takes a burst from the pool, sets its callbacks, prepares it and lets it fly.
 * Callers may tie counters to these callbacks, so they also run when no burst can be shown.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>
/// Flies icons from a reward to the counter that receives it, with the timings of a named preset. All positions are world positions.
/// <c>startResourceCollect</c> runs when the first icon arrives, <c>onComplete</c> after the last one. A component of the main scene.
/// </summary>
public sealed class ResourceFlyController : SceneNodeExt
{
    private const string Default = "Default", PresetFolder = "ResourceFlyAnimationPresets/";
    private const int ElementCountThreshold = 5;
    private const float Depth = -20; // in front of everything else

    public static ResourceFlyController? instance { get; private set; }

    private List<ResourceFlyEffectPreset> Presets { get; } = [];

    public static void ShowEffect(
        string spriteName, int count, Vector3 start, Vector3 target, string presetName = Default, Action? onComplete = null,
        Action? startResourceCollect = null, Transform? parent = null, Vector2? scale = null)
    {
        // The sound belongs to this overload and plays even if no burst follows. Calling the
        // preset overload directly stays silent.
        AudioLibrary.GameUiSounds.UniqueResourceCollect();
        ShowEffect(spriteName, count, start, target, FindPreset(presetName), onComplete, startResourceCollect, parent, scale);
    }

    public static void ShowEffect(
        ResourceType resource, int count, Vector3 start, Vector3 target, string presetName = Default, Action? onComplete = null,
        Action? startResourceCollect = null, Transform? parent = null, Vector2? scale = null) =>
        ShowEffect(resource, count, start, target, FindPreset(presetName), onComplete, startResourceCollect, parent, scale);

    public static void ShowEffect(
        ResourceType resource, int count, Vector3 start, Vector3 target, ResourceFlyEffectPreset? preset, Action? onComplete = null,
        Action? startResourceCollect = null, Transform? parent = null, Vector2? scale = null)
    {
        // Other resources fly without a sound.
        if (resource == ResourceType.gold)
            AudioLibrary.GameUiSounds.CoinsBuy();
        else if (resource == ResourceType.gems)
            AudioLibrary.GameUiSounds.GemsBuy();
        ShowEffect(
            UserResourcesUtil.GetSmallResourceSprite(resource), count, start,
            target, preset, onComplete, startResourceCollect, parent, scale);
    }

    /// <summary>Without a sound.</summary>
    public static void ShowEffect(
        string spriteName, int count, Vector3 start, Vector3 target, ResourceFlyEffectPreset? preset, Action? onComplete = null,
        Action? startResourceCollect = null, Transform? parent = null, Vector2? scale = null)
    {
        // A null preset ends the check before instance is touched, so a missing controller is
        // harmless for lookups by name. With a preset but no live parent, the controller must
        // exist, because its transform becomes the parent.
        if (preset == null
            || BlueprintCreator.CreateDefault<ResourceFlyEffect>(
                parent.Live() ?? instance!.Transform, "Resource fly effect", usePool: true).Live() is not { } burst)
        {
            startResourceCollect?.Invoke(); // the counter must be updated even if nothing can be shown
            onComplete?.Invoke();
            return;
        }
        // Start and target both get Depth in place of their own z, so the flight stays in one
        // plane.
        burst.Transform.Position = new(start.X, start.Y, Depth);
        // Callbacks are set before Fly, so they are in place when icons arrive. They are assigned
        // even when null, which overwrites whatever a reused burst still holds.
        burst.FirstComplete = startResourceCollect;
        burst.OnFlyComplete = onComplete;
        burst.Prepare(spriteName, count, preset);
        burst.Fly(new(target.X, target.Y, Depth), scale);
    }

    /// <summary>
    /// Goes straight to the final overload, so experience flies without a sound.
    /// </summary>
    public static void ShowExperienceEffect(
        int count, Vector3 start, Vector3 target, string presetName = Default, Action? onComplete = null,
        Action? startResourceCollect = null, Transform? parent = null, Vector2? scale = null) =>
        ShowEffect("xp_icon", count, start, target, FindPreset(presetName), onComplete, startResourceCollect, parent, scale);

    public static void ShowEffectForExp(
        int count, Vector3 start, Vector3 target, string presetName = Default,
        Action? onComplete = null, Action? startResourceCollect = null) =>
        ShowExperienceEffect(count, start, target, presetName, onComplete, startResourceCollect);

    /// <summary>Returns the number of icons for an amount. It grows with the square root, so it stays small.</summary>
    /// <param name="lowestResourceAmount">The smallest result.</param>
    public static int GetPartsCount(int count, int lowestResourceAmount = 0)
    {
        // Half the square root, rounded up; the part above the threshold is then reduced to its
        // own square root. An amount of 100 gives 5, 400 gives 10 and so 5 + 3 = 8, and 10000
        // gives 50 and so 5 + 7 = 12. Zero gives 0 unless lowestResourceAmount raises it.
        var parts = (int)MathF.Ceiling(MathF.Sqrt(count) * 0.5f);
        if (parts > ElementCountThreshold)
            parts = ElementCountThreshold + (int)MathF.Ceiling(MathF.Sqrt(parts - ElementCountThreshold));
        return Math.Max(parts, lowestResourceAmount);
    }

    protected override void OnCreated()
    {
        // A controller created later replaces the earlier one for all static calls.
        instance = this;
        // Until the presets are loaded, lookups by name find nothing, and ShowEffect just runs its
        // callbacks.
        Resources.LoadAll(PresetFolder, Presets);
    }

    /// <summary>
    /// An unknown name falls back to the default preset, so callers can pass a resource's name
    /// without checking that it has a preset. The result is null if there is no controller or no
    /// default either.
    /// </summary>
    private static ResourceFlyEffectPreset? FindPreset(string name) => instance == null ? null
        : instance.Presets.Find(preset => preset.Name == name).Live() ?? instance.Presets.Find(preset => preset.Name == Default);
}
