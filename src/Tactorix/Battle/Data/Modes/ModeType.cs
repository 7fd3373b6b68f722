/*
 * Tells game modes apart; ModeDataHelper filters its rows by this value and falls back to
 * Tutorial.
 */
namespace Tactorix.Battle.Data.Modes;

public enum ModeType
{
    Casual = 0,
    Classic = 1,
    Ranked = 2,
    Rush = 3,
    Tutorial = 4,
    MortalPVP = 5,
    PVE = 6,
}
