using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Elements;

/// <summary>
/// Hears every press, wherever it is. The blueprints lay a button over everything, which keeps the press from what lies below.
/// </summary>
public abstract class PressCatcher : SceneNodeExt
{
    private Action? _action;
    private int _setIn;

    /// <summary>The press that has triggered this call is ignored.</summary>
    public void SetOnClick(Action action)
    {
        _action = action;
        _setIn = Time.Frame;
    }

    /// <summary>Before it returns to the pool, so that it never calls its last user.</summary>
    public void ResetElement() => _action = null;

    public void ClickAction() => _action?.Invoke();

    protected override void OnFrame()
    {
        if (Input.PrimaryDown && Time.Frame != _setIn)
            ClickAction();
    }
}

/// <summary>Lies over the widgets.</summary>
[DefaultBlueprint("Blueprints/Tutorial/ClickAnywhereElement"), PoolSize(1)]
public sealed class ClickAnywhereElement : PressCatcher;

/// <summary>Lies over the canvases.</summary>
[DefaultBlueprint("Blueprints/Tutorial/ClickAnywhereElementCNVS"), PoolSize(1)]
public sealed class ClickAnywhereElementCNVS : PressCatcher;
