namespace Tactorix.Foundation;

/// <summary>Raises an event when its data has changed.</summary>
public interface IUpdatableObject
{
    event Action OnUpdated;
}
