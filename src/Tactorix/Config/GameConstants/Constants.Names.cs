using Tactorix.Config.Texts;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>Links, terms of use, languages and names.</summary>
public sealed partial class Constants
{
    public string facebook_group_url => Link(NopConstants.support_facebook_url, Kept("facebook_group_url", Text, IsEmpty));

    public string support_site_url => Link(NopConstants.support_site_url, Kept("support_site_url", Text, IsEmpty));

    public string discord_url => Link(NopConstants.support_discord_url, Kept("discord_url", Text, IsEmpty));

    public static string licence_terms_url => ForGood("licence_terms_url", Text, IsEmpty);

    public static string licence_privacy_url => ForGood("licence_privacy_url", Text, IsEmpty);

    /// <summary>A player's consent counts when it was given to this version or a later one.</summary>
    public static int curent_licence_version => ForGood("licence_version", IntOr0, value => value == -1);

    public static List<Language> LanguagesToInclude => Current.Kept("languages_to_include", Languages, list => list.Count == 0);

    /// <summary>A random name at each call; null when the table has none.</summary>
    public static string? RandomPlayerName => Pick(Current.Kept("default_names", Strings));

    public static string? InitialPlayerName => Pick(Current.Kept("default_player_names", Strings));

    public static string? RandomAvatarName => Pick(Current.Kept("default_avatars", Strings));

    /// <summary>The names of computer players, by participant number.</summary>
    public static List<string> RandomLocalParticipantPlayerNames => Current.Kept("default_local_participant_names", Strings);

    public static int MaxCharInNickname => Current.Kept("max_char_in_nickname", Int, IsZero);

    public static int MaxCharInAsianNickname => Current.Kept("max_char_in_asian_nickname", Int, IsZero);

    public static int MinCharInNickname => Current.Kept("min_char_in_nickname", Int, IsZero);

    public static int MinCharInAsianNickname => Current.Kept("min_char_in_asian_nickname", Int, IsZero);

    /// <summary>The server's operator comes before the table.</summary>
    private static string Link(string ofServer, string ofTable) => ofServer.Length > 0 ? ofServer : ofTable;

    private static List<Language> Languages(string text) =>
        Strings(text).ConvertAll(Localization.GetLanguageByString).FindAll(language => language != Language.No);

    private static string? Pick(List<string> names) => names.Count == 0 ? null : names.GetRandom();
}
