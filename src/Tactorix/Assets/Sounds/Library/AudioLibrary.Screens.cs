/*
 * Gives music, screen, campaign and wheel sounds a method each, grouped in nested classes. A
 * public method chooses only the SoundType and calls the private Play of its class, to which the
 * compiler passes the method's name. That Play asks AudioMapper for the sound of this name, with a
 * different lookup for each class, and hands it to the shared AudioLibrary.Play. Both the method
 * name and the class it stands in thus decide what is heard, so neither can be changed as a mere
 * matter of style.
 */
using System.Runtime.CompilerServices;
using SoundType = Tactorix.Assets.Sounds.SoundManager.SoundType;

namespace Tactorix.Assets.Sounds.Library;

// What is heard outside battles.
public static partial class AudioLibrary
{
    /// <summary>Music between battles.</summary>
    public static class GameMusic
    {
        /// <summary>
        /// When AudioMusicSystem is asked for the track its slot already holds, it returns a
        /// resolved promise and does not restart the music, so repeated requests do no harm to the
        /// playing track.
        /// </summary>
        public static SoundPromise WorldMusic() => Play(SoundType.Music);

        public static SoundPromise MainMenuMusic() => Play(SoundType.Music);

        /// <summary>
        /// The Ambient type selects the ambient mixer group in AudioMusicSystem. Which track it
        /// replaces depends on the element's Priority instead.
        /// </summary>
        public static SoundPromise WorldAmbient() => Play(SoundType.Ambient);

        /// <summary>
        /// WorldMusic() asks GetMusic for "WorldMusic". The name is filled in at compile time, at
        /// the call in the public method.
        /// </summary>
        private static SoundPromise Play(SoundType type, [CallerMemberName] string method = "") =>
            AudioLibrary.Play(AudioMapper.instance.GetMusic(method), type);
    }

    /// <summary>Events that the player sees on the screens.</summary>
    public static class GameUiSounds
    {
        /// <summary>
        /// In AudioSFXSystem a UiSound plays through the UI mixer group. It neither quiets battle
        /// sounds nor gets the varied pitch of their repeats.
        /// </summary>
        public static SoundPromise GemsBuy() => Play(SoundType.UiSound);

        public static SoundPromise CoinsBuy() => Play(SoundType.UiSound);

        /// <summary>
        /// Separate from RouletteSounds.OpenChest, which has another name and another lookup.
        /// </summary>
        public static SoundPromise ChestOpen() => Play(SoundType.UiSound);

        public static SoundPromise LeagueChange() => Play(SoundType.UiSound);

        public static SoundPromise NextWave() => Play(SoundType.UiSound);

        public static SoundPromise BubbleAppear() => Play(SoundType.UiSound);

        public static SoundPromise ProgressBar() => Play(SoundType.UiSound);

        public static SoundPromise CoinPay() => Play(SoundType.UiSound);

        public static SoundPromise Promote() => Play(SoundType.UiSound);

        public static SoundPromise NewLevel() => Play(SoundType.UiSound);

        /// <summary>
        /// AudioSFXSystem lets requests for one element within 0.05 seconds of the first share its
        /// playback while that is pending, so a burst of calls is heard once, at the loudest volume
        /// requested.
        /// </summary>
        public static SoundPromise CoinCollect() => Play(SoundType.UiSound);

        public static SoundPromise Craft() => Play(SoundType.UiSound);

        public static SoundPromise ForgeCraft() => Play(SoundType.UiSound);

        public static SoundPromise AwardAppear() => Play(SoundType.UiSound);

        public static SoundPromise FameGain() => Play(SoundType.UiSound);

        public static SoundPromise MultichestCardAppear() => Play(SoundType.UiSound);

        public static SoundPromise OpenMultichestReward() => Play(SoundType.UiSound);

        public static SoundPromise OpenRewardForGems() => Play(SoundType.UiSound);

        public static SoundPromise OpenLegendaryReward() => Play(SoundType.UiSound);

        public static SoundPromise OpenGuaranteedReward() => Play(SoundType.UiSound);

        public static SoundPromise SummonBarPointsApplied() => Play(SoundType.UiSound);

        public static SoundPromise SummonOpen() => Play(SoundType.UiSound);

        public static SoundPromise SummonCreateMonster() => Play(SoundType.UiSound);

        /// <summary>
        /// Keeps its volume during a priority sound, unlike BattleSounds.PlaceMonsterToHand,
        /// because only BattlePrimary is faded.
        /// </summary>
        public static SoundPromise MoveToHand() => Play(SoundType.UiSound);

        public static SoundPromise MoveToField() => Play(SoundType.UiSound);

        public static SoundPromise BattleMonsterInfoAppear() => Play(SoundType.UiSound);

