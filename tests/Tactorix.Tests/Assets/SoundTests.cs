/*
 * Plays sounds through a SoundManager cloned afresh for each test, called either directly or by
 * way of AudioLibrary. A request returns a SoundPromise, whose Speaker is null if the sound was
 * turned away and whose Promise resolves when it is over. Time passes only through Frames and the
 * waits for packages, so the frame counts decide which fades and clips have ended when something
 * is asserted.
 */
using Tactorix.Assets;
using Tactorix.Assets.Packages;
using Tactorix.Assets.Sounds;
using Tactorix.Assets.Sounds.Library;
using SoundType = Tactorix.Assets.Sounds.SoundManager.SoundType;

namespace Tactorix.Tests.Assets;

/// <summary>
/// The sound library with the project's own clips and mixer. There is no output, but everything takes as long as with one.
/// </summary>
public sealed class SoundTests : GameTest
{
    /// <summary>
    /// Has to agree with the number of effect speakers in the manager's blueprint, or the test of
    /// full speakers fails.
    /// </summary>
    private const int Speakers = 16;

    private readonly SoundManager _sounds;

    public SoundTests() => _sounds = Blueprint.Clone(Resources.Load<SoundManager>("Blueprints/SoundManager")!);

    protected override string ContentFolder => BuiltContent.Folder;

    [Fact]
    public void A_named_sound_plays_its_clip_and_tells_its_end()
    {
        var click = AudioLibrary.TechUiSounds.Click();
        Assert.True(click.Speaker!.IsBusy);
        Frames(1);
        Assert.True(BaseDeferred.IsPending(click.Promise));
        Frames(120);
        Assert.True(BaseDeferred.IsResolved(click.Promise));
    }

    [Fact]
    public void A_missing_sound_completes_immediately()
    {
        // The array is built first, so all four requests are made before the first frame runs.
        foreach (var nothing in new[]
        {
            AudioLibrary.FightSounds.PlayFightSound(""), AudioLibrary.FightSounds.PlayFightSound("unknown"),
            AudioLibrary.GameMusic.WorldAmbient(), _sounds.Play("missing", SoundType.UiSound, Priority.Normal, 1),
        })
        {
            Frames(1);
            Assert.True(BaseDeferred.IsResolved(nothing.Promise));
        }
        ExpectLogged("No sound is called \"unknown\"");
        ExpectLogged("There is no sound missing");
    }

    [Fact]
    public void Important_sounds_take_the_place_of_others_when_all_speakers_play()
    {
        var first = Play(Priority.Normal);
        for (var i = 1; i < Speakers; i++)
        {
            // Requests for one clip at nearly the same moment are merged into one. The pause makes
            // each of them take a speaker of its own.
            Frames(4);
            Assert.NotNull(Play(Priority.Normal).Speaker);
        }
        Frames(4);
        // The first sound and the 15 of the loop fill all 16 speakers, and equal priority
        // displaces nobody.
        Assert.Null(Play(Priority.Normal).Speaker);
        // High priority takes the speaker of the sound that has played longest.
        Assert.Same(first.Speaker, _sounds.Play("int_award", SoundType.UiSound, Priority.High, 1).Speaker);
        Assert.True(BaseDeferred.IsResolved(first.Promise)); // the promise of the interrupted sound is resolved

        SoundPromise Play(Priority priority) => _sounds.Play("int_battle_win", SoundType.UiSound, priority, 1);
    }

    [Fact]
    public void A_clip_that_is_requested_twice_at_the_same_moment_plays_once_as_loud_as_the_louder_one()
    {
        var quiet = _sounds.Play("int_place", SoundType.UiSound, Priority.Normal, 0.5f);
        Frames(1);
        // One frame apart still counts as the same moment, even for another sound type. The caller
        // gets the first promise back, and its volume rises from 0.5 to 0.8.
        Assert.Same(quiet, _sounds.Play("int_place", SoundType.BattlePrimary, Priority.Normal, 0.8f));
        Assert.Equal(0.8f, quiet.Speaker!.Volume);
        Frames(4);
        // Five frames after the first request it is a new sound with its own speaker.
        Assert.NotSame(quiet.Speaker, _sounds.Play("int_place", SoundType.UiSound, Priority.Normal, 0.5f).Speaker);
    }

    [Fact]
    public void One_voice_speaks_at_a_time_and_a_host_interrupts_a_friend()
    {
        // The voices come from packages, so these must be on offer before the first one is
        // requested.
        LocalPackages.Offer(BuiltContent.Folder);
        Heard(() => AudioLibrary.FightSounds.PlayFightSound("voice_tin_hello"));
        // A friend doesn't interrupt a friend; the request is dropped, not queued.
        Assert.Null(AudioLibrary.FightSounds.PlayFightSound("voice_sea_bye").Speaker);
        Heard(() => AudioLibrary.FightSounds.PlayFightSound("pff")); // a clip that arrives later could take the host's speaker

        var host = Heard(() => AudioLibrary.WarlordSounds.PlayWarlordSound("brockwyn_hello"));
        Frames(10);
        List<AudioSource> sources = [];
        _sounds.GetAllInChildren(sources, inactive: false);
        // After ten frames the friend's source still has its clip but is silent: the host turns
        // the voice down without stopping its source.
        Assert.Contains(sources, source => source.Clip is { Name: "fight_voice_tin_hello" } && source.Volume == 0);
        // While the host speaks, neither another host nor a friend gets a speaker.
        Assert.Null(AudioLibrary.WarlordSounds.PlayWarlordSound("nod_hello").Speaker);
        Assert.Null(AudioLibrary.FightSounds.PlayFightSound("voice_sea_bye").Speaker);
        Frames(60);
        Assert.True(BaseDeferred.IsResolved(host.Promise));
        Assert.NotNull(AudioLibrary.FightSounds.PlayFightSound("voice_sea_bye").Speaker);
    }

