/*
 * Sends the player's guild actions to the server and keeps the local guild and its entries in
 * step. Many changes are shown first: the method alters _myGuild or _guildPlayerItems, sends the
 * request, and an undo puts the old state back after an error. Settling holds the common ending:
 * apply or undo, then LeaveIfOut, then the caller's callback. A successful response goes through
 * OnGuildChanged, which brings in the server's guild and player. Closures keep the guild object
 * that was changed, because another response may replace _myGuild in the meantime.
 */
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Meta.Guilds.Screens;
using Tactorix.Net;
using Tactorix.Ui.Framework.Windows.Dialogs;
using UpdadeType = Tactorix.Meta.Guilds.GuildUpgradeData.UpdadeType;

namespace Tactorix.Meta.Guilds;

// The player's changes to guilds. Those shown before the server's response are undone on the same objects if it refuses.
public sealed partial class GuildsModule
{
    /// <summary>How two ranks differ: the numbers of members and officers, and the features that the second one unlocks.</summary>
    public static List<GuildUpgradeData> GetStatsDiff(GuildStaticData guild1, GuildStaticData guild2)
    {
        // The two numbers are listed even if they are equal; a feature is listed only if the ranks
        // differ in it.
        List<GuildUpgradeData> differences =
        [
            new(UpdadeType.MaxMembers, guild1.max_members, guild2.max_members),
            new(UpdadeType.MaxOfficers, guild1.max_officers, guild2.max_officers),
        ];
        AddUnlock(UpdadeType.UnclockAutoAccept, guild1.unlock_auto_accept, guild2.unlock_auto_accept);
        AddUnlock(UpdadeType.UnlockMinMight, guild1.unlock_min_might, guild2.unlock_min_might);
        return differences;

        void AddUnlock(UpdadeType type, bool before, bool after)
        {
            // A feature that goes from locked to unlocked gives PrevValue 0 and NewValue 1.
            if (before != after)
                differences.Add(new(type, before ? 1 : 0, after ? 1 : 0));
        }
    }

    public void CreateGuild(CreateGuildRequest createData, Action<GuildData?, GuildMemberData?, MvlError> onCreated) =>
        Requests.CreateGuild(createData, (guild, player, error) =>
        {
            if (error.noError)
            {
                GuildUtils.HandleLog("Guild successfully created " + guild?.id);
                OnGuildChanged(guild, player, ChangeGuildStateEvent.Created);
            }
            else if (error.errorType == ErrorType.GuildNotActivated)
            {
                GetGuild(update: true); // it has been paid for meanwhile
            }
            onCreated(guild, player, error);
        });

    public void EditGuild(EditGuilParams editData, Action<GuildData?, GuildMemberData?, MvlError>? onEdited)
    {
        // Without a guild nothing is sent, and the callback is not called either.
        if (_myGuild == null)
            return;
        // The copy must be made before ApplyChanges, since the undo needs the old values. The
        // reference to the guild itself serves to tell later whether it is still the current one.
        var (held, before) = (_myGuild, new GuildData(_myGuild));
        OnGuildChanged(editData.ApplyChanges(_myGuild), _myGuildPlayer, ChangeGuildStateEvent.Default);
        Requests.EditGuild(editData, (guild, player, error) =>
        {
            if (error.noError)
            {
                OnGuildChanged(guild, player, ChangeGuildStateEvent.Default);
            }
            else
            {
                if (_myGuild == held) // otherwise another response has replaced it
                    OnGuildChanged(before, _myGuildPlayer, ChangeGuildStateEvent.Default);
                LeaveIfOut(error); // first: the message must be above the window that this opens
                GuildUtils.HandleGuildError(error);
            }
            onEdited?.Invoke(guild, player, error);
        });
    }

