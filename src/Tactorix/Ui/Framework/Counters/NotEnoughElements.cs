using Tactorix.Config.Currencies;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>Marks what the player can't pay for.</summary>
/// <remarks>Not used yet. For prices with a way to the bank, as its kinds below.</remarks>
public class NotEnoughElementBase : SceneNode
{
    public virtual ResourceType GetResourceType() => ResourceType.no;

    public virtual void Show(int neededCount) => Owner.SetActive(true);

    public void Hide() => Owner.SetActive(false);

    /// <summary>Opens the place where the resource can be bought. Does nothing in this base class.</summary>
    public virtual void GoTo()
    {
    }
}

public sealed class NotEnoughElementGems : NotEnoughElementBase
{
    public override ResourceType GetResourceType() => ResourceType.gems;
}

public sealed class NotEnoughElementGold : NotEnoughElementBase
{
    public override ResourceType GetResourceType() => ResourceType.gold;
}
