namespace Tactorix.Assets.Sounds;

public interface ISoundLoader
{
    /// <summary>Always calls back, with null when there is no such clip.</summary>
    void LoadSound(string soundName, SoundManager.SoundType type, Action<AudioClip?> onSoundLoaded);
}
