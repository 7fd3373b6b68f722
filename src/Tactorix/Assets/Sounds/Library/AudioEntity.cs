namespace Tactorix.Assets.Sounds.Library;

/// <summary>What to play for the name or id of a sound.</summary>
public sealed class AudioEntity
{
    private readonly string _entityName = "", _soundName = "";
    private readonly float _soundVolume = 1;

    public string GetName() => _entityName;

    public AudioInfo GetSound() => new(_soundName, _soundVolume);
}

/// <summary>A clip, and how loud it is played: 0 to 1.</summary>
public sealed record AudioInfo(string audioName, float audioVolume);
