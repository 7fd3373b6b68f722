namespace Tactorix.Meta.Heroes;

public partial class MonsterInfoTabButton
{
    /// <summary>The tabs of the monster screen.</summary>
    public enum MonsterInfoPage
    {
        Equipment = 0,
        MagicEquip = 1,
        Story = 2,
    }
}
