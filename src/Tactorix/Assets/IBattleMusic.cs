namespace Tactorix.Assets;

/// <summary>The music of battles.</summary>
public interface IBattleMusic
{
    /// <summary>Changes to a random track, but not to the one that was played last.</summary>
    void PlayRandomBattleMusic();
}
