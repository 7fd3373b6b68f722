/*
 * Names the blood colours, with no_blood as the value of an unset field.
 */
namespace Tactorix.Battle.Data.Monsters;

public enum BloodColor
{
    no_blood = 0,
    red = 1,
    green = 2,
    black = 3,
}
