using System.Numerics;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>The place of one entry in a long list. It borrows something to show the entry with while it can be seen.</summary>
public interface IClipperPoolObject<D>
{
    bool HaveVisualObject { get; }

    /// <summary>In the world.</summary>
    Vector3 Position { get; }

    /// <summary>Returns the entry's view to the pool.</summary>
    CarouselVisualObject<D> ReturnToLocalPool();

    /// <summary>Returns the view to the game's pools.</summary>
    void PushToPool();

    /// <summary>Shows the entry with something from the game's pools, if it has nothing yet.</summary>
    void LoadFromPool();

    /// <summary>Shows the entry with this, if it has nothing yet.</summary>
    void SetElement(CarouselVisualObject<D> objectFromLocalPool);
}

/// <summary>The view of an entry.</summary>
public abstract class CarouselVisualObject<D> : SceneNode
{
    public abstract void Init(D data);

    /// <summary>Drags on the entry scroll this list.</summary>
    public abstract void SetScrollView(WidgetScrollView scroll);
}
