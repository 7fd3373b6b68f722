using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One news article.</summary>
[Table("News")]
public sealed class NewsConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Flag)] public List<string> push { get; set; } = null!; // "1": may open by itself while it is unseen
    [Cell(Date, Required = true)] public List<string> start_date { get; set; } = null!;
    [Cell(Required = true)] public List<string> icon { get; set; } = null!; // sprite name of the article's tab button
    [Cell(Required = true), TextKey] public List<string> tab_text { get; set; } = null!; // localisation key of the caption of the article's tab button
    [Cell(Required = true)] public List<string> header_background { get; set; } = null!; // background of the article's header, also the key of its colour style
    [Cell(Required = true), TextKey] public List<string> header_text { get; set; } = null!; // title of the article, shown through the localisation service
    public List<string> header_date { get; set; } = null!; // date line of the header shown through the localisation service
    [Cell(Required = true), TextKey] public List<string> news_text { get; set; } = null!; // body of the article, shown through the localisation service
    [Cell(List = ',')] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty { get; set; } = null!;
}
