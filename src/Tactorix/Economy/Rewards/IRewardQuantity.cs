namespace Tactorix.Economy.Rewards;

/// <summary>How much a reward gives.</summary>
public interface IRewardQuantity
{
    int GetQuantity();

    /// <summary>Rolls anew where chance has a part in it.</summary>
    void Randomize();

    IRewardQuantity Clone();

    /// <summary>How it was described.</summary>
    string GetMetaInfoString();
}

public sealed class FixedQuantity(int quantity) : IRewardQuantity
{
    public int GetQuantity() => quantity;

    public void Randomize() { }

    public IRewardQuantity Clone() => this;

    public string GetMetaInfoString() => $"{quantity}";
}