    public void UpgradeGuild(Action<GuildData?, GuildMemberData?, MvlError> onUpgraded)
    {
        // Kept for the undo: a guild at rank 4 shows 5 during the request and goes back to 4 after
        // an error. If another response has replaced the guild, the decrement touches only the old
        // object.
        var held = _myGuild;
        if (held != null)
            held.rank++;
        Requests.UpgradeGuild((guild, player, error) =>
        {
            if (error.noError)
            {
                OnGuildChanged(guild, player, ChangeGuildStateEvent.Upgrade);
            }
            else
            {
                if (held != null)
                    held.rank--;
                LeaveIfOut(error); // first: the message must be above the window that this opens
                GuildUtils.HandleGuildError(error);
            }
            onUpgraded(guild, player, error);
        });
    }

    /// <summary>Refuses with a message while there is anybody else in the guild.</summary>
    public void TryDisband(Action<MvlError>? OnGuildDisbanded)
    {
        // The id is read without a null check, so CanDisbandGuild must be false when there is no
        // guild. The callback is not called on the path that only shows the message.
        if (CanDisbandGuild)
            DeleteGuild(_myGuild!.id, OnGuildDisbanded);
        else
            InfoWindow.ShowWindow(InfoWindow.Situation.no_possibility_to_delete_guild);
    }

    public void DeleteGuild(string guildId, Action<MvlError>? onDeleted) => Requests.DeleteGuild(guildId, error =>
    {
        // A player who is in no guild has nothing left to delete, so this error is treated like
        // success and clears the local guild.
        if (error.noError || error.errorType == ErrorType.PlayerNotInGuild)
        {
            OnGuildChanged(null, null, ChangeGuildStateEvent.Left);
        }
        else
        {
            GuildUtils.HandleGuildError(error);
            // HandleGuildError has no message for some errors. This one fills the gap, but doesn't
            // cover a window that is already open.
            if (!InfoWindow.IsInstantiatedAndShown())
                InfoWindow.ShowWindow(InfoWindow.Situation.no_possibility_to_delete_guild);
            GuildUtils.HandleLogError("Could not delete guild:" + error);
        }
        onDeleted?.Invoke(error);
    });

    public void LeaveGuild() => Requests.LeaveGuild(error =>
    {
        // Comes before the outcome is examined, because the loading display must end after an
        // error too.
        if (GuildWindow.IsInstantiated())
            GuildWindow.instance.SetLoadingActive(false);
        // Not being in the guild is the wanted result, so it continues to the local departure.
        // Other errors change nothing, and of these only the one about the master brings a
        // message.
        if (!error.noError && error.errorType != ErrorType.PlayerNotInGuild)
        {
            if (error.errorType == ErrorType.GuildMasterLeaveOrKick && !InfoWindow.IsInstantiatedAndShown())
                InfoWindow.ShowWindow(InfoWindow.Situation.can_not_leave_guild);
            return;
        }
        OnGuildChanged(null, null, ChangeGuildStateEvent.Left);
    });

    /// <param name="OnSendRequest">Gets, too, whether the player is in already.</param>
    public void SendRequest(string guild_id, Action<GuildData?, bool, GuildMemberData?, MvlError> OnSendRequest) =>
        Requests.SendRequestToGuild(guild_id, (guild, joined, player, error) =>
        {
            // Success without joined means that the request now waits for an answer, so the
            // player's own guild must not change yet.
            if (error.noError && joined)
                Enter(guild, player, ChangeGuildStateEvent.Joined);
            OnSendRequest(guild, joined, player, error);
        });

    /// <summary>
    /// The local id is unknown to the server, so null is sent instead and the guild's id has to
    /// identify the request.
    /// </summary>
    public static void CancelRequest(GuildData guildData, Action<MvlError> OnCancelRequest) =>
        Requests.CancelRequestToGuild(
            guildData.request_id == GuildUtils.LocalRequestId ? null : guildData.request_id, guildData.id, OnCancelRequest);

    public void AcceptInvite(string invite_id, Action<GuildData?, GuildMemberData?, MvlError> OnAcceptInvite) =>
        Requests.AcceptInvite(invite_id, (guild, player, error) =>
        {
            if (error.noError)
                Enter(guild, player, ChangeGuildStateEvent.Accepted);
            OnAcceptInvite(guild, player, error);
        });

    public static void DeclineInvite(string invite_id, Action<MvlError> OnDeclineInvite) =>
        Requests.DeclineInvite(invite_id, OnDeclineInvite);

