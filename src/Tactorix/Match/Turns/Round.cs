/*
 * Keeps the round's number as given at construction, without checking it.
 */
namespace Tactorix.Match.Turns;

/// <inheritdoc cref="IRound"/>
public sealed class Round(int number) : IRound
{
    public int GetRoundNumber() => number;
}