        public static SoundPromise QuestCompletedTopAnimation() => Play(SoundType.UiSound);

        public static SoundPromise LockedButtonClicked() => Play(SoundType.UiSound);

        public static SoundPromise MonsterEquipItem() => Play(SoundType.UiSound);

        public static SoundPromise MonsterEquipSet() => Play(SoundType.UiSound);

        public static SoundPromise UnlockNewMode() => Play(SoundType.UiSound);

        public static SoundPromise FameUp() => Play(SoundType.UiSound);

        public static SoundPromise FameDown() => Play(SoundType.UiSound);

        public static SoundPromise NewUnitUnlocked() => Play(SoundType.UiSound);

        public static SoundPromise UniqueResourceCollect() => Play(SoundType.UiSound);

        public static SoundPromise SliderValueEndPoint() => Play(SoundType.UiSound);

        public static SoundPromise LeagueUpWindowShown() => Play(SoundType.UiSound);

        public static SoundPromise BattlePassPremiumPush() => Play(SoundType.UiSound);

        public static SoundPromise BattlePassPremiumBuy() => Play(SoundType.UiSound);

        /// <summary>
        /// A new sound needs a public method here and a sound that GetGameUiSound finds under
        /// exactly that name.
        /// </summary>
        private static SoundPromise Play(SoundType type, [CallerMemberName] string method = "") =>
            AudioLibrary.Play(AudioMapper.instance.GetGameUiSound(method), type);
    }

    /// <summary>Sounds of windows and buttons themselves.</summary>
    public static class TechUiSounds
    {
        public static SoundPromise Error() => Play(SoundType.UiSound);

        public static SoundPromise Click() => Play(SoundType.UiSound);

        public static SoundPromise WindowAppear() => Play(SoundType.UiSound);

        public static SoundPromise BuildingClick() => Play(SoundType.UiSound);

        /// <summary>
        /// Click() asks GetTechUiSound for "Click"; a method moved here from another class would be
        /// looked up here too.
        /// </summary>
        private static SoundPromise Play(SoundType type, [CallerMemberName] string method = "") =>
            AudioLibrary.Play(AudioMapper.instance.GetTechUiSound(method), type);
    }

    /// <summary>Sounds of the campaign.</summary>
    public static class JourneySounds
    {
        public static SoundPromise RoundWin() => Play(SoundType.UiSound);

        public static SoundPromise RoundLose() => Play(SoundType.UiSound);

        public static SoundPromise NewRank() => Play(SoundType.UiSound);

        public static SoundPromise IdleOpen() => Play(SoundType.UiSound);

        public static SoundPromise TrophyOpen() => Play(SoundType.UiSound);

        public static SoundPromise UnlockPremiumTrophy() => Play(SoundType.UiSound);

        public static SoundPromise DialogShown() => Play(SoundType.UiSound);

        public static SoundPromise GemFundBuy() => Play(SoundType.UiSound);

        public static SoundPromise NewSector() => Play(SoundType.UiSound);

        public static SoundPromise ShowJourneyHint() => Play(SoundType.UiSound);

        /// <summary>
        /// The digit is part of the key, so the three hits are looked up separately and the caller
        /// decides which one is played.
        /// </summary>
        public static SoundPromise HeavyHit1() => Play(SoundType.UiSound);

        public static SoundPromise HeavyHit2() => Play(SoundType.UiSound);

        public static SoundPromise HeavyHit3() => Play(SoundType.UiSound);

        /// <summary>
        /// Looked up as "WarlordDamaged" by GetJourneySound. As a UiSound it does not quiet the
        /// battle, whereas BattleSounds.WarlordDamage is a BattlePriority sound.
        /// </summary>
        public static SoundPromise WarlordDamaged() => Play(SoundType.UiSound);

        /// <summary>
        /// Must be called directly from the public method: a helper in between would pass its own
        /// name as the key.
        /// </summary>
        private static SoundPromise Play(SoundType type, [CallerMemberName] string method = "") =>
            AudioLibrary.Play(AudioMapper.instance.GetJourneySound(method), type);
    }

    /// <summary>Sounds of the wheel.</summary>
    public static class RouletteSounds
    {
        public static SoundPromise StartRotate() => Play(SoundType.UiSound);

        public static SoundPromise SelectRewardX10() => Play(SoundType.UiSound);

        public static SoundPromise SelectLastReward() => Play(SoundType.UiSound);

        public static SoundPromise OpenChest() => Play(SoundType.UiSound);

        /// <summary>
        /// SelectRewardX10() asks GetRouletteSound for "SelectRewardX10", suffix included.
        /// </summary>
        private static SoundPromise Play(SoundType type, [CallerMemberName] string method = "") =>
            AudioLibrary.Play(AudioMapper.instance.GetRouletteSound(method), type);
    }
}
