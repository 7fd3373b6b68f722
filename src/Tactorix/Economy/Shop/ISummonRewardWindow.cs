namespace Tactorix.Economy.Shop;

/// <summary>The window that shows what a summon has brought.</summary>
public interface ISummonRewardWindow
{
    /// <summary>Whether it shows friends, and not equipment.</summary>
    bool IsMonsterSummon { get; }
}
