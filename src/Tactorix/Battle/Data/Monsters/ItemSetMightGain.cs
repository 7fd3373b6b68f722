namespace Tactorix.Battle.Data.Monsters;

/// <summary>The product of the might factors of a monster's item sets.</summary>
public sealed class ItemSetMightGain
{
    private readonly List<double> _coeffs = [];

    public double TotalMult { get; private set; } = 1;

    public void AddCoeff(double coeff)
    {
        _coeffs.Add(coeff);
        TotalMult *= coeff;
    }

    public void RemoveCoeff(double coeff)
    {
        _coeffs.Remove(coeff);
        TotalMult = 1; // recalculated, because dividing would accumulate rounding errors
        foreach (var remaining in _coeffs)
            TotalMult *= remaining;
    }
}
