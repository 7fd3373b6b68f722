namespace Enginekit;

/// <summary>The game's texts, as labels ask for them.</summary>
public interface ILocalization
{
    bool IsAsianLocalization { get; }

    /// <summary>The text behind a key; the key itself when there is none.</summary>
    string Localize(string key);

    /// <summary>Sets the label's text and the font that it needs.</summary>
    void Localize(LabelWidget label, string key);
}

/// <summary>Gives labels the font that can write their text.</summary>
public interface ILocalizationFonts
{
    bool IsAsianFontTexture(Texture texture);
    void CheckAndChangeLabelFont(LabelWidget label, string logStr);
    void TryCheckAndChangeLabelFont(LabelWidget label, string str);

    /// <summary>Sets the spacing that the label's font needs for its number of lines.</summary>
    void CheckSpacing(LabelWidget label);
}

/// <summary>Textures for the toolkit's shader effects, by name; null where there is none.</summary>
public interface IAtlasHandler
{
    Texture? GetBackground(string backgroundName);
    Texture? GetShaderEffectMask(string maskName);
    Texture? GetShaderEffectLayer(string layerName);
}

public interface IWebGLInputSettings
{
    bool Available();
    float GetScrollWheelFactor();
    float GetScrollWheelFactorFb();
}

/// <summary>An effect that can be started and ended from outside.</summary>
public interface IActivatable
{
    void Activate();
    void Deactivate();
}
