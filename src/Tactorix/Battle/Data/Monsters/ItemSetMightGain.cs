namespace Tactorix.Battle.Data.Monsters;

/// <summary>The product of the might factors of the item sets that a monster wears.</summary>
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
        TotalMult = 1; // multiplied anew: dividing would leave rounding errors behind
        foreach (var remaining in _coeffs)
            TotalMult *= remaining;
    }
}
