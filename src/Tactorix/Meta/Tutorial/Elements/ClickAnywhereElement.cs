using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Elements;

/// <summary>Hears every press, wherever it is.</summary>
public abstract class PressCatcher : SceneNodeExt
{
    /// <summary>Nobody has read in less what a lesson says: a press so early was meant for something else.</summary>
    public const float ReadingSeconds = 1;

    private Action? _action;
    private float _setAt;

    public void SetOnClick(Action action)
    {
        _action = action;
        _setAt = Time.RealNow;
    }

    /// <summary>Before it returns to the pool, so that it never calls its last user.</summary>
    public void ResetElement() => _action = null;

    public void ClickAction() => _action?.Invoke();

    protected override void OnFrame()
    {
        if (Input.PrimaryDown && Time.RealNow - _setAt >= ReadingSeconds)
            ClickAction();
    }
}

/// <summary>For windows of widgets.</summary>
[DefaultBlueprint("Blueprints/Tutorial/ClickAnywhereElement"), PoolSize(1)]
public sealed class ClickAnywhereElement : PressCatcher;

/// <summary>For windows of canvases.</summary>
[DefaultBlueprint("Blueprints/Tutorial/ClickAnywhereElementCNVS"), PoolSize(1)]
public sealed class ClickAnywhereElementCNVS : PressCatcher;
