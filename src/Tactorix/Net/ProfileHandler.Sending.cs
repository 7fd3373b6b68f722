using System.Collections;
using System.Text;
using Tactorix.Config.GameConstants;
using Tactorix.Match;
using Tactorix.Startup;

namespace Tactorix.Net;

// Finished actions go out in batches, one at a time, each with the next number.
public sealed partial class ProfileHandler
{
    private const string UpdatePath = "profile/update";
    private const int PROFILE_ACTION_LIFETIME = 60;
    private const float SecondsToSlowDown = 5;

    private readonly List<UpdateProfileInfo> _elemsToSend = [];
    private readonly UpdateOutbox _outbox = new();

    private bool _isSendDue;
    private bool _isUnderway;
    private bool _isResending;
    private bool _isDestroyed;

    /// <summary>Such a match connects again by itself, and decides when to give up.</summary>
    private static bool IsInOnlineMatch => Locator.GetService<IBattleController>()?.GetCurrentMatch() is ServerMatch { IsOnline: true };

    private static string ProfileId => MvlHeaders.instance[MvlHeaders.PlayerId];

    public void FinishAction(ProfileUpdateData action)
    {
        if (action.IgnoreUpdate)
            return;
        var held = Held(action);
        if (held.IsFinished)
            throw new ArgumentException($"Action {action.actionKey} is already finished!");
        if (action.actionType == UpdateActionType.QuestUpdate && !HasQuests(action))
            Log.Error("Potentially sending an empty QuestUpdate action. Consider using TryToFinishQuestUpdateAction method instead.");
        _elemsToSend.Add(held);
        if (!IsCarriedByAnother(action))
            SyncAtTheEnd(held);
        held.IsFinished = true;
        action.OnFinished();
        var (isFirst, isFull) = (!_isSendDue, _elemsToSend.Count == InfraConstants.update_action_count_limit);
        _isSendDue = true;
        // Waits for other actions of this frame. A full batch only waits for its last action, which may still be filled.
        if (!_isUnderway && (isFirst || isFull))
            NetClientListener.Instance.RegisterNextFrameRequest(SendActions, frames: isFull ? 1 : 2);
    }

    private void SendActions()
    {
        if (!IsLoaded || _isUnderway || !TestUtilFunctions.CanUpdateUserData())
            return; // actions need a revision number: the profile brings the first, each response the next
        _isSendDue = false;
        if (_elemsToSend.Count == 0)
            return;
        var (batch, actions) = Pack(_updateRevision);
        _isUnderway = true; // already for the callbacks, which may finish more
        actions.ForEach(action => action.OnSend());
        ClearExpiredActions();
        Send(batch, (error, answer) => OnUpdateProfile(error, answer, actions));
    }

    /// <summary>Puts the oldest finished actions into a batch, as many as it may hold.</summary>
    private (UpdateOutbox.Batch Batch, List<ProfileUpdateData> Actions) Pack(int revision)
    {
        var packed = _elemsToSend.GetRange(0, Math.Min(_elemsToSend.Count, InfraConstants.update_action_count_limit));
        _elemsToSend.RemoveRange(0, packed.Count);
        foreach (var held in packed)
            _updateElements.Remove(held.updateData.actionKey);
        _isSendDue |= _elemsToSend.Count > 0;
        var body = MyUtil.ObjectToJsonString(
            new UpdateAllItems { update_revision = revision, update = packed.ConvertAll(held => held.Complete()) });
        Log.Info(
            $"{UpdatePath} {revision}: {string.Join(' ', packed.Select(held => held.updateData.actionType))}, {body.Length} characters");
        return (_outbox.Add(ProfileId, revision, body), packed.ConvertAll(held => held.updateData));
    }

    private void Send(UpdateOutbox.Batch batch, Action<MvlError, UpdateResponse?> onAnswer)
    {
        Link?.SendRequest<UpdateResponse>(Url(UpdatePath), Answer, Encoding.UTF8.GetBytes(batch.Body), SerializerType.JSON, "POST");

        void Answer(MvlError error, UpdateResponse? answer)
        {
            if (error.errorType == ErrorType.TooManyRequests || (IsCut(error) && IsInOnlineMatch))
                NetClientListener.Instance.RunRoutine(SendLater());
            else
                onAnswer(error, answer);
        }

        IEnumerator SendLater()
        {
            yield return Wait.Seconds(SecondsToSlowDown);
            Send(batch, onAnswer);
        }
    }

    private void OnUpdateProfile(MvlError error, UpdateResponse? answer, List<ProfileUpdateData> actions)
    {
        if (_isDestroyed)
        {
            Log.Error("ProfileHandler is destroyed.");
            return;
        }
        if (!error.noError)
        {
            Log.Error("OnUpdateProfile exception: " + error);
            // The batch stays in the outbox, and is sent again at the next start.
            Link?.HandleError(error.errorType > ErrorType.BadRequestClient ? MvlError.BadRequestClient : error);
            return;
        }
        if (answer?.result?.update_revision != _updateRevision)
            Log.Error($"Client revision: {_updateRevision}, Server revision: {answer?.result?.update_revision}");
        _outbox.RemoveFirst(ProfileId);
        _updateRevision++;
        _isUnderway = false;
        for (var i = actions.Count - 1; i >= 0; i--)
            actions[i].OnComplete();
        if (_isSendDue)
            SendActions();
    }

    /// <summary>Sends the batches that an earlier game could not send, and continues when the server has confirmed them.</summary>
    private void SendKept(Action onSent)
    {
        if (_outbox.First(ProfileId) is not { } batch)
        {
            _isResending = false;
            onSent();
            return;
        }
        _isResending = true;
        Log.Info($"{UpdatePath} {batch.Revision} goes out again");
        Send(batch, (error, _) =>
        {
            if (error.noError)
            {
                _outbox.RemoveFirst(ProfileId);
            }
            else if (IsRefusal(error))
            {
                // Later batches build on this one. Sent again they would keep the player out of the game for ever.
                Log.Error($"The server refuses the changes of the last game: {error}");
                _outbox.Drop(ProfileId);
            }
            else
            {
                Link?.HandleError(error);
                return;
            }
            SendKept(onSent);
        });
    }

    private static bool IsCut(MvlError error) =>
        error.errorType is ErrorType.NoResponseFromServer or ErrorType.BadGateway or ErrorType.CustomFailedToReceiveData;

    private static bool IsRefusal(MvlError error) =>
        error.errorType is ErrorType.ProfileIntegrityError or ErrorType.BrokenBitError
            or ErrorType.BadRequest or (ErrorType)413 or >= (ErrorType)5000;

    /// <summary>Stores finished actions that were not sent; the next start sends them.</summary>
    private void KeepUnsent()
    {
        if (_isDestroyed)
            return;
        _isDestroyed = true;
        for (var revision = _updateRevision + (_isUnderway ? 1 : 0); IsLoaded && _elemsToSend.Count > 0; revision++)
            Pack(revision);
    }

    private void ClearExpiredActions()
    {
        var now = DateTimeModule.GetTicksCount();
        foreach (var (key, held) in _updateElements.ToList())
            if (!held.IsFinished && held.updateData.actionType != UpdateActionType.Sync
                && held.createTime + PROFILE_ACTION_LIFETIME * 1000 < now)
                _updateElements.Remove(key);
    }
}
