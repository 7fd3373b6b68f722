namespace Tactorix.Foundation;

/// <summary>Tells listeners that its data has changed.</summary>
public interface IUpdatableObject
{
    event Action OnUpdated;
}
