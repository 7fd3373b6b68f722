namespace Tactorix.Content.Sounds;

/// <summary>Splits a sound into what lies below, around and above a frequency, which may move while it runs.</summary>
internal sealed class StateFilter(double ring)
{
    private double _first, _second, _pace, _share;

    public double Low { get; private set; }
    public double Band { get; private set; }
    public double High { get; private set; }

    /// <param name="frequency">As a part of the samples of a second.</param>
    public void Tune(double frequency)
    {
        _pace = Math.Tan(Math.PI * Math.Clamp(frequency, 0.0002, 0.45));
        _share = 1 / (1 + _pace * (_pace + 1 / ring));
    }

    public void Take(double sample)
    {
        High = (sample - (1 / ring + _pace) * _first - _second) * _share;
        var band = _pace * High + _first;
        Low = _pace * band + _second;
        _first = _pace * High + band;
        _second = _pace * band + Low;
        Band = band / ring; // as loud as the sound at its frequency
    }
}
