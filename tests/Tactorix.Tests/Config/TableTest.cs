using MessagePack;
using Tactorix.Config.Tables;
using Tactorix.Serialization;

namespace Tactorix.Tests.Config;

/// <summary>Base of the tests that read tables.</summary>
public abstract class TableTest : GameTest
{
    protected TableTest() => ConfigsStorageManager.UpdateXmlFilesInStorageList();

    /// <summary>Puts a table where the readers look for it.</summary>
    protected static void Store<T>(string name, T table) => StoreBytes(name, Zip(table));

    protected static void StoreBytes(string name, byte[] file)
    {
        File.WriteAllBytes(ConfigsStorageManager.GetConfigFullPath(name), file);
        ConfigsStorageManager.UpdateXmlFilesInStorageList();
    }

    protected static byte[] Zip<T>(T table) =>
        ConfigsReaderUtils.GetGzipBytes(MessagePackSerializer.Serialize(table, RecordSerializer.Options))!;
}
