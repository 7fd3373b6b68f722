/*
 * Checks a player's name against length limits, allowed characters and a list of banned names.
 * IsValidName fetches the limits and the list and passes them to FindError, which gets them all as
 * arguments. The checks run in a fixed order and stop at the first failure, so a name with several
 * faults reports just one. TypeOf derives a type from the name, but the checks trust the type that
 * the caller passes, and it decides both the limits and the letters.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Nicknames;

namespace Tactorix.Foundation.Util;

/// <summary>The rules for players' names.</summary>
public static class NameTools
{
    public enum NameType
    {
        /// <summary>Latin letters and Asian symbols.</summary>
        Empty = 0,

        /// <summary>Asian symbols and capital Latin letters, with length limits of its own.</summary>
        Asian = 1,

        /// <summary>Latin letters alone.</summary>
        Eu = 2,
    }

    /// <summary>The names are parts of text keys.</summary>
    public enum ErrorType
    {
        NoError = 0,
        Short = 1,
        Long = 2,
        NotValid = 3,
        BannedNick = 4,
    }

    /// <summary>
    /// A name with Asian symbols counts as Asian as a whole, even if it also has Latin letters; its
    /// lower-case ones then make it NotValid.
    /// </summary>
    public static NameType TypeOf(string name) =>
        name.Length == 0 ? NameType.Empty : MyUtil.HasAsianSymbols(name) ? NameType.Asian : NameType.Eu;

    /// <summary>
    /// Empty shares the limits of Eu.
    /// </summary>
    public static int NameMinSize(NameType currentNameType) =>
        currentNameType == NameType.Asian ? InfraConstants.MinCharInAsianNickname : InfraConstants.MinCharInNickname;

    public static int NameMaxSize(NameType currentNameType) =>
        currentNameType == NameType.Asian ? InfraConstants.MaxCharInAsianNickname : InfraConstants.MaxCharInNickname;

    /// <summary>Digits, "-" and "_" are always allowed; letters by the name's type.</summary>
    public static bool IsCharValid(char ch, NameType currentNameType) =>
        char.IsAsciiLetterUpper(ch)
        || char.IsAsciiDigit(ch)
        || ch is '-' or '_'
        || (char.IsAsciiLetterLower(ch) && currentNameType != NameType.Asian)
        || (MyUtil.IsAsianSymbol(ch) && currentNameType != NameType.Eu);

    public static bool IsValidName(string? name, NameType currentNameType, out ErrorType errorType)
    {
        errorType = FindError(
            name, currentNameType, NameMinSize(currentNameType), NameMaxSize(currentNameType), BannedNicknamesDataHelper.BannedNicknames);
        return errorType == ErrorType.NoError;
    }

    public static bool IsBannedNick(string nickname) => IsBannedNick(nickname, BannedNicknamesDataHelper.BannedNicknames);

    /// <summary>For the server, which brings its own copy of the rules.</summary>
    public static ErrorType FindError(string? name, NameType type, int minSize, int maxSize, IEnumerable<BannedNickData> banned)
    {
        // Null and empty are Short even if minSize is 0. Length counts UTF-16 units, so a symbol
        // outside the basic plane counts as two.
        if (string.IsNullOrEmpty(name) || name.Length < minSize)
            return ErrorType.Short;
        // Both limits are inclusive: with 3 and 12, names of 3 and of 12 characters pass.
        if (name.Length > maxSize)
            return ErrorType.Long;
        if (!name.All(ch => IsCharValid(ch, type)))
            return ErrorType.NotValid;
        return IsBannedNick(name, banned) ? ErrorType.BannedNick : ErrorType.NoError;
    }

    /// <summary>
    /// Case is ignored under both rules. An entry "bad" with the Contains rule bans "xBADx"; with
    /// another rule it bans only the whole name, such as "Bad".
    /// </summary>
    private static bool IsBannedNick(string nickname, IEnumerable<BannedNickData> list) => list.Any(banned =>
        banned.MatchRuleType == BannedNickMatchRuleType.Contains
            ? nickname.ToLowerInvariant().Contains(banned.Nickname.ToLowerInvariant())
            : nickname.ToLowerInvariant() == banned.Nickname.ToLowerInvariant());
}
