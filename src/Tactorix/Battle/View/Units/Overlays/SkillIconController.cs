/*
 * Pops pooled icons up over a unit with a minimum interval between them. PlaceIcon shows an icon
 * at once or, if the last one is too recent, queues it and starts ShowQueue, which waits and calls
 * PlaceIcon again. Pools and settings are static and shared by the units, while the queue and the
 * list of active icons belong to one. Return hands an icon back to its pool, after its lifetime or
 * on Dispose.
 */
using System.Collections;
using Tactorix.Assets.Pools;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Shows skill icons over a unit, one after another.</summary>
public sealed class SkillIconController : SceneNode
{
    /// <summary>
    /// Added to the wait in ShowQueue, since a rounding error could otherwise leave PlaceIcon just
    /// inside the interval and send the icon back to the queue.
    /// </summary>
    private const float EPS = 0.00001f;
    private const int PoolSize = 3;

    private static readonly Dictionary<string, SceneItemsPool> _iconPools = [];
    private static SkillIconsData? _data;

    private readonly Queue<string> _iconQueue = [];
    private readonly List<ActiveIconInfo> _activeIcons = [];
    private float _lastIconShowTime = -1;
    private Routine? _queueTask;

    private static SkillIconsData Data
    {
        get
        {
            // Loaded on first use and kept until Reset. Without the asset, default settings apply,
            // which hold no blueprints.
            if (_data == null)
                _data = Resources.Load<SkillIconsData>("Presets/SkillIcons") ?? new();
            return _data;
        }
    }

    /// <summary>Destroys all unused icons over the next frames.</summary>
    public static void UnloadAllPools()
    {
        // Goes through a copy of the keys, because UnloadPool removes entries from the dictionary.
        foreach (var name in _iconPools.Keys.ToList())
            UnloadPool(name);
    }

    public static void UnloadPool(string effectName)
    {
        if (_iconPools.Remove(effectName, out var pool))
            InstantiateHelper.instance.RunRoutine(pool.DestroyPool());
    }

    public void PlaceIcon(string iconName)
    {
        if (!Owner.ActiveInHierarchy)
            return; // the unit's overlay is hidden
        // With an interval of 0.5 and the last icon at 10.0, a call at 10.2 is queued and
        // ShowQueue waits about 0.3 seconds.
        if (_lastIconShowTime > 0 && Time.Now - _lastIconShowTime < Data.iconShowInterval)
        {
            _iconQueue.Enqueue(iconName);
            if (_queueTask is not { Running: true })
                _queueTask = RunRoutine(ShowQueue());
            return;
        }
        // An unknown icon returns before the show time is set, so it does not delay the next one.
        if (FindPool(iconName) is not { } pool)
            return;
        var icon = pool.GetObject();
        _lastIconShowTime = Time.Now;
        icon.Transform.SetParent(Transform, keepWorld: false);
        icon.Transform.LocalPosition = default;
        icon.Transform.LocalScale = System.Numerics.Vector3.One;
        MyUtil.SetLayerRecursively(icon, Owner.Layer);
        var shown = new ActiveIconInfo(icon, pool);
        _activeIcons.Add(shown);
        Initializer.WaitForSeconds(Data.iconShowLifetime, () => Return(shown));
    }

    public void Dispose()
    {
        while (_activeIcons.Count > 0)
            Return(_activeIcons[^1]);
        _iconQueue.Clear();
        _queueTask?.Stop();
    }

    internal static void Reset()
    {
        _iconPools.Clear();
        _data = null;
    }

    protected override void OnDisabled() => _iconQueue.Clear();

    private static SceneItemsPool? FindPool(string iconName)
    {
        if (_iconPools.TryGetValue(iconName, out var pool))
            return pool;
        if (Data.GetIconByName(iconName).Live() is { } blueprint)
            return _iconPools[iconName] = new(InstantiateHelper.instance.Holder, blueprint, PoolSize, allowGrow: true, changeLayer: false);
        Log.Error($"Blueprint is NULL for icon {iconName}");
        Log.Error("Create skill icons pool exception!");
        return null;
    }

    private IEnumerator ShowQueue()
    {
        while (_iconQueue.Count > 0)
        {
            var wait = _lastIconShowTime + Data.iconShowInterval - Time.Now + EPS;
            if (wait > 0)
                yield return Wait.Seconds(wait);
            // The queue may have been cleared during the wait, so it can be empty here.
            if (_iconQueue.TryDequeue(out var name))
                PlaceIcon(name);
        }
    }

    private void Return(ActiveIconInfo shown)
    {
        if (!_activeIcons.Remove(shown))
            return; // the unit has been removed with all its icons
        if (shown.Icon != null)
            shown.Pool.PushObject(shown.Icon);
    }

    private sealed record ActiveIconInfo(SceneItem Icon, SceneItemsPool Pool);
}
