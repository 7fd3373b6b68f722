/*
 * Turns one row of a monster table into a MonsterStaticData. ReadFromXML calls ReadRow for each
 * row; ReadRow wraps BuildRecord with the row context and error reporting, and BuildRecord
 * converts the cells. Most values come from the row itself, but crit values come from the pattern
 * of its class, and promotion count and base might from the pattern of its rarity.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Monsters;

public sealed partial class MonsterDataHelper
{
    /// <summary>
    /// One bad row ends the whole read: the exception passes through ReadFromXML, so SetMonsters is
    /// not reached and the records held before stay in place.
    /// </summary>
    private MonsterStaticData ReadRow(MonsterConfigData table, int i)
    {
        TableRow.Enter(this, i, table.id[i]);
        try
        {
            return BuildRecord(table, i);
        }
        catch (Exception e)
        {
            // Adds the monster id to the message and keeps the first exception as the inner one.
            throw new InvalidDataException($"MonsterDataHelper. error in monster {table.id[i]}\n{e}", e);
        }
        finally
        {
            // Runs after success and failure alike, so the row entered above does not stay current
            // once reading has left it.
            TableRow.Leave();
        }
    }

    /// <summary>
    /// The table stores columns, and index i picks the same row in each. The caller's loop is
    /// bounded by the id column, so the other columns need a value at i too.
    /// </summary>
    private static MonsterStaticData BuildRecord(MonsterConfigData table, int i)
    {
        // The three skill lists of the record are projected from this one result, so the same
        // position in skills, skillValues and skillVariables belongs to the same skill.
        var skills = SkillReference.FindAll(
            table.skill_ids[i], table.skill_values[i], name => Log.Error($"monster_id: {table.id[i]} No skill{name}"));
        // Rarity and class are parsed ahead of the record because they select the two patterns
        // below.
        var rarity = MonsterDataUtils.GetRarityByFullName(table.rarity[i]);
        var battleClass = MonsterDataUtils.GetClassByString(table.battle_class[i]);
        var rarityPattern = MonsterData.Patterns.GetRarityPattern(rarity);
        var classPattern = MonsterData.Patterns.GetClassPattern(battleClass);
        var (unlockType, unlockValue) = (table.unlock_type[i], table.unlock_value[i]);
        // An empty unlock type gives a null monsterUnlock, which MonsterData shows as empty text
        // and the collection order counts as 0. An empty blood color becomes no_blood; other
        // values must match the enum name in exact case. promoteCount is the limit for
        // promote_num: with 15, PromoteLimitIsReached turns true at 15.
        return new MonsterStaticData
        {
            monsterId = Cells.Int(table.id[i]),
            starGrade = Cells.Int(table.stars[i]),
            skills = skills.ConvertAll(entry => entry.Skill),
            skillValues = skills.ConvertAll(entry => entry.Reference.Value),
            skillVariables = skills.ConvertAll(entry => entry.Reference.Variables),
            monsterUnlock = unlockType.Length == 0 ? null : new UnlockData(unlockType, unlockValue),
            healthVal = Cells.Float(table.hp[i]),
            attackVal = Cells.Float(table.attack[i]),
            armorVal = Cells.PercentPoints(table.armor[i]),
            magicAttackVal = Cells.Float(table.magic_attack[i]),
            magicDefenceVal = Cells.PercentPoints(table.magic_defence[i]),
            attackSpeedVal = Cells.Float(table.attack_speed[i]),
            attackRangeVal = Cells.Float(table.attack_range[i]),
            manaVal = Cells.Float(table.mana[i]),
            chargeAttackedCoef = Cells.IntOr(table.charge_attacked[i], 0),
            chargeKillCoef = Cells.IntOr(table.charge_kill[i], 0),
            chargeAttackCoef = Cells.IntOr(table.charge_attack[i], 0),
            behaviourPattern = table.behaviour_pattern[i],
            race = MonsterDataUtils.GetRaceByString(table.race[i]),
            battleClass = battleClass,
            rarity = rarity,
            availability = MonsterDataUtils.GetAvailabilityByString(table.availability[i]),
            arrowSprite = table.arrow_sprite[i],
            image = table.image[i],
            imageScale = MyUtil.ParseStringToFloat(table.image_scale[i]),
            bloodColor = table.blood_color[i].Length == 0
                ? BloodColor.no_blood
                : MyUtil.ParseEnum<BloodColor>(table.blood_color[i], ignoreCase: false),
            deathEffect = table.death_effect[i],
            attackEffect = table.attack_effect[i],
            attackSound = table.attack_sound[i],
            hitSound = table.hit_sound[i],
            deathSound = table.death_sound[i],
            appearVoice = table.voice_appear[i],
            attackVoice = table.voice_attack[i],
            damagedVoice = table.voice_damage[i],
            deathVoice = table.voice_death[i],
            skillIcon = table.skill_icon[i],
            moveTime = Cells.Float(table.move_time[i]),
            attackPrepareTime = Cells.Float(table.attack_prepare_time[i]),
            attackActivateTime = Cells.Float(table.attack_activate_time[i]),
            jumpTime = Cells.Float(table.jump_time[i]),
            recoveryTime = Cells.Float(table.recovery_time[i]),
            chargeTime = Cells.Float(table.charge_time[i]),
            availableInModes = MyUtil.StringToIntList(table.use_in_modes[i]),
            critChance = classPattern.critChance,
            critMultiplier = classPattern.critMultiplier,
            promoteCount = rarityPattern.promotesNumber,
            mightBase = rarityPattern.startMight,
        };
    }
}
