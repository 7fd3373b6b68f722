using System.Collections;

namespace Tactorix.Ui.Framework;

/// <summary>Base of the game's own scene components: other code can subscribe to its destruction.</summary>
public abstract class SceneNodeExt : SceneNode
{
    private Action<SceneNodeExt>? _onDestroyEvent;

    /// <summary>The callback is given this component when it is destroyed.</summary>
    public void RegisterOnDestroy(Action<SceneNodeExt> onDestroy) => _onDestroyEvent += onDestroy;

    public void UnregisterOnDestroy(Action<SceneNodeExt> onDestroy) => _onDestroyEvent -= onDestroy;

    /// <summary>Leaves all widgets and panels on this item and below it out of measurements, also those that are switched off.</summary>
    public virtual void SetIgnoreWidgetBoundsInChildren()
    {
        var widgets = ListPool<WidgetRect>.Get();
        GetAllInChildren(widgets, inactive: true);
        foreach (var widget in widgets)
            widget.IgnoreBounds = true;
        ListPool<WidgetRect>.Release(widgets);
    }

    /// <summary>For tools: sprites whose atlas only refers to another one take that one, on this item and below it.</summary>
    internal void ChangeAltlasesToReferences()
    {
        var sprites = ListPool<SpriteWidget>.Get();
        GetAllInChildren(sprites, inactive: true);
        foreach (var sprite in sprites)
        {
            if (sprite.Atlas != null && sprite.Atlas.ParentReference != null)
                sprite.Atlas = sprite.Atlas.ParentReference;
        }
        ListPool<SpriteWidget>.Release(sprites);
    }

    /// <summary>Call the base method when you override it; otherwise the event is not raised.</summary>
    protected override void OnDestroyed() => _onDestroyEvent?.Invoke(this);

    /// <summary>Steps for a routine that waits real seconds, the running frame included; 0 ends at once.</summary>
    protected static IEnumerator WaitForSecondsFixed(float time)
    {
        for (var elapsed = 0f; elapsed < time;)
        {
            elapsed += Time.RealDelta;
            yield return null;
        }
    }
}
