using System.Globalization;
using Tactorix.Config.Presets;
using Tactorix.Player;

namespace Tactorix.Economy.Rewards;

/// <summary>How much a reward gives.</summary>
public interface IRewardQuantity
{
    int GetQuantity();

    /// <summary>Rolls again where chance has a part in it.</summary>
    void Randomize();

    /// <summary>A copy with the same current amount.</summary>
    IRewardQuantity Clone();

    /// <summary>How it was described.</summary>
    string GetMetaInfoString();
}

public sealed class FixedQuantity(int quantity) : IRewardQuantity
{
    public int GetQuantity() => quantity;

    public void Randomize() { }

    public IRewardQuantity Clone() => this;

    public string GetMetaInfoString() => quantity.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Any whole number between two, both included.</summary>
public sealed class RangeQuantity : IRewardQuantity
{
    private readonly int _min;
    private readonly int _max;
    private int _current;

    public RangeQuantity(int min, int max)
    {
        (_min, _max) = (min, max);
        Randomize();
    }

    /// <summary>Reads "2-6".</summary>
    public RangeQuantity(string signature)
    {
        if (signature.Split('-') is not [var min, var max])
            throw new ArgumentException("Failed to parse signature " + signature);
        _min = int.Parse(min, CultureInfo.InvariantCulture);
        _max = int.Parse(max, CultureInfo.InvariantCulture);
        Randomize();
    }

    public int GetQuantity() => _current;

    public void Randomize() => _current = EngineRandom.Int(_min, _max + 1);

    public IRewardQuantity Clone() => (RangeQuantity)MemberwiseClone();

    public string GetMetaInfoString() => string.Create(CultureInfo.InvariantCulture, $"{_min}-{_max}");
}

/// <summary>Follows a curve along the player's league.</summary>
public sealed class PresetQuantity(string description) : IRewardQuantity
{
    private readonly PresetInfo _quantity = new(description);

    public int GetQuantity() => _quantity.GetValueRoundedDown(Locator.GetService<ILeagueModule>()?.CurLeagueNum ?? 1);

    public void Randomize() { }

    public IRewardQuantity Clone() => this;

    public string GetMetaInfoString() => description;
}