    /// <summary>Waits for the clip's package.</summary>
    private static SoundPromise Heard(Func<SoundPromise> play)
    {
        // The speaker is assigned at once, before the clip is there, and must be playing when the
        // package has arrived.
        var sound = play();
        LocalPackages.Await();
        Assert.True(sound.Speaker!.IsBusy);
        return sound;
    }

    [Fact]
    public void Music_changes_over_and_begins_again_after_silence()
    {
        Frames(1);
        Assert.True(_sounds.IsMusicPlays("music_hub")); // by itself
        // Asking for the track that is playing starts nothing. The promise is resolved already,
        // but its Speaker is the one in use, which the fade below is checked on.
        var old = AudioLibrary.GameMusic.MainMenuMusic();
        Assert.True(BaseDeferred.IsResolved(old.Promise)); // it plays already
        var next = _sounds.Play("music_battle", SoundType.Music, Priority.Normal, 0.5f);
        // Long enough for the old track to fade out completely.
        Frames(90);
        Assert.False(old.Speaker!.IsBusy);
        Assert.True(next.Speaker!.IsBusy);
        _sounds.StopAllMusic();
        Frames(90);
        Assert.False(next.Speaker.IsBusy);
        Assert.True(BaseDeferred.IsResolved(next.Promise));
        // The name of the stopped track must not count as playing any more, or this request would
        // start nothing.
        Assert.True(_sounds.Play("music_battle", SoundType.Music, Priority.Normal, 0.5f).Speaker!.IsBusy);
    }

    [Fact]
    public void Battles_change_to_another_track_and_leave_the_old_one_silent()
    {
        AssetServices.Register();
        var music = Locator.Require<IBattleMusic>();
        Frames(1); // the hub's music begins by itself
        music.PlayRandomBattleMusic();
        Frames(90);
        for (var change = 0; change < 4; change++)
        {
            // Single demands that exactly one track is audible, so each round has to wait until
            // the previous change is over.
            var (old, name) = (Tracks().Single(track => track.Volume > 0), CurrentTrack());
            _sounds.FadeOutAllActiveMusic(0.2f);
            Frames(20);
            music.PlayRandomBattleMusic();
            Frames(5);
            Assert.NotEqual(name, CurrentTrack());
            // The fade has brought the old track to 0 before the new one starts. The change must
            // not lift it again to fade it out a second time.
            Assert.Equal(0, old.Volume); // it doesn't come back for its fade
            Frames(90);
        }

        List<AudioSource> Tracks()
        {
            List<AudioSource> sources = [];
            _sounds.GetAllInChildren(sources, inactive: false);
            // Looping tells the music tracks from the other sources.
            return sources.FindAll(source => source.Loop);
        }

        string CurrentTrack() => new[] { "music_battle", "music_battle_2", "music_battle_3" }.Single(_sounds.IsMusicPlays);
    }

    [Fact]
    public void Usual_sounds_of_a_battle_make_room_for_important_ones()
    {
        AudioLibrary.BattleSounds.UnitEvaded();
        // Read before any frame has passed, so the volume is still at its usual 0.8.
        Assert.Equal(0.8f, SoundManager.GetSoundVolume(SoundType.BattlePrimary), 0.01f);
        Frames(18);
        AudioLibrary.BattleSounds.CriticalHit();
        Frames(20);
        // The first sound is 38 frames old by now, the second only 20. The volume is still lowered
        // because the second one started the time anew.
        Assert.Equal(0.55f, SoundManager.GetSoundVolume(SoundType.BattlePrimary), 0.01f); // 0.4 s after the last one, not the first
        Frames(30);
        Assert.Equal(0.8f, SoundManager.GetSoundVolume(SoundType.BattlePrimary), 0.01f);
    }

    [Fact]
    public void The_players_volumes_outlive_the_game()
    {
        Frames(1);
        Assert.Equal(0.75f, SoundManager.GetSoundVolume(SoundType.Music), 0.001f);
        SoundManager.SetSoundVolume(SoundType.SfxMaster, 0.5f, saveToPrefs: true);
        SoundManager.SetSoundVolume(SoundType.Music, 0, saveToPrefs: true);
        SoundManager.SetSoundVolume(SoundType.Ambient, 1, saveToPrefs: false);
        SoundManager.RestoreVolumeFromPrefs(forceEnable: false);
        Assert.Equal(0, SoundManager.GetSoundVolume(SoundType.Music));
        // The unsaved 1 is lost, and the ambient sounds follow the saved 0.5 of SfxMaster.
        Assert.Equal(0.5f, MathF.Round(SoundManager.GetSoundVolume(SoundType.Ambient), 3));
        SoundManager.RestoreVolumeFromPrefs(forceEnable: true);
        // Forcing replaces the saved 0 with the default of 0.75, so the music is heard again.
        Assert.Equal(0.75f, SoundManager.GetSoundVolume(SoundType.Music), 0.001f);
    }
}
