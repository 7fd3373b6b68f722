/*
 * Gathers the checks, texts and error messages that the guild screens and GuildsModule have in
 * common. Text checks go through IsRight, with a length limit from the game constants and a set of
 * permitted marks. The rank progress text compares the guild's influence with the row of the next
 * rank. HandleGuildError turns a refused request into a message, or into a reload where the
 * client's data is out of date. The services are reached through cached fields, and a missing one
 * is treated as no value.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Guilds;
using Tactorix.Config.Texts;
using Tactorix.Meta.Guilds.Screens;
using Tactorix.Net;
using static Tactorix.Ui.Framework.Windows.Dialogs.InfoWindow;

namespace Tactorix.Meta.Guilds;

/// <summary>The rules and texts that the guild's screens share.</summary>
public static class GuildUtils
{
    public const int MAX_MINMIGHT = 99999;
    public const float SHIFT_FLY_TEXT_X = 150, SHIFT_FLY_TEXT_Y = 10;

    /// <summary>The id of a request that the server has not confirmed yet.</summary>
    public const string LocalRequestId = "local_request_id";

    private const string PrefStoreLastTimeKeyConst = "last_time_in_guild";
    /// <summary>
    /// What may stand beside letters and digits. Names get just the space and the underscore, while
    /// slogans and messages also get punctuation.
    /// </summary>
    private const string NameMarks = " _", TextMarks = " _!?:,.'\"%@*()-+";
    private const int Million = 1000000, Thousand = 1000;

    private static CachedService<IGuildConstants> guildConstants;
    private static CachedService<IGuildsModule> guildsModule;
    private static CachedService<IGuildRanksDataHelper> guildRanksDataHelper;

    // Placeholders of empty fields.

    public static string NameDefaultLocalize => Localization.Localize("#default_guild_name_text");

    public static string SloganDefaultLocalize => Localization.Localize("#default_guild_slogan_text");

    public static string InternalMessageDefaultLocalize => Localization.Localize("#default_guild_internal_message_text");

    public static string MinMightDefaultText => "-";

    /// <summary>Where the time of the last visit is kept, for each player of this device.</summary>
    public static string PrefStoreLastTimeKey => PrefStoreLastTimeKeyConst + ProfileHandler.Redeem;

    /// <summary>
    /// A name must not be empty, unlike a slogan or message, for which only null is refused before
    /// the common check.
    /// </summary>
    public static bool RightGuildName(string? guildName) =>
        !string.IsNullOrEmpty(guildName) && IsRight(guildName, guildConstants.Value?.name_max_length, NameMarks);

    /// <param name="slogan">Off for the message to members.</param>
    public static bool RightGuildSlogan(string? text, bool slogan) =>
        text != null
        && IsRight(text, slogan ? guildConstants.Value?.slogan_max_length : guildConstants.Value?.internal_message_max_length, TextMarks);

    /// <summary>How far the guild is from its next rank.</summary>
    public static string GetRankRankProgressDescr(GuildData data) => GetRankRankProgressDescr(data, FindRank(data.rank + 1));

    /// <param name="nextData">Null for a guild of the highest rank.</param>
    public static string GetRankRankProgressDescr(GuildData data, GuildStaticData? nextData) => nextData == null
        ? Localization.Localize("#guild_upgrade_window_max_rank").Replace("%val%", Short(data.influence))
        : Localization.Localize("#guild_upgrade_window_rank_progress")
            .Replace("%cur%", Short(data.influence))
            .Replace("%next%", Short(nextData.upgrade_value));

    /// <summary>The rank's row; null above the highest.</summary>
    public static GuildStaticData? FindRank(int rank) =>
        rank > GuildRanksDataHelper.MaxGuildRank() ? null : guildRanksDataHelper.Value?.GetDataByRank(rank);

    public static void HandleLog(string info) => Log.Info("Guilds Log:" + info);

    public static void HandleLogError(string info) => Log.Error("Guilds LogError:" + info);

    /// <summary>Shows the player why a request was refused.</summary>
    public static void HandleGuildError(MvlError error)
    {
        // The server already counts the player as a member, so the client's state is behind.
        // Loading the guild corrects that, and no message is shown.
        if (error.errorType == ErrorType.PlayerAlreadyInGuild)
        {
            guildsModule.Value?.GetGuild(update: true);
            return;
        }
        // An error without a line here gives null and no message. A caller that must tell the
        // player something in that case has to do it itself, as DeleteGuild does.
        Situation? situation = error.errorType switch
        {
            ErrorType.NoRedeemCodeNotFound => Situation.invitation_no_redeem,
            ErrorType.PlayerNotInGuild => Situation.not_in_guild_anymore,
            ErrorType.GuildNameNotUnique => Situation.guild_name_exists,
            ErrorType.GuildIsFull => Situation.guild_is_full,
            ErrorType.GuildDoesNotExist => Situation.guild_does_not_exist,
            ErrorType.InsufficientPermissions => Situation.insufficient_permissions,
            ErrorType.GuildMemberRequestDoesNotExist => Situation.guild_member_request_does_not_exist,
            ErrorType.GuildIsNotEmpty => Situation.guild_not_empty,
            ErrorType.MaxOfficersReached => Situation.max_officers_reached,
            ErrorType.MemberNotInGuild => Situation.member_not_in_guild,
            ErrorType.NotEnoughMight => Situation.not_enough_might,
            _ => null,
        };
        // The whole list of error types is one pattern, so the window check applies to all three.
        // They suggest that the shown members or roles are out of date, and the reload is skipped
        // when the window isn't open.
        if (error.errorType is ErrorType.InsufficientPermissions or ErrorType.GuildIsNotEmpty or ErrorType.MemberNotInGuild
            && GuildWindow.IsInstantiatedAndShown())
            GuildWindow.instance.ReloadMembers();
        if (situation is { } told)
            TryShowInfoWindow(told);
    }

    /// <summary>
    /// The limit is null while the constants are missing, and a comparison with null is false, so
    /// every text is refused then. A text of exactly the greatest length passes.
    /// </summary>
    private static bool IsRight(string text, int? longest, string marks) =>
        text.Length <= longest && !MyUtil.StringHasTwoSpacesInRow(text) && MyUtil.StringContainsOnly_Letters_Digits_ExrtaChars(text, marks);

    private static string Short(int number) => MyUtil.GetShortNumberFormat(number, Million, Thousand);
}
