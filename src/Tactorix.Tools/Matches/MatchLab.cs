using Enginekit.Platform.Headless;
using Tactorix.Config.Tables;
using Tactorix.Startup;
using Tactorix.Tools.Fights;

namespace Tactorix.Tools.Matches;

/// <summary>Plays matches without the game around them, for tools. It starts an engine of its own, so there may be only one.</summary>
public sealed class MatchLab : IDisposable
{
    private readonly string _dataFolder = Directory.CreateTempSubdirectory("tactorix").FullName;

    /// <summary>Reads the tables of the compiled content. The same seed gives the same matches.</summary>
    public MatchLab(string contentFolder, int seed)
    {
        Engine.Start(new HeadlessHost(), new EngineSettings { DataFolder = _dataFolder, ContentFolder = contentFolder });
        FightLab.Quietly(() => TableReaders.ReadCompiled(Path.Combine(contentFolder, "tables")));
        new SceneItem("Initializer").Add<Initializer>();
        EngineRandom.Seed(seed);
    }

    public void Dispose()
    {
        FightLab.Quietly(() => ConfigsStorageManager.UseCompiledTables(null)); // for the next user
        Engine.Shutdown();
        Directory.Delete(_dataFolder, true);
    }
}
