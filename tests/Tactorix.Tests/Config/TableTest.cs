using Enginekit.Platform.Headless;
using MessagePack;
using Tactorix.Config.Tables;

namespace Tactorix.Tests.Config;

/// <summary>Base of the tests that read tables: each case has a data folder of its own.</summary>
public abstract class TableTest : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;

    protected TableTest()
    {
        Engine.Start(new HeadlessHost(), new() { DataFolder = _folder });
        ConfigsStorageManager.UpdateXmlFilesInStorageList();
    }

    public override void Dispose()
    {
        try
        {
            base.Dispose();
        }
        finally
        {
            Engine.Shutdown();
            Directory.Delete(_folder, recursive: true);
        }
    }

    /// <summary>Puts a table where the readers look for it.</summary>
    protected static void Store<T>(string name, T table) => StoreBytes(name, Zip(table));

    protected static void StoreBytes(string name, byte[] file)
    {
        File.WriteAllBytes(ConfigsStorageManager.GetConfigFullPath(name), file);
        ConfigsStorageManager.UpdateXmlFilesInStorageList();
    }

    protected static byte[] Zip<T>(T table) => ConfigsReaderUtils.GetGzipBytes(MessagePackSerializer.Serialize(table))!;
}
