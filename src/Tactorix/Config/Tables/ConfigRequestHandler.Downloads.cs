/*
 * Checks the server's table list, then downloads and stores the chosen tables. Listed must run
 * first, since its result supplies the download paths and its hashes are recorded before any table
 * arrives. RequestConfigsData counts the answers down and reports once, after the last one, with
 * the fetched tables and a failure if there was one.
 */
using Tactorix.Net;
using Tactorix.Serialization;

namespace Tactorix.Config.Tables;

public sealed partial class ConfigRequestHandler
{
    private const int ManyDownloads = 150;

    /// <summary>
    /// Returns the server's list and stores its hashes. Names become file names and paths become addresses, so entries that
    /// could lead elsewhere are refused.
    /// </summary>
    private static Dictionary<string, ConfigHashData> Listed(GetConfigStatesResponse? response)
    {
        // A response without data gives an empty result, so callers may pass a failed one.
        var listed = new Dictionary<string, ConfigHashData>();
        foreach (var (name, table) in response?.result?.config_data ?? [])
            if (ConfigsStorageManager.IsSafeName(name) && table.url.StartsWith('/'))
                listed.Add(name, table);
            else
                Log.Error($"The server's table '{name}' at '{table.url}' is refused");
        ConfigsStorageManager.UpdateHashes(listed.Select(entry => KeyValuePair.Create(entry.Key, entry.Value.hash)));
        return listed;
    }

    /// <summary>
    /// Downloads the tables in parallel and stores each when it arrives. A failed download leaves the stored table unchanged.
    /// </summary>
    private static void RequestConfigsData(
        List<string> names, Dictionary<string, ConfigHashData> listed, Action<Dictionary<string, ConfigData>, MvlError?> onUpdated)
    {
        // With three names, waiting goes 3, 2, 1, 0, and Finish runs at 0. It is set in full
        // before the first request, so an early answer can't finish the batch too soon.
        var (fetched, waiting, failure) = (new Dictionary<string, ConfigData>(), names.Count, (MvlError?)null);
        if (waiting == 0)
        {
            // No request means no answer to trigger Finish, so it is called directly.
            Finish();
            return;
        }
        Log.Warning($"configsToUpdate {names.Count}");
        ConfigsRequestedCount += names.Count;
        // Checks the running total including this batch: 140 earlier downloads and 20 new ones
        // make 160 and are reported, while exactly 150 passes.
        if (ConfigsRequestedCount > ManyDownloads)
            MyUtil.ThrowExceptionOnDevOrLogError("Too many configuration downloads");
        foreach (var name in names)
            SendRequest<GetConfigDataRequest, ConfigData>(
                Link!.shortUrl + listed[name].url, (error, table) => Take(name, error, table), new(), SerializerType.MSGPACK, "GET");

        void Take(string name, MvlError error, ConfigData? table)
        {
            if (error.noError)
                error = Store(name, table);
            if (error.noError)
            {
                // The table can't be null here, because Store succeeds only if its name equals the
                // requested one.
                fetched[name] = table!;
            }
            else
            {
                // A later failure overwrites an earlier one. Tables that did arrive stay in
                // fetched, so a caller can receive both.
                failure = error;
                Log.Error($"The table '{name}' was not fetched: {error}");
            }
            if (--waiting == 0)
                Finish();
        }

        void Finish()
        {
            ConfigsStorageManager.UpdateXmlFilesInStorageList();
            onUpdated(fetched, failure);
        }
    }

    private static MvlError Store(string name, ConfigData? table)
    {
        // Rejects a missing table, one with another name, or one without bytes before anything is
        // written.
        if (table?.name != name || table.data is not { Length: > 0 })
            return new(ErrorType.ResponseFormatError, "ConfigsError", $"'{table?.name}' came, {table?.data?.Length ?? 0} bytes long");
        // File errors become an MvlError, so they count as this table's failure and the countdown
        // goes on.
        try
        {
            ConfigsStorageManager.SaveUpdatedConfig(name, table);
            return MvlError.Success;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new(ErrorType.ExceptionCatched, "ConfigsError", e.Message);
        }
    }
}
