using System.Collections;

namespace Tactorix.Ui.Effects.Templates;

/// <summary>Loads small effects for the screens during start-up, one at a time, so that the loading screen keeps moving.</summary>
public sealed class EffectsLoader : SceneNode
{
    public const string ResourcesPath = "Blueprints/Effects/";

    private readonly Dictionary<string, SceneItem?> _requests = [];
    private bool _inited;

    /// <summary>The effect names, from the blueprint.</summary>
    [field: Data] public List<string> EffectFiles { get; set; } = [];

    /// <summary>The loader of the main scene.</summary>
    public static EffectsLoader? instance { get; private set; }

    /// <summary>All effects have been loaded.</summary>
    public static bool isDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public static float LoadProgress { get; private set; }

    /// <summary>Starts loading. Only the first call has an effect.</summary>
    public void CreateResourceRequests()
    {
        if (_inited)
            return;
        _inited = true;
        RunRoutine(LoadAll());
    }

    /// <summary>Returns a loaded effect and removes it from the loader. Returns null if it is not loaded.</summary>
    public SceneItem? GetEffectPref(string name) => _requests.Remove(name, out var effect) ? effect : null;

    internal static void Reset()
    {
        instance = null;
        isDone = false;
        LoadProgress = 0;
    }

    protected override void OnCreated() => instance = this;

    private IEnumerator LoadAll()
    {
        LoadProgress = 0;
        foreach (var name in EffectFiles)
        {
            var loading = Resources.LoadAsync<SceneItem>(ResourcesPath + name);
            yield return loading;
            if (!_requests.TryAdd(name, (SceneItem?)loading.Result))
                Log.Error($"The effect {name} is listed twice.", this); // not fatal: start-up waits for this loader
            LoadProgress += 1f / EffectFiles.Count;
        }
        isDone = true;
        LoadProgress = 1;
    }
}
