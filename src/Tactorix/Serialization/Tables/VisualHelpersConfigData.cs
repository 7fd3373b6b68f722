namespace Tactorix.Serialization.Tables;

/// <summary>A JSON document of colours or icons, cut into up to twenty pieces that are joined up to the first empty one.</summary>
[Table("VisualHelpers")]
public sealed class VisualHelpersConfigData
{
    [Cell(Required = true)] public List<string> name { get; set; } = null!;
    [Cell(Required = true)] public List<string> json1 { get; set; } = null!;
    public List<string> json2 { get; set; } = null!;
    public List<string> json3 { get; set; } = null!;
    public List<string> json4 { get; set; } = null!;
    public List<string> json5 { get; set; } = null!;
    public List<string> json6 { get; set; } = null!;
    public List<string> json7 { get; set; } = null!;
    public List<string> json8 { get; set; } = null!;
    public List<string> json9 { get; set; } = null!;
    public List<string> json10 { get; set; } = null!;
    public List<string> json11 { get; set; } = null!;
    public List<string> json12 { get; set; } = null!;
    public List<string> json13 { get; set; } = null!;
    public List<string> json14 { get; set; } = null!;
    public List<string> json15 { get; set; } = null!;
    public List<string> json16 { get; set; } = null!;
    public List<string> json17 { get; set; } = null!;
    public List<string> json18 { get; set; } = null!;
    public List<string> json19 { get; set; } = null!;
    public List<string> json20 { get; set; } = null!;
}
