/*
 * Names the animations of a figure; the members have explicit numbers that run from 0 to 15
 * without gaps.
 */
namespace Tactorix.Battle.View.Units;

/// <summary>Animations of a figure.</summary>
public enum MonsterAnimationType
{
    Idle = 0,
    MeleeHit = 1,
    Damaged = 2,
    Death = 3,
    Victory = 4,
    RangedShot = 5,
    Moving = 6,
    Transition = 7,
    Skill = 8,
    Stand = 9,
    Angry = 10,
    Sad = 11,
    Smile = 12,
    Amaze = 13,
    Gloomy = 14,
    Point = 15,
}
