using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One word that player names may not equal or contain.</summary>
[Table("BlacklistNicknames")]
public sealed class BannedNickConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> wrong_nickname = null!; // the banned text, compared without regard to case
    [Cell(Default = "Contains"), OneOf("Contains Equal")] public List<string> match_rule_type = null!;
}
