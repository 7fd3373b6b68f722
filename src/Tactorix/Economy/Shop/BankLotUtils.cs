/*
 * Reads the price and window type of a bank lot from text, and names the window a purchase comes
 * from. The methods share no state and treat bad input differently: an unreadable price throws,
 * while an unknown window type is logged and becomes None.
 */
using Tactorix.Config.Parsing;
using Tactorix.Economy.Shop.Screens;
using static Tactorix.Economy.Shop.Lots.BankResourceLot;

namespace Tactorix.Economy.Shop;

public static class BankLotUtils
{
    /// <summary>The screen from which the player buys, for the statistics.</summary>
    public static string GetBankLotWindowName() =>
        InstantBuyWindow.IsInstantiatedAndShown() ? $"{InstantBuyWindow.NAME}_{InstantBuyWindow.instance.SourceWindow}"
        : BankWindow.IsInstantiatedAndShown() ? BankWindow.NAME
        : "UnidentifiedWindow";

    /// <summary>Reads "4.99", "4,99" or "50%", which is a half. Throws for anything else, which would make the lot free.</summary>
    public static float ParsePrice(string text)
    {
        var percent = text.IndexOf('%');
        // For "50%" the sign is at index 2, so "50" is parsed and divided by 100 to 0.5. Parsing
        // alone isn't enough: "-5" is a number too, but is refused.
        return ParseUtility.TryParseFloat(percent < 0 ? text : text[..percent], out var value) && float.IsFinite(value) && value >= 0
            ? percent < 0 ? value : value / 100
            : throw new FormatException($"\"{text}\" is no price");
    }

    public static LotWindowType ConvertWindowTypeStringToEnum(string windowTypeString)
    {
        // Lower-casing first makes "Both" and "BOTH" match as well.
        switch (windowTypeString.ToLowerInvariant())
        {
            case "bank_only":
                return LotWindowType.BankOnly;
            case "instant_buy_only":
                return LotWindowType.InstantBuyOnly;
            case "both":
                return LotWindowType.Both;
            case "none":
                return LotWindowType.None;
            default:
                Log.Error($"Unrecognised window type for a bank lot. Window type:{windowTypeString}.  Defaulted to LotWindowType.None.");
                return LotWindowType.None;
        }
    }
}
