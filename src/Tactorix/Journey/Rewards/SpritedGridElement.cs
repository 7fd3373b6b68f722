using System.Numerics;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Rewards;

public interface IGridElementEventReceiver<in D>
{
    void GridElementClick(D clickedElement);
}

public interface IGridElement<D, in AssetManager>
{
    void SetSprite(Sprite? sprite);

    void Init(D initData, AssetManager assetManager, IGridElementEventReceiver<D>? eventReceiver, VisualOptions options);
}

/// <summary>A cell of the campaign's grids: a reward or an enemy.</summary>
public abstract class SpritedGridElement<D, AssetManager> : SceneNode, IGridElement<D, AssetManager>
{
    public abstract void SetSprite(Sprite? sprite);

    public abstract void SetSize(Vector2 size);

    public abstract void Init(D initData, AssetManager assetManager, IGridElementEventReceiver<D>? eventReceiver, VisualOptions options);

    /// <summary>Lets the element vanish after the delay.</summary>
    public abstract IPromise Animate(float delay);

    public virtual void Show() => Owner.SetActive(true);

    public virtual void Hide() => Owner.SetActive(false);

    /// <summary>Gives back what the element has borrowed, before it leaves its grid.</summary>
    public virtual void ReturnCards()
    {
    }
}
