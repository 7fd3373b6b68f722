using System.Globalization;

namespace Tactorix.Config.Texts;

public sealed partial class Localization
{
    private static readonly CultureInfo CultureEnglish = CultureInfo.GetCultureInfo("en-US");

    private IReadOnlyDictionary<string, string> _texts = new Dictionary<string, string>();

    public static string FloatToString(float value) => value.ToString("0.##", CultureEnglish);

    public static string GetPriceString(decimal value) => value.ToString("C", CultureEnglish);

    /// <summary>An amount of real money without its currency, as the player's device writes it.</summary>
    public static string MoneyToString(decimal amount) => amount.ToString(Supported(Device.Culture));

    /// <summary>The same with the sign of the dollar where the device puts that of its own currency.</summary>
    public static string DollarsToString(decimal amount)
    {
        var format = (NumberFormatInfo)Supported(Device.Culture).NumberFormat.Clone();
        format.CurrencySymbol = "$";
        format.CurrencyDecimalDigits = 2; // some currencies have none
        return amount.ToString("C", format);
    }

    /// <summary>Names for players who have chosen none.</summary>
    public static List<string> GetDefaultUserNames() =>
        [.. instance._texts.Where(text => text.Key.StartsWith("#default_name_", StringComparison.Ordinal)).Select(text => text.Value)];

    /// <summary>The text of a key, with its parameters filled in; the key itself, without them, when it has no text.</summary>
    public string Get(string? key)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        var question = key[0] == '#' ? key.IndexOf('?') : -1;
        if (question < 0)
            return Find(key);
        var parameters = key[(question + 1)..].Split('?')[0];
        var text = Find(parameters.Length > 0 ? key[..question] : key);
        foreach (var pair in parameters.Split('&', StringSplitOptions.RemoveEmptyEntries))
            if (pair.Split('=') is [var parameter, var value, ..])
                text = text.Replace($"%{parameter}%", TextOfValue(value));
        return text;
    }

    /// <summary>Whether the key, exactly as given, has a text.</summary>
    public bool HasKey(string key) => _texts.ContainsKey(key);

    public List<string> GetAllLocalizationKeys() => [.. _texts.Keys];

    private string Find(string key)
    {
        if (!_texts.TryGetValue(key, out var text))
            return key;
        LocalizationController.CurrentLocale.TrackKeyUsage(key);
        return text.Length > 0 ? text : key;
    }

    /// <summary>A value may be a key itself, in single quotes.</summary>
    private string TextOfValue(string value)
    {
        var key = value.Replace("'", "");
        return _texts.ContainsKey(key) ? Get(key) : value;
    }
}