    public void PromoteMember(GuildMemberData data, Action<GuildData?, GuildMemberData?, MvlError> OnPromoteMember)
    {
        // Held for the undo, which must lower the count on the object where it was raised: 3
        // officers become 4, and 3 again after an error. The undo sets Member, so the call
        // presupposes a plain member.
        var guild = _myGuild;
        ChangeRole(guild, data, GuildMemberRole.Officer, officers: 1);
        Requests.PromoteMember(
            data.ProfileId, Settling(OnPromoteMember, _ => ChangeRole(guild, data, GuildMemberRole.Member, officers: -1)));
    }

    public void DemoteMember(GuildMemberData data, Action<GuildData?, GuildMemberData?, MvlError> OnDemoteMember)
    {
        // Mirrors the promotion: the count falls by one, and the undo makes the member an officer
        // again, so the call presupposes an officer.
        var guild = _myGuild;
        ChangeRole(guild, data, GuildMemberRole.Member, officers: -1);
        Requests.DemoteMember(data.ProfileId, Settling(OnDemoteMember, _ => ChangeRole(guild, data, GuildMemberRole.Officer, officers: 1)));
    }

    public void SetGuildMaster(GuildMemberData data, Action<GuildData?, GuildMemberData?, MvlError> OnSetMaster)
    {
        // Read before ChangeRole overwrites the role. For an officer, officers is 1: a count of 4
        // falls to 3 and the undo restores 4. For a plain member it is 0 and the count stays.
        var (role, officers, me, guild) = (data.Role, data.Role == GuildMemberRole.Officer ? 1 : 0, _myGuildPlayer, _myGuild);
        ChangeRole(guild, data, GuildMemberRole.Master, -officers);
        // The old master becomes a plain member, not an officer, so the count of officers is not
        // affected.
        ChangeRole(guild, me, GuildMemberRole.Member, 0);
        Requests.SetGuildMaster(data.ProfileId, Settling(OnSetMaster, _ =>
        {
            ChangeRole(guild, data, role, officers);
            ChangeRole(guild, me, GuildMemberRole.Master, 0);
        }));
    }

    /// <exception cref="NotImplementedException">The player's role doesn't allow it.</exception>
    public void ExpelMember(GuildMemberData data, Action<GuildData?, GuildMemberData?, MvlError> OnExpelMember)
    {
        // Tested before the list or the count is touched, so the exception leaves nothing to undo.
        if (!GuildMemberRoleUtils.CanExpel(GetMyGuildRole(), data.Role))
            throw new NotImplementedException($"ExpelMember. {GetMyGuildRole()} cant expel {data.Role}");
        var held = _myGuild;
        _guildPlayerItems.Remove(data);
        CountMembers(held, -1);
        Requests.ExpelMember(data.ProfileId, Settling(OnExpelMember, error =>
        {
            // The player is no longer in this guild, so there is no list to repair; Settling calls
            // LeaveIfOut next.
            if (error.errorType == ErrorType.PlayerNotInGuild)
                return;
            if (error.errorType == ErrorType.MemberNotInGuild)
            {
                GetGuild(update: true); // the member had left already
                return;
            }
            // The entry returns at the end of the list, not at its former place.
            _guildPlayerItems.Add(data);
            CountMembers(held, 1);
        }));
    }

    public void AcceptRequest(GuildRequestData request, Action<GuildData?, GuildMemberData?, MvlError> OnAcceptRequest)
    {
        var member = request.AcceptRequest();
        // The new member keeps the request's id, and the list finds entries by id. If the request
        // were still there, Add would log an error about the wrong type and replace it.
        _guildPlayerItems.Remove(request);
        _guildPlayerItems.Add(member);
        Requests.AcceptRequest(request.Id, Settling(OnAcceptRequest, error =>
        {
            // Removed first for the same reason, and also when TakeBack does not restore the
            // request.
            _guildPlayerItems.Remove(member);
            TakeBack(request, error);
        }));
    }

