using System.Numerics;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>The place of one entry in a long list. It borrows something to show the entry with while it can be seen.</summary>
public interface IClipperPoolObject<D>
{
    bool HaveVisualObject { get; }

    /// <summary>In the world.</summary>
    Vector3 Position { get; }

    /// <summary>Gives up what it shows the entry with.</summary>
    CarouselVisualObject<D> ReturnToLocalPool();

    /// <summary>Gives it back to the game's pools.</summary>
    void PushToPool();

    /// <summary>Shows the entry with something from the game's pools, if it has nothing yet.</summary>
    void LoadFromPool();

    /// <summary>Shows the entry with this, if it has nothing yet.</summary>
    void SetElement(CarouselVisualObject<D> objectFromLocalPool);
}

/// <summary>What an entry is shown with.</summary>
public abstract class CarouselVisualObject<D> : SceneNode
{
    public abstract void Init(D data);

    /// <summary>Drags on the entry scroll this list.</summary>
    public abstract void SetScrollView(WidgetScrollView scroll);
}
