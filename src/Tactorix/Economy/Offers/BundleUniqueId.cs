using System.Globalization;
using System.Text.RegularExpressions;

namespace Tactorix.Economy.Offers;

/// <summary>What the id of a placed offer says of it. <see cref="BundleUtils.MakeUniqueId"/> writes it.</summary>
public sealed partial record BundleUniqueId(int BundleId, string GroupType, decimal Price)
{
    /// <summary>None for any other text. Ids that older games have left may hold a price with a comma.</summary>
    public static BundleUniqueId? Read(string text)
    {
        if (Form().Match(text) is not { Success: true } match)
            return null;
        var price = match.Groups["price"].Value.Replace(',', '.');
        return new(
            int.Parse(match.Groups["id"].ValueSpan, CultureInfo.InvariantCulture),
            match.Groups["group"].Value, decimal.Parse(price, CultureInfo.InvariantCulture));
    }

    // The group's type may itself contain the separator "_".
    [GeneratedRegex("^B(?<id>[0-9]{1,9})_" + BundleUtils.BundleGroupStr + "(?<group>.*?)_"
        + BundleUtils.BundlePriceStr + "(?<price>[0-9]{1,9}([.,][0-9]{1,9})?)_")]
    private static partial Regex Form();
}
