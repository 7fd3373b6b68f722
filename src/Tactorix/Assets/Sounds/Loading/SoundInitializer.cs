namespace Tactorix.Assets.Sounds.Loading;

/// <summary>
/// The sounds' part in the loading screen's progress. It never changes, since sounds are loaded when they are first played.
/// </summary>
public sealed class SoundInitializer : SceneNode
{
    private List<string> SoundFiles = [];

    public static SoundInitializer? instance { get; private set; }

    public static bool isDone => false;

    public static float LoadProgress => 0;

    /// <summary>Folder of the listed files.</summary>
    public string ResourcesPath { get; set; } = "";

    /// <summary>A list for tools; the game finds its sounds through their map.</summary>
    public IReadOnlyList<string> GetSoundFiles() => SoundFiles;

    public void ClearSoundFilesList() => SoundFiles = [];

    public void AddSoundFile(string fileName) => SoundFiles.Add(fileName);

    protected override void OnCreated() => instance = this;
}
