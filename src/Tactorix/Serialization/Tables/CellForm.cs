namespace Tactorix.Serialization.Tables;

/// <summary>What a cell of a configuration table holds.</summary>
public enum CellForm
{
    Text,
    Integer,

    /// <summary>A decimal number with ".".</summary>
    Number,

    /// <summary>A decimal number with or without "%".</summary>
    Percent,

    /// <summary>"true" or "false".</summary>
    YesNo,

    /// <summary>"1" or empty.</summary>
    Flag,

    /// <summary>"dd.MM.yyyy HH:mm:ss".</summary>
    Date,

    /// <summary>An integer ("5"), a range ("2-6") or a preset reference.</summary>
    Quantity,

    /// <summary>A row of "Presets" and a factor: "preset:1.5".</summary>
    PresetReference,
    Json,
}
