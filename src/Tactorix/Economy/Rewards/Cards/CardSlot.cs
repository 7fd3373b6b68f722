using Tactorix.Ui.Framework;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>A card that must release something before it returns to its pool.</summary>
internal interface IPooledCard
{
    void Dispose();
}

/// <summary>The place in a cell where one card lies at a time, of whichever kind the reward needs.</summary>
internal sealed class CardSlot
{
    private readonly Dictionary<Type, IRewardItemPoolElement> _elementPools = [];
    private readonly Transform _container;

    private IRewardItemPoolElement? _lastUsedElement;

    /// <summary>Destroys the placeholders that the layout has in <paramref name="container"/>.</summary>
    public CardSlot(Transform container)
    {
        _container = container;
        container.RemoveChilds();
    }

    /// <summary>The card that is shown, if any.</summary>
    public SceneNode? Card { get; private set; }

    /// <summary>Takes cards of this kind from the element instead of the shared pool.</summary>
    public void Use<T>(IRewardItemPoolElement element) => _elementPools[typeof(T)] = element;

    /// <summary>Shows a card of the template's kind. One of that kind that is already there stays.</summary>
    public T Take<T>(T template)
        where T : SceneNode
    {
        if (!_elementPools.TryGetValue(typeof(T), out var element))
            _elementPools[typeof(T)] = element = new RewardItemPoolElement<T>(template);
        if (element != _lastUsedElement)
            Clear();
        _lastUsedElement = element;
        var card = element.GetNew<T>(_container)!;
        Card = card;
        return card;
    }

    /// <summary>The shown card. Logs an error and returns null when it is of another kind.</summary>
    public T? GetCurrent<T>()
        where T : SceneNode => _lastUsedElement?.GetCurrent<T>();

    /// <summary>Gives the shown card back to its pool.</summary>
    public void Clear()
    {
        (Card.Live() as IPooledCard)?.Dispose();
        _lastUsedElement?.Push();
        _lastUsedElement = null;
        Card = null;
    }
}
