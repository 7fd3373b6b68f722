namespace Tactorix.Assets.Sounds;

public interface ISoundLoader
{
    /// <summary>Always runs the callback, with null if there is no such clip.</summary>
    void LoadSound(string soundName, SoundManager.SoundType type, Action<AudioClip?> onSoundLoaded);
}
