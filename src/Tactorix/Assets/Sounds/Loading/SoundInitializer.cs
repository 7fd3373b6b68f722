namespace Tactorix.Assets.Sounds.Loading;

/// <summary>The share of sounds in the progress of the loading screen. They are read when they are first played, so that it never moves.</summary>
public sealed class SoundInitializer : SceneNode
{
    private List<string> SoundFiles = [];

    public static SoundInitializer? instance { get; private set; }

    public static bool isDone => false;

    public static float LoadProgress => 0;

    /// <summary>Where the listed files lie.</summary>
    public string ResourcesPath { get; set; } = "";

    /// <summary>A list for tools; the game finds its sounds through their map.</summary>
    public IReadOnlyList<string> GetSoundFiles() => SoundFiles;

    public void ClearSoundFilesList() => SoundFiles = [];

    public void AddSoundFile(string fileName) => SoundFiles.Add(fileName);

    protected override void OnCreated() => instance = this;
}
