namespace Tactorix.Battle.Simulation.Units;

/// <summary>One link in the chain that computes a stat: the stat itself or one of its modifiers.</summary>
public interface IStatChainElement
{
    /// <summary>The value after this link and all links behind it.</summary>
    float GetValue(float baseValue);

    void Append(IStatChainElement element);

    void UpdateTime(float deltaTime);

    IStatChainElement? GetNext();

    void SetNext(IStatChainElement? element);

    void SetPrevious(IStatChainElement? element);

    void SetParent(IUnitStat stat);
}
