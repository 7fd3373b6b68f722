using System.Collections;
using Tactorix.Net;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Config.Tables;

/// <summary>Updates the stored tables and then runs the readers, one per frame. For one load only.</summary>
/// <param name="allXmlHandlers">The readers by table name; they read in this order.</param>
/// <param name="actualConfigs">All tables that the client uses.</param>
public sealed class ConfigsDataLoader(IReadOnlyDictionary<string, XMLHandler> allXmlHandlers, IReadOnlySet<string> actualConfigs)
{
    /// <param name="onLoaded">The tables fetched in this load, and the context for later requests.</param>
    /// <param name="loadProgress">Above 0 and below 1, after each table.</param>
    /// <param name="onFailed">
    /// Runs when the tables can't be downloaded or read, even after downloading them again. If null, the error window is
    /// shown, which offers a restart.
    /// </param>
    public void LoadConfigsAsync(
        Action<Dictionary<string, ConfigData>, string>? onLoaded, Action<float>? loadProgress = null, Action<MvlError>? onFailed = null)
    {
        onFailed ??= error => Locator.GetService<IServerLink>()?.HandleError(error);
        ConfigRequestHandler.Instance.UpdateConfigs(actualConfigs, (fetched, context) =>
        {
            Log.Info("UpdateXmlFilesInStorageList");
            Initializer.instance.RunRoutine(
                LoadXmlForAllHandlersCoroutine(() => onLoaded?.Invoke(fetched, context), loadProgress, onFailed));
        }, onFailed);
    }

    private IEnumerator LoadXmlForAllHandlersCoroutine(Action callback, Action<float>? onLoadProgress, Action<MvlError> onFailed)
    {
        var done = 0;
        foreach (var reader in allXmlHandlers.Values)
        {
            // A stored file may be damaged although its hash matches, so it is downloaded once more before the error counts. A reader of
            // several tables stops at the first damaged one, so each attempt may find another.
            HashSet<string>? fresh = null;
            bool isRead;
            while (!(isRead = TryRead(reader)) && fresh?.IsSupersetOf(reader.TablesRead) != true)
            {
                (fresh ??= []).UnionWith(reader.TablesRead);
                var fetching = FetchAnew(reader);
                yield return Wait.Until(() => !BaseDeferred.IsPending(fetching));
            }
            if (!isRead && GameSettings.showConfigsError)
            {
                onFailed(MvlError.ParseConfigsError);
                yield break;
            }
            onLoadProgress?.Invoke(++done / (float)(allXmlHandlers.Count + 1));
            yield return null;
        }
        callback();
    }

    private static bool TryRead(XMLHandler reader)
    {
        try
        {
            reader.ReadObjectsListFromConfig();
            return !MissesTables(reader);
        }
        catch (Exception e)
        {
            Log.Error($"Parse error: {reader.Config_Name}: {e}");
            return false;
        }
    }

    /// <summary>A reader treats a missing table as empty, and one in several parts as having no parts.</summary>
    private static bool MissesTables(XMLHandler reader) =>
        !reader.TablesRead.All(ConfigsStorageManager.HasXmlConfigInStorage)
        || (reader.TablesRead.Count == 0 && ConfigsDependencyResolver.ConfigsWithNotSameNames.Contains(reader.Config_Name));

    private IPromise FetchAnew(XMLHandler reader)
    {
        var fetching = new Deferred();
        foreach (var table in reader.TablesRead.Where(ConfigsStorageManager.HasXmlConfigInStorage))
            ConfigsStorageManager.RemoveConfig(table);
        ConfigRequestHandler.Instance.UpdateConfigs(actualConfigs, (_, _) => fetching.Resolve(), _ => fetching.Reject());
        return fetching;
    }
}
