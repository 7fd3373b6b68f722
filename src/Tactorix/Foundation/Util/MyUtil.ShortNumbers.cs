using System.Globalization;
using Tactorix.Config.Texts;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>The number, or its thousands or millions with a unit: 9999, 10K, 12M.</summary>
    public static string GetShortNumberString(int _number) => _number switch
    {
        < 10_000 => _number.ToString(CultureInfo.InvariantCulture),
        < 10_000_000 => (_number / 1000).ToString(CultureInfo.InvariantCulture) + Localization.Localize("#price_thousand"),
        _ => (_number / 1_000_000).ToString(CultureInfo.InvariantCulture) + Localization.Localize("#price_million"),
    };

    /// <summary>As above; below 10000 with its fraction.</summary>
    public static string GetShortNumberString(float _number) =>
        _number < 10_000 ? _number.ToString(CultureInfo.InvariantCulture) : GetShortNumberString((int)_number);
}