    public void DeclineRequest(GuildRequestData request, Action<MvlError> OnDeclineRequest)
    {
        _guildPlayerItems.Remove(request);
        // This response brings no guild or player, so Settling doesn't fit. Its order is repeated
        // by hand: undo, LeaveIfOut, callback.
        Requests.DeclineRequest(request.Id, error =>
        {
            if (!error.noError)
                TakeBack(request, error);
            LeaveIfOut(error);
            OnDeclineRequest(error);
        });
    }

    public void SendInvite(GuildRecruitData recruit, Action<GuildData?, GuildMemberData?, MvlError> OnSendInvite)
    {
        // Taken off the list at once; after success it stays off, and after an error TakeBack
        // returns it.
        _guildPlayerItems.Remove(recruit);
        Requests.SendInvite(recruit.Redeem, Settling(OnSendInvite, error => TakeBack(recruit, error)));
    }

    /// <param name="redeem">The public code of any player.</param>
    public void SendInvite(string redeem, Action<GuildData?, GuildMemberData?, MvlError> OnSendInvite) =>
        Requests.SendInvite(redeem, Settling(OnSendInvite, _ => { }));

    public void BlackListRecruit(
        GuildRecruitData recruit, Action<GuildData?, GuildMemberData?, GuildRecruitData?, MvlError> OnBlackListRecruit)
    {
        _guildPlayerItems.Remove(recruit);
        Requests.BlackListRecruit(recruit.Id, (guild, player, newRecruit, error) =>
        {
            // Gets an empty callback, because the caller's has a fourth argument and must run
            // after the new recruit is in the list.
            Settling((_, _, _) => { }, refusal => TakeBack(recruit, refusal))(guild, player, error);
            if (newRecruit != null)
            {
                _guildPlayerItems.Add(newRecruit);
                GuildUtils.HandleLog("newRecruit " + newRecruit);
            }
            OnBlackListRecruit(guild, player, newRecruit, error);
        });
    }

    public void UpdateMemberInCache(GuildPlayerData data) => _guildPlayerItems.UpdateItem(data);

    /// <summary>Handles the response to a change: applies it, or runs <paramref name="undo"/> after an error.</summary>
    private Action<GuildData?, GuildMemberData?, MvlError> Settling(
        Action<GuildData?, GuildMemberData?, MvlError> then, Action<MvlError> undo) => (guild, player, error) =>
    {
        // The order matters to callers: by the time their callback runs, the change is applied or
        // undone and a possible departure is dealt with.
        if (error.noError)
            OnGuildChanged(guild, player, ChangeGuildStateEvent.Default);
        else
            undo(error);
        LeaveIfOut(error);
        then(guild, player, error);
    };

    private void Enter(GuildData? guild, GuildMemberData? player, ChangeGuildStateEvent state)
    {
        // The new guild is set before its members are requested, and update forces a request to
        // the server for them.
        OnGuildChanged(guild, player, state);
        GetMyGuildMembers(update: true, null);
    }

    /// <param name="guild">Undo it on the same object: each response brings a new one, whose numbers are the server's.</param>
    private void ChangeRole(GuildData? guild, GuildMemberData? member, GuildMemberRole role, int officers)
    {
        // The player may have no entry of their own yet, as when SetGuildMaster passes
        // _myGuildPlayer; the count is left alone then too.
        if (member == null)
            return;
        member.SetRole(role);
        // The caller's object may be another one than the list holds for this id. This carries the
        // role over, and does nothing if they are the same object or the list has no such entry.
        _guildPlayerItems.UpdateItem(member);
        if (guild != null)
            guild.current_officers += officers;
    }

    /// <inheritdoc cref="ChangeRole"/>
    private static void CountMembers(GuildData? guild, int change)
    {
        if (guild != null)
            guild.current_members += change;
    }

    /// <summary>Restores a removed entry, unless the server doesn't have it either.</summary>
    private void TakeBack(GuildPlayerData player, MvlError error)
    {
        // This error says that the server has no such request, so restoring the entry would show
        // one that can't be answered.
        if (error.errorType != ErrorType.GuildMemberRequestDoesNotExist)
            _guildPlayerItems.Add(player);
    }
}
