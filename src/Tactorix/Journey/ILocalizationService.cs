namespace Tactorix.Journey;

/// <summary>Texts for the campaign's screens.</summary>
public interface ILocalizationService
{
    string Localize(string key);

    /// <summary>Shows the key's text in a label, in a font that has its letters. What is no key is shown as it is.</summary>
    void Localize(CanvasText label, string text);

    void Localize(out string text, string key);

    string FloatToString(float value);

    string GetPriceString(decimal value);
}
