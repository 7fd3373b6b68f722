using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using Tactorix.Net;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Updates;

/// <summary>
/// Applies the changes that clients make to their profiles, in numbered batches. Each batch is applied once, but gets its response as
/// often as it is sent, because the connection may break before the client has received the first one.
/// </summary>
internal sealed class UpdateCalls(Store store, LiveContent content, ServerOptions options, SteadyClock time)
{
    private const int BatchesKept = 200;
    private const int LargestProfile = 1 << 20; // characters: each batch rewrites all of them
    private const int LargestKept = 32 << 10; // bytes of a packed batch; of a larger one only the hash is kept
    private const int BreachesLogged = 10;
    private const int LongestNote = 1000; // breaches may quote what the client has sent

    public void AddTo(Router router) => router.Add("profile/update", Update);

    private async Task<JsonNode?> Update(Call call)
    {
        var revision = call.Number("update_revision");
        var hash = SHA256.HashData(call.Bytes);
        var actions = UpdateAction.ReadAll(call.Find("update"));
        var body = Pack(call.Bytes) is { Length: <= LargestKept } packed ? packed : [];
        await store.Write(db =>
        {
            if (db.One(
                "SELECT 1 FROM batch WHERE profile_id = $1 AND revision = $2 AND body_hash = $3",
                _ => true, call.ProfileId, revision, hash))
                return;
            var profile = Profile.Get(db, call.ProfileId);
            // The same number with other changes is right, too: the client has kept it after an error.
            if (revision != profile.Revision + 1 && (revision != profile.Revision || revision == 0))
                throw new RefusedException(RefusedException.ProfileIntegrity, "The profile has changed elsewhere");
            time.Note(db);
            var now = Answers.Date(time.GetUtcNow().UtcDateTime);
            var changes = new Changes(db, profile, content.Now, now) { KnowsAll = !NoteIfBehind(db, profile, revision) };
            foreach (var action in MoveBack(actions, call, now)
                .Where(action => action.Type != UpdateActionType.QAReward || profile.IsTester))
            {
                if (changes.KnowsAll)
                    GenericRule.Apply(changes, action);
                else
                    changes = Merge(changes, action);
            }
            if (changes.Breaches.Count > 0)
                Log.Warning($"{profile.Id}, batch {revision}: {string.Concat(string.Join("; ", changes.Breaches.Take(BreachesLogged)).Where(letter => !char.IsControl(letter)).Take(LongestNote))}");
            if (changes.Breaches.Count > 0 && changes.KnowsAll && options.RefuseBreaches)
                throw new RefusedException(RefusedException.ProfileIntegrity, "The changes cannot be");
            changes.Profile.Revision = revision;
            changes.Profile.LastVisit = now;
            if (changes.Profile.Save(db) > LargestProfile)
                throw new RefusedException(RefusedException.ProfileIntegrity, "The profile would be too large");
            db.Run("INSERT INTO batch VALUES ($1, $2, $3, $4, $5)", call.ProfileId, revision, hash, body, now);
            db.Run(
                """
                DELETE FROM batch WHERE profile_id = $1 AND (revision, body_hash) NOT IN
                    (SELECT revision, body_hash FROM batch WHERE profile_id = $1 ORDER BY revision DESC, applied DESC LIMIT $2)
                """,
                call.ProfileId, BatchesKept);
        });
        return new JsonObject { ["update_revision"] = revision };
    }

    /// <summary>After <see cref="Rewind"/>, a game that still runs dates its next changes by the former time.</summary>
    private static List<UpdateAction> MoveBack(List<UpdateAction> actions, Call call, string now)
    {
        var date = DateTime.Parse(now, CultureInfo.InvariantCulture);
        var ahead = DateTime.Parse(actions.Max(action => action.Time) ?? now, CultureInfo.InvariantCulture) - date;
        return ahead > SteadyClock.Drift
            ? UpdateAction.ReadAll(JsonElement.Parse(Rewind.Move($"{call.Find("update")}", date, ahead)))
            : actions;
    }

    /// <summary>
    /// Whether another game of the player has changed the profile since this client has loaded it. A number that is taken shows it; all
    /// further batches until the client loads the profile again are behind, too.
    /// </summary>
    private static bool NoteIfBehind(Db db, Profile profile, int revision)
    {
        if (revision == profile.Revision)
            Sessions.SetBehind(db, profile.Id, true);
        return Sessions.IsBehind(db, profile.Id);
    }

    /// <summary>
    /// Applies a change of a client that is behind, unless the player's other game has ruled it out meanwhile: by taking the same gift,
    /// or by spending what it costs.
    /// </summary>
    /// <returns>The changes to go on with.</returns>
    private static Changes Merge(Changes changes, UpdateAction action)
    {
        var breaches = changes.Breaches.Count;
        changes.Profile.Save(changes.Db);
        changes.Db.Run("SAVEPOINT merge");
        GenericRule.Apply(changes, action);
        var isRuledOut = changes.Breaches.Count > breaches;
        if (isRuledOut)
            changes.Db.Run("ROLLBACK TO merge");
        changes.Db.Run("RELEASE merge");
        return isRuledOut ? changes with { Profile = Profile.Get(changes.Db, changes.Profile.Id) } : changes;
    }

    /// <summary>Batches are kept for a while: with them a profile can be mended.</summary>
    private static byte[] Pack(byte[] body)
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(body);
        return packed.ToArray();
    }
}
