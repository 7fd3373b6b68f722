namespace Tactorix.Serialization.Tables;

/// <summary>A JSON document of colours or icons, cut into up to twenty pieces that are joined up to the first empty one.</summary>
[Table("VisualHelpers")]
public sealed class VisualHelpersConfigData
{
    [Cell(Required = true)] public List<string> name = null!;
    [Cell(Required = true)] public List<string> json1 = null!;
    public List<string> json2 = null!;
    public List<string> json3 = null!;
    public List<string> json4 = null!;
    public List<string> json5 = null!;
    public List<string> json6 = null!;
    public List<string> json7 = null!;
    public List<string> json8 = null!;
    public List<string> json9 = null!;
    public List<string> json10 = null!;
    public List<string> json11 = null!;
    public List<string> json12 = null!;
    public List<string> json13 = null!;
    public List<string> json14 = null!;
    public List<string> json15 = null!;
    public List<string> json16 = null!;
    public List<string> json17 = null!;
    public List<string> json18 = null!;
    public List<string> json19 = null!;
    public List<string> json20 = null!;
}
