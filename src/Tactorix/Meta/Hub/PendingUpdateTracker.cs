using Tactorix.Net;

namespace Tactorix.Meta.Hub;

/// <summary>Knows whether changes of one type are on their way to the game server.</summary>
public sealed class PendingUpdateTracker
{
    private readonly List<ProfileUpdateData> _pendingUpdates = [];
    private readonly UpdateActionType _trackedAction;
    private ProfileHandler _boundHandler;

    /// <param name="profile">Given, because the handler makes its tracker before it is the current one.</param>
    public PendingUpdateTracker(ProfileHandler profile, UpdateActionType trackedAction)
    {
        _trackedAction = trackedAction;
        _boundHandler = profile;
        profile.OnUpdateCreated += OnUpdateCreated;
    }

    public event Action? OnUpdated;

    public bool HasPendingUpdates => _pendingUpdates.Count > 0;

    /// <summary>Listens to the current profile handler from now on.</summary>
    public void Rebind()
    {
        _boundHandler.OnUpdateCreated -= OnUpdateCreated;
        _boundHandler = ProfileHandler.Instance;
        _boundHandler.OnUpdateCreated += OnUpdateCreated;
    }

    private void OnUpdateCreated(ProfileUpdateData update)
    {
        if (update.actionType != _trackedAction)
            return;
        _pendingUpdates.Add(update);
        update.AddCompleteCallback(() => UpdateCompleted(update));
        update.AddRemoveCallback(() => UpdateCompleted(update));
        OnUpdated?.Invoke();
    }

    private void UpdateCompleted(ProfileUpdateData update)
    {
        _pendingUpdates.Remove(update);
        OnUpdated?.Invoke();
    }
}
