using Tactorix.Net;

namespace Tactorix.Meta.Hub;

/// <summary>Knows whether changes of one type are on their way to the game server. It lives as long as its profile handler.</summary>
public sealed class PendingUpdateTracker
{
    private readonly List<ProfileUpdateData> _pendingUpdates = [];

    public PendingUpdateTracker(ProfileHandler profile, UpdateActionType trackedAction) =>
        profile.OnUpdateCreated += update =>
        {
            if (update.actionType != trackedAction)
                return;
            _pendingUpdates.Add(update);
            update.AddCompleteCallback(() => Forget(update));
            update.AddRemoveCallback(() => Forget(update));
            OnUpdated?.Invoke();
        };

    public event Action? OnUpdated;

    public bool HasPendingUpdates => _pendingUpdates.Count > 0;

    private void Forget(ProfileUpdateData update)
    {
        _pendingUpdates.Remove(update);
        OnUpdated?.Invoke();
    }
}
