namespace Tactorix.Assets;

/// <summary>The music of battles.</summary>
public interface IBattleMusic
{
    void PlayRandomBattleMusic();
}
