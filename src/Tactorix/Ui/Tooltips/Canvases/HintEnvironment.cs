/*
 * Keeps one canvas alive across scenes, with tooltip instances cached under it by the key their
 * source gives. Setup retires the previous tooltip, finds or builds the instance for the
 * controller's source, and records the controller, event system, hit ids, frame and screen size
 * that the per-frame input handling reads. SetActive switches an instance by its source's key,
 * whether or not it is the current one. Drop takes an entry out of the cache, so the next Setup
 * for that key builds a new instance.
 */
using System.Numerics;
using Tactorix.Ui.Tooltips.Canvases.Behaviours;
using Tactorix.Ui.Tooltips.Canvases.Pipeline;

namespace Tactorix.Ui.Tooltips.Canvases;

/// <summary>
/// Holds one template instance for each source that has been shown, and keeps all but one of them hidden. It outlives scenes.
/// </summary>
public sealed partial class HintEnvironment : HintEnvironmentBase
{
    private const string HINT_ENV_BLUEPRINT_DIR = "Blueprints/HintEnvironment";

    private static HintEnvironment? _instance;

    private readonly Dictionary<string, HintBlueprint> _hintBlueprintsCache = [];
    private HintController? _controller;
    private HintEventSystem? _eventSystem;
    private string _currentInstanceKey = "";

    /// <summary>
    /// Creates the environment on first access; code that must not create one reads Existing
    /// instead.
    /// </summary>
    public static HintEnvironment Instance => _instance.Live() ?? (_instance = Create());

    public HintBlueprint? CurrentBlueprintInstance => _hintBlueprintsCache.GetValueOrDefault(_currentInstanceKey).Live();

    /// <summary>Null until a source needs it.</summary>
    internal static HintEnvironment? Existing => _instance.Live();

    public override HintRuntimeData Setup(HintController controller)
    {
        // Must come before the key and the controller change, because it uses both to find the
        // tooltip that is to fade out.
        HideActiveBlueprintInstances();
        var source = controller.Source;
        source.ChooseBlueprint();
        _currentInstanceKey = source.GetUniqueInstanceName();
        // A cached instance that is no longer alive is replaced under the same key.
        if (CurrentBlueprintInstance.Live() is not { } instance)
        {
            _hintBlueprintsCache[_currentInstanceKey] = instance = source.InstantiateBlueprint(Transform);
            instance.Owner.SetLayerWithChildren(Owner.Layer);
        }
        instance.Transform.LocalPosition = Vector3.Zero;
        instance.Transform.SiblingIndex = Transform.ChildCount; // over the one that fades out
        instance.Owner.SetActive(true);
        ScreenMargin = instance.ScreenMargin;
        NotchOffset = ScreenSafeArea.GetNotchOffset();
        _controller = controller;
        _eventSystem = source.GetEventSystem();
        // Hits on the tooltip and on its source both count as collided, so a press there is not
        // reported as elsewhere unless something clickable was hit.
        _collidableInstanceIds = [.. instance.GetChildrenGraphicsInstanceIDs(), .. source.GetChildrenGraphicsInstanceIDs()];
        _setupFrame = Time.Frame;
        _screen = (Screen.Width, Screen.Height);
        return new(source, instance, PreviewMode: false);
    }

    public override void SetActive(HintSource source, bool active)
    {
        if (_hintBlueprintsCache.GetValueOrDefault(source.GetUniqueInstanceName()).Live() is not { } instance)
            return;
        instance.Owner.SetActive(active);
        // Create leaves the component disabled. The first activation turns it on, and hiding an
        // instance leaves it on.
        if (active)
            Enabled = true;
    }

    public void HideActiveHints() => HideActiveBlueprintInstances();

    /// <summary>Lets the current tooltip fade out, and switches all others off at once.</summary>
    public void HideActiveBlueprintInstances()
    {
        // Without a controller, or in any other state, nothing is left to fade, so every live
        // instance is switched off below.
        var kept = _controller?.State is HintAnimateState.Showing or HintAnimateState.Shown or HintAnimateState.Hiding
            ? CurrentBlueprintInstance
            : null;
        // The controller cannot be null here: an instance is kept only when its state matched.
        if (kept != null)
            _controller!.Source.HideHint();
        // Loops over a copy, so that a change to the cache while instances are switched off does
        // not disturb it.
        foreach (var instance in _hintBlueprintsCache.Values.ToList())
        {
            if (instance != null && instance != kept)
                instance.Owner.SetActive(false);
        }
    }

    /// <summary>
    /// Collects the ids of the owning nodes, the kind that Cast compares with its hits. Inactive
    /// graphics are included, so parts switched on later are already known.
    /// </summary>
    internal static List<int> GraphicIds(SceneNode root)
    {
        var graphics = new List<Graphic>();
        root.GetAllInChildren(graphics, inactive: true);
        return graphics.ConvertAll(graphic => graphic.Owner.ObjectId);
    }

    /// <summary>Frees an instance; one that is on the screen, after its hide animation.</summary>
    internal void Drop(string key)
    {
        if (!_hintBlueprintsCache.Remove(key, out var instance) || instance == null)
            return;
        // An inactive instance has no hide animation to wait for.
        if (!instance.Owner.ActiveSelf)
        {
            Destroy(instance.Owner);
            return;
        }
        // Added before HideHint, so that an end reported during that call is not missed. An active
        // instance under another key only gets the handler.
        instance.OnHideAnimation += () => Destroy(instance.Live()?.Owner);
        if (key == _currentInstanceKey)
            _controller?.Source.HideHint();
    }

    protected override void OnCreated()
    {
        Scenes.Unloaded += OnSceneUnloaded;
        ClickState.Default.SetState(ClickState.Click);
    }

    /// <summary>
    /// Without this the event would go on calling a destroyed environment.
    /// </summary>
    protected override void OnDestroyed() => Scenes.Unloaded -= OnSceneUnloaded;

    /// <summary>
    /// Throws before the instance field is set when the template is missing, so the next access
    /// tries again.
    /// </summary>
    private static HintEnvironment Create()
    {
        var template = Resources.Load<HintEnvironment>(HINT_ENV_BLUEPRINT_DIR)
            ?? throw new InvalidOperationException($"There is no {HINT_ENV_BLUEPRINT_DIR}");
        var settings = HintProjectSettings.Instance;
        // The template is changed before it is cloned, so the clone starts with the project's
        // scaling.
        settings.ApplyTo(template.Get<CanvasScaler>()!);
        var environment = Blueprint.Clone(template, settings.EnvironmentOrigin.Live());
        // The environment may sit below a configured parent, so the topmost ancestor is the one
        // made persistent.
        var top = environment.Transform;
        while (top.Parent != null)
            top = top.Parent;
        top.Owner.Persist();
        environment.Enabled = false; // until the first show
        return environment;
    }

    private void OnSceneUnloaded(Scene scene)
    {
        // Copied to a list first, because Drop removes entries from the dictionary being filtered.
        foreach (var (key, _) in _hintBlueprintsCache.Where(entry => entry.Value.OriginScene == scene).ToList())
            Drop(key);
    }
}
