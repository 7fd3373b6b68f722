/*
 * Gives battle sounds and voice lines a method each, so that callers need no sound names. A public
 * method passes only a SoundType; the private Play of its class receives that method's name
 * through CallerMemberName, looks it up in AudioMapper and hands the result to the shared
 * AudioLibrary.Play. Method names are therefore lookup keys, and renaming a method changes what is
 * looked up.
 */
using System.Runtime.CompilerServices;
using SoundType = Tactorix.Assets.Sounds.SoundManager.SoundType;

namespace Tactorix.Assets.Sounds.Library;

// What is heard in a battle.
public static partial class AudioLibrary
{
    /// <summary>Sounds of the battle and its screens.</summary>
    public static class BattleSounds
    {
        /// <summary>
        /// BattlePriority makes AudioSFXSystem fade BattlePrimary sounds to battleFadedVolume, 0.35
        /// by default, until soundFadeDuration has passed since the last priority sound.
        /// </summary>
        public static SoundPromise WarlordDamage() => Play(SoundType.BattlePriority);

        public static SoundPromise BattleStart() => Play(SoundType.BattlePriority);

        public static SoundPromise HealthUp() => Play(SoundType.UiSound);

        public static SoundPromise BattleWin() => Play(SoundType.UiSound);

        public static SoundPromise BattleLose() => Play(SoundType.UiSound);

        public static SoundPromise MatchWin() => Play(SoundType.UiSound);

        public static SoundPromise MatchLose() => Play(SoundType.UiSound);

        public static SoundPromise TimerTick() => Play(SoundType.UiSound);

        /// <summary>
        /// BattlePrimary is the type that gets quieter under priority sounds. In AudioSFXSystem, a
        /// repeat within 10 seconds also gets a pitch between 0.93 and 1.07.
        /// </summary>
        public static SoundPromise PlaceMonsterToHand() => Play(SoundType.BattlePrimary);

        public static SoundPromise PlaceFromHand() => Play(SoundType.BattlePrimary);

        public static SoundPromise PlaceFromBattlefield() => Play(SoundType.BattlePrimary);

        public static SoundPromise GrabMonsterFromHand() => Play(SoundType.BattlePrimary);

        public static SoundPromise GrabMonsterFromBattlefield() => Play(SoundType.BattlePrimary);

        public static SoundPromise BestButtonClicked() => Play(SoundType.UiSound);

        public static SoundPromise RefreshShopClicked() => Play(SoundType.UiSound);

        public static SoundPromise ShopLockedClick() => Play(SoundType.UiSound);

        public static SoundPromise ShopUnlockedClick() => Play(SoundType.UiSound);

        public static SoundPromise UnitMerge() => Play(SoundType.UiSound);

        public static SoundPromise CriticalHit() => Play(SoundType.BattlePriority);

        public static SoundPromise UnitEvaded() => Play(SoundType.BattlePriority);

        public static SoundPromise UnitAppears() => Play(SoundType.BattlePriority);

        public static SoundPromise DoubleKill() => Play(SoundType.BattlePriority);

        public static SoundPromise TripleKill() => Play(SoundType.BattlePriority);

        public static SoundPromise MegaKill() => Play(SoundType.BattlePriority);

        public static SoundPromise Rampage() => Play(SoundType.BattlePriority);

        /// <summary>
        /// CriticalHit() arrives here with "CriticalHit" as the method. The outer Play needs its
        /// class name, because a plain Play means this one.
        /// </summary>
        private static SoundPromise Play(SoundType type, [CallerMemberName] string method = "") =>
            AudioLibrary.Play(AudioMapper.instance.GetBattleSound(method), type);
    }

    /// <summary>Spoken or sung.</summary>
    public static class Voiceover
    {
        public static SoundPromise EpicReward() => Play(SoundType.UiSound);

        public static SoundPromise LegendaryReward() => Play(SoundType.UiSound);

        /// <summary>
        /// Unlike the two rewards above, this is BattlePrimary, so a priority sound makes it
        /// quieter.
        /// </summary>
        public static SoundPromise ArmyVictory() => Play(SoundType.BattlePrimary);

        /// <summary>
        /// Differs from the helper in BattleSounds only in the lookup: EpicReward() asks
        /// GetVoiceover for "EpicReward".
        /// </summary>
        private static SoundPromise Play(SoundType type, [CallerMemberName] string method = "") =>
            AudioLibrary.Play(AudioMapper.instance.GetVoiceover(method), type);
    }
}
