namespace Tactorix.Match;

/// <summary>A board cell as fight scripts write it.</summary>
public sealed class PositionSaveData
{
    public int x;
    public int y;
}
