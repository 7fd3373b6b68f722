using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Elements;

/// <summary>Hears every press, wherever it is.</summary>
public abstract class PressCatcher : SceneNodeExt
{
    private readonly ClickPause _pauseToRead = NewPauseToRead();
    private Action? _action;

    public void SetOnClick(Action action)
    {
        _action = action;
        _pauseToRead.Begin();
    }

    /// <summary>Before it returns to the pool, so that it never calls its last user.</summary>
    public void ResetElement() => _action = null;

    public void ClickAction() => _action?.Invoke();

    /// <summary>A press before anybody can have read what a lesson says was meant for something else, and so were those that follow at once.</summary>
    internal static ClickPause NewPauseToRead() => new(seconds: 0.5f, longest: 2, shortest: 1);

    protected override void OnFrame()
    {
        if (Input.PrimaryDown && !_pauseToRead.Swallows())
            ClickAction();
    }
}

/// <summary>For windows of widgets.</summary>
[DefaultBlueprint("Blueprints/Tutorial/ClickAnywhereElement"), PoolSize(1)]
public sealed class ClickAnywhereElement : PressCatcher;

/// <summary>For windows of canvases.</summary>
[DefaultBlueprint("Blueprints/Tutorial/ClickAnywhereElementCNVS"), PoolSize(1)]
public sealed class ClickAnywhereElementCNVS : PressCatcher;
