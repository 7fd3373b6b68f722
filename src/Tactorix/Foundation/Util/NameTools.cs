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
        errorType = FindError(name, currentNameType);
        return errorType == ErrorType.NoError;
    }

    public static bool IsBannedNick(string nickname) => BannedNicknamesDataHelper.BannedNicknames.Any(banned =>
        banned.MatchRuleType == BannedNickMatchRuleType.Contains
            ? nickname.ToLowerInvariant().Contains(banned.Nickname.ToLowerInvariant())
            : nickname.ToLowerInvariant() == banned.Nickname.ToLowerInvariant());

    private static ErrorType FindError(string? name, NameType type)
    {
        if (string.IsNullOrEmpty(name) || name.Length < NameMinSize(type))
            return ErrorType.Short;
        if (name.Length > NameMaxSize(type))
            return ErrorType.Long;
        if (!name.All(ch => IsCharValid(ch, type)))
            return ErrorType.NotValid;
        return IsBannedNick(name) ? ErrorType.BannedNick : ErrorType.NoError;
    }
}
