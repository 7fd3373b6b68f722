/*
 * Loads player data and the previews of logins from the game server, and defines which preview
 * outweighs another. LoadPlayerInfo passes the response through, while GetProfilePreview turns the
 * server's map by login id into one by login type, complete or empty. The comparisons of
 * ProfilePreviewData all rest on its Progress tuple, so a change there changes each of them.
 */
using Tactorix.Analytics;
using Tactorix.Player.Identity;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Net.Players;

/// <inheritdoc/>
public sealed class PlayerInfoHandler : MvlHandler<PlayerInfoHandler>, IPlayerInfoHandler
{
    private const string InfoPath = "profile/get_player_info";
    private const string PreviewPath = "profile/get_profile_preview";

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        new Dictionary<string, CallRules>
        {
            [InfoPath] = CallRules.Retry | CallRules.Awaited,
            [PreviewPath] = CallRules.Retry | CallRules.Awaited,
        };

    /// <summary>
    /// The callback takes the data first and the error second, the reverse of Post. The data can be
    /// null.
    /// </summary>
    public void LoadPlayerInfo(string playerId, Action<PlayerInfoData?, MvlError> callback) =>
        Post<GetPlayerInfoRequest, PlayerInfoData>(InfoPath, new(playerId), (error, answer) => callback(answer, error));

    /// <summary>Loads the progress of the profiles behind these logins.</summary>
    /// <param name="callback">Gets them by login type; none if one is missing.</param>
    public void GetProfilePreview(
        IReadOnlyDictionary<LoginType, string> loginIdList, Action<IReadOnlyDictionary<LoginType, ProfilePreviewData>> callback) =>
        Post<ProfilePreviewRequest, GetProfilePreviewResponse>(PreviewPath, new([.. loginIdList.Values]), (error, answer) =>
        {
            var previews = new Dictionary<LoginType, ProfilePreviewData>();
            // The response is keyed by login id and knows no login types, so the loop walks the
            // requested pairs and copies both values into each preview.
            foreach (var (type, id) in loginIdList)
                if (answer?.result?.GetValueOrDefault(id) is { } preview)
                    previews[type] = preview with { LoginId = id, LoginType = type };
            // With two logins and one preview, 1 < 2 holds and the caller gets nothing. A failed
            // call gives 0 previews and ends here as well; an empty request gives 0 < 0 and passes
            // without an error.
            if (previews.Count < loginIdList.Count)
            {
                Log.Error($"Only {previews.Count} of {loginIdList.Count} logins have a preview: {error}");
                // After a failed call the gaps are just its result. Only a successful response
                // that lacks a login is reported.
                if (error.noError)
                    Locator.GetService<IErrorReports>()?.OnErrorRecieved(new(ErrorType.ExceptionCatched, "A login has no preview", ""));
                previews.Clear();
            }
            callback(previews);
        });

    private sealed record GetPlayerInfoRequest(string profile_id);

    private sealed record ProfilePreviewRequest(IReadOnlyList<string> login_ids);

    private sealed class GetProfilePreviewResponse : MvlResponseError
    {
        public Dictionary<string, ProfilePreviewData>? result { get; set; }
    }
}

/// <summary>The progress of a login's profile.</summary>
public sealed record ProfilePreviewData : IComparable<ProfilePreviewData>
{
    public int league { get; init; }

    /// <summary>A text key, "_" and a number.</summary>
    public string league_name { get; init; } = "";
    public int rank { get; init; }

    /// <summary>Empty for a login without a profile.</summary>
    public string profile_id { get; init; } = "";
    public bool IsPaying { get; init; }

    /// <summary>Null for a new account.</summary>
    public NameBit? NameBit { get; init; }
    public TutorialBit? TutorialBit { get; init; }

    public string LoginId { get; init; } = "";
    public LoginType LoginType { get; init; }

    /// <summary>
    /// Decided by the name alone: a preview can have a profile id and still count as a new account.
    /// </summary>
    public bool NewAccount => NameBit == null;

    public bool IsTutorialExist => TutorialBit != null;

    /// <summary>Whether the player would miss the profile.</summary>
    public bool HasProgress => !NewAccount && IsTutorialExist;

    public bool HasParent => profile_id.Length > 0;

    /// <summary>
    /// Compared from left to right until two values differ, with false below true. Of two named
    /// accounts, a paying one of rank 3 beats a non-paying one of rank 90, because IsPaying stands
    /// before rank. Moving a member changes which profile wins.
    /// </summary>
    private (bool, bool, bool, int, int, bool) Progress => (!NewAccount, IsPaying, IsTutorialExist, rank, league, HasParent);

    /// <summary>
    /// The left side must not be null, as CompareTo is called on it; a null on the right counts as
    /// less.
    /// </summary>
    public static bool operator >(ProfilePreviewData one, ProfilePreviewData other) => one.CompareTo(other) > 0;

    public static bool operator <(ProfilePreviewData one, ProfilePreviewData other) => one.CompareTo(other) < 0;

    /// <summary>
    /// Looks at progress only. Two previews with equal progress but different logins satisfy both
    /// &gt;= and &lt;=, yet the record's == calls them different.
    /// </summary>
    public static bool operator >=(ProfilePreviewData one, ProfilePreviewData other) => one.CompareTo(other) >= 0;

    public static bool operator <=(ProfilePreviewData one, ProfilePreviewData other) => one.CompareTo(other) <= 0;

    /// <summary>The greater one has more to lose.</summary>
    public int CompareTo(ProfilePreviewData? other) => other is null ? 1 : Progress.CompareTo(other.Progress);

    /// <summary>For the log: without the login id and the name.</summary>
    public override string ToString() =>
        $"{LoginType}: profile {profile_id}, rank {rank}, league {league}, paying {IsPaying}, new {NewAccount}, tutorial {IsTutorialExist}";
}
