using System.Collections;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Ui.Framework.Windows.Covers;

/// <summary>
/// Covers the screen with clouds for changes of scene. Queued actions run while they are closed; or close and open them yourself with
/// <see cref="SimpleShowClouds"/> and <see cref="SimpleHideClouds"/>.
/// </summary>
[DefaultBlueprint("Blueprints/UIElements/CloudsManager")]
public sealed class CloudsManager : SceneNode
{
    private const int DefaultInnerFramesCount = 2;

    private static readonly CoverQueue Queue = new();
    private static readonly List<string> fadePausers = [];

    private static CloudsManager? _instance;
    private static Tween? _simpleClosing;
    private static bool _simpleAnimating;
    private static bool _shouldSimpleHideAfterSimpleShowComplete;
    private static bool _isLocked;

    private SceneItem _fadeButton = null!; // blocks presses on the items below
    private Animator _cloudsAnimator = null!;
    private IFadeAnimator? _animator;

    /// <summary>The clouds over the windows, made when there are none.</summary>
    public static CloudsManager Instance
    {
        get
        {
            if (_instance == null)
                _instance = FindOrMake();
            return _instance;
        }
    }

    /// <summary>From the beginning of a queued closing until the screen is free again.</summary>
    public static bool CloudsContinues { get; private set; }

    /// <summary>How long the clouds stay closed after the queue has run.</summary>
    public float FADE_DELAY { get; set; }

    /// <summary>Since <see cref="SimpleShowClouds"/>, until they are closed.</summary>
    public static bool IsClosing => _simpleAnimating;

    /// <summary>Nothing behind the clouds can be pressed.</summary>
    public static bool IsCovering => _instance.Live()?._fadeButton.ActiveSelf == true;

    private static bool ExecuteActionsCompleted { get; set; } = true;

    private static Tween? FadeTween { get; set; }

    private IFadeAnimator Clouds => _animator ??= new AnimatorFade(_cloudsAnimator);

    /// <summary>Runs an action when the clouds have closed; at once if they are opening again.</summary>
    /// <param name="name">Identifies the action in a debugger.</param>
    /// <param name="maxAlpha">Not used, nor is <paramref name="isWhite"/>.</param>
    /// <param name="onDropped">Runs instead of the action if <see cref="HideClouds"/> is called first.</param>
    public static void AddFadeAction(Action? action, string name, float maxAlpha = 1, bool isWhite = false, Action? onDropped = null)
    {
        Queue.Add(name, action, onDropped);
        if (!ExecuteActionsCompleted)
            return;
        if (FadeTween != null)
        {
            Queue.Run();
            return;
        }
        ExecuteActionsCompleted = false;
        CloudsContinues = true;
        Instance._fadeButton.SetActive(true);
        FadeTween = Instance.Clouds.FadeInTween(ExecuteActions);
    }

    /// <summary>Hides the clouds at once and drops all queued actions.</summary>
    public static void HideClouds()
    {
        if (_instance == null)
            return;
        FadeTween?.Kill();
        _simpleClosing?.Kill();
        _simpleAnimating = _shouldSimpleHideAfterSimpleShowComplete = false;
        _instance.StopRoutines();
        fadePausers.Clear();
        ExecuteActionsCompleted = true;
        End();
        Queue.Clear();
    }

    /// <summary>Closes the clouds.</summary>
    /// <param name="onComplete">Runs when they are closed; never while an error is shown.</param>
    /// <returns>False, and nothing runs, while the clouds are locked.</returns>
    public static bool SimpleShowClouds(Action? onComplete)
    {
        if (_isLocked)
        {
            Log.Error("Cannot show clouds, clouds is locked");
            return false;
        }
        _simpleAnimating = true;
        Instance._fadeButton.SetActive(true); // until the clouds open: what is behind them may still be loading
        _simpleClosing = Instance.Clouds.FadeInTween(() =>
        {
            try
            {
                onComplete?.Invoke();
            }
            finally
            {
                _simpleAnimating = false;
                if (_shouldSimpleHideAfterSimpleShowComplete)
                    SimpleHideClouds();
            }
        });
        return true;
    }

    /// <summary>Opens the clouds, if need be as soon as they are closed.</summary>
    public static void SimpleHideClouds()
    {
        _shouldSimpleHideAfterSimpleShowComplete = _simpleAnimating;
        if (_simpleAnimating)
            return;
        Instance._fadeButton.SetActive(CloudsContinues);
        Instance.Clouds.FadeOutTween(null);
    }

    public static void ChangeLockedState(bool isLocked) => _isLocked = isLocked;

    /// <summary>Keeps the clouds closed until every caller has called <see cref="ContinueFade"/>.</summary>
    public static void PauseFade(string name)
    {
        fadePausers.Add(name);
        if (fadePausers.Count > 1 || FadeTween is not { } tween)
            return;
        FadeTween = null;
        tween.Kill(complete: true);
    }

    public static void ContinueFade(string name)
    {
        fadePausers.Remove(name);
        if (fadePausers.Count > 0)
            return;
        FadeTween = new Sequence().AppendInterval(Instance.FADE_DELAY).OnComplete(() =>
        {
            if (fadePausers.Count == 0)
                FadeTween = Instance.Clouds.FadeOutTween(End);
        });
    }

    protected override void OnDestroyed()
    {
        Queue.Clear();
        fadePausers.Clear();
        FadeTween = null;
        _simpleClosing = null;
        CloudsContinues = false;
        ExecuteActionsCompleted = true;
        _simpleAnimating = _shouldSimpleHideAfterSimpleShowComplete = _isLocked = false;
    }

    private static CloudsManager FindOrMake()
    {
        var root = WindowManager.instance.guiRoot;
        if (root.Child(nameof(CloudsManager)) is { } there)
            return there.Get<CloudsManager>()!;
        var template = Resources.Load<CloudsManager>(typeof(CloudsManager).GetAttribute<DefaultBlueprintAttribute>()!.Path);
        return Blueprint.Clone(template!, root);
    }

    private static void ExecuteActions()
    {
        FadeTween = null;
        PauseFade(nameof(ExecuteActions));
        Instance.RunRoutine(Execute()); // not on the frame host, whose waits end with a restart of the game
    }

    private static IEnumerator Execute()
    {
        for (var i = 0; i < DefaultInnerFramesCount; i++)
            yield return null;
        Queue.Run();
        ExecuteActionsCompleted = true;
        CoverQueue.Try(WindowManager.SkipFades);
        ContinueFade(nameof(ExecuteActions));
    }

    private static void End()
    {
        Instance._fadeButton.SetActive(false);
        Instance.Clouds.Hide();
        FadeTween = null;
        CloudsContinues = false;
    }
}
