namespace Tactorix.Journey;

internal static class TimeSpanExtensions
{
    /// <summary>A countdown stops at zero.</summary>
    public static TimeSpan OrZero(this TimeSpan left) => left > TimeSpan.Zero ? left : TimeSpan.Zero;
}
