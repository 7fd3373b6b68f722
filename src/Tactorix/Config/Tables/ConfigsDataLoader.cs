using System.Collections;
using Tactorix.Net;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Config.Tables;

/// <summary>Brings the tables up to date and lets every reader read its own, one in each frame. Good for one load.</summary>
/// <param name="allXmlHandlers">The readers by table name; they read in this order.</param>
/// <param name="actualConfigs">All tables that the client uses.</param>
public sealed class ConfigsDataLoader(IReadOnlyDictionary<string, XMLHandler> allXmlHandlers, IReadOnlySet<string> actualConfigs)
{
    /// <param name="onLoaded">The tables fetched in this load, and the context for later requests.</param>
    /// <param name="loadProgress">Above 0 and below 1, after each table.</param>
    /// <param name="onFailed">
    /// Runs when the tables can't be had or read, also not after fetching them anew. Without it the error is shown with a way to start again.
    /// </param>
    public void LoadConfigsAsync(
        Action<Dictionary<string, ConfigData>, string>? onLoaded, Action<float>? loadProgress = null, Action<MvlError>? onFailed = null)
    {
        onFailed ??= error => Locator.GetService<IServerLink>()?.HandleError(error);
        ConfigRequestHandler.Instance.UpdateConfigs(actualConfigs, (fetched, context) =>
        {
            Log.Info("UpdateXmlFilesInStorageList");
            Initializer.instance.RunRoutine(LoadXmlForAllHandlersCoroutine(() => onLoaded?.Invoke(fetched, context), loadProgress, onFailed));
        }, onFailed);
    }

    private IEnumerator LoadXmlForAllHandlersCoroutine(Action callback, Action<float>? onLoadProgress, Action<MvlError> onFailed)
    {
        var done = 0;
        foreach (var reader in allXmlHandlers.Values)
        {
            // A stored file may be damaged although its hash is right: only a fresh one tells whether the server's is. A reader of
            // several tables stops at the first damaged one, so each attempt may come upon another.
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

    /// <summary>A reader takes a missing table for an empty one, and a table in several parts for one without any.</summary>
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
