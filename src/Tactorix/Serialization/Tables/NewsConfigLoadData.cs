using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One news article.</summary>
[Table("News")]
public sealed class NewsConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Flag)] public List<string> push = null!; // "1": may open by itself while it is unseen
    [Cell(Date, Required = true)] public List<string> start_date = null!;
    [Cell(Required = true), SpriteName] public List<string> icon = null!; // sprite name of the article's tab button
    [Cell(Required = true), TextKey] public List<string> tab_text = null!; // localisation key of the caption of the article's tab button
    [Cell(Required = true)]
    public List<string> header_background = null!; // background of the article's header, also the key of its colour style
    [Cell(Required = true), TextKey]
    public List<string> header_text = null!; // title of the article, shown through the localisation service
    public List<string> header_date = null!; // date line of the header shown through the localisation service
    [Cell(Required = true), TextKey] public List<string> news_text = null!; // body of the article, shown through the localisation service
    [Cell(List = ',')] public List<string> reward_type = null!;
    [Cell(List = ',')] public List<string> reward_id = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty = null!;
}
