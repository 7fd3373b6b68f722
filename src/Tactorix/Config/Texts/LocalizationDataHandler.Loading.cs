/*
 * Loads the fragments of one language and hands them to a single waiting callback. Unless this
 * session has already loaded the language, StartLoading asks for its versions and LoadChanged
 * fetches the fragments that differ from the cache. Both ways end in DeliverStored, which reads
 * the result back from the cache, so downloads reach the caller only through there.
 */
using Tactorix.Net;
using Tactorix.Serialization;

namespace Tactorix.Config.Texts;

public sealed partial class LocalizationDataHandler
{
    private string _language = "";
    private LocalizationCacheHandler? _cacheHandler;
    private Action<IReadOnlyDictionary<string, FragmentData>>? _onLoadFragmentsCompleted;
    private int _load; // replies to an earlier load are ignored

    /// <summary>Delivers all fragments of the language once: downloaded ones, or the stored ones when no server responds.</summary>
    public void LoadFragments(string language, Action<IReadOnlyDictionary<string, FragmentData>> onLoadFragmentsCompleted)
    {
        Deliver(new Dictionary<string, FragmentData>()); // releases the caller of an earlier load, whose language is no longer needed
        _load++;
        if (language != _language || _cacheHandler == null)
        {
            _language = language;
            _cacheHandler = new LocalizationCacheHandler(language, _state);
        }
        _onLoadFragmentsCompleted = onLoadFragmentsCompleted;
        if (_loadedLanguagesPerSession.Contains(language))
        {
            _cacheHandler.ClearLoadedFragments();
            DeliverStored(_cacheHandler.GetCachedFragmentsName());
        }
        else
            StartLoading();
    }

    private void StartLoading()
    {
        // A restart after a service error also comes through here: the new number silences open
        // requests, while the waiting callback stays and gets the new result.
        var load = ++_load;
        SendRequest<EmptyRequest, VersionsResponse>(VersionsUrl, (error, response) =>
        {
            if (load != _load)
                return;
            if (error.noError)
            {
                LoadChanged(load, response?.result ?? []);
                return;
            }
            Log.Error($"Error loading localization version from server: {error.title}, {error.message}, {error.errorType}");
            DeliverStored(_cacheHandler!.GetCachedFragmentsName());
        }, new(), SerializerType.MSGPACK, "GET");
    }

    private void LoadChanged(int load, Dictionary<string, string> versions)
    {
        // A fragment that is not stored has the version "", so it differs from any non-empty one.
        // With a stored at 1 and the server listing a at 1 and b at 2, only b is fetched.
        var changed = versions.Where(fragment => _cacheHandler!.GetCacheVersion(fragment.Key) != fragment.Value).ToList();
        var waiting = changed.Count;
        if (waiting == 0)
            Finish();
        foreach (var (name, version) in changed)
            SendRequest<EmptyRequest, LocalizationResponse>(FragmentUrl(name, version), (error, response) =>
            {
                if (load != _load)
                    return;
                if (error.noError && response?.result is { } fragments)
                    _cacheHandler!.UpdateCache(fragments);
                // Failed replies count too, or one of them would keep the caller waiting for ever.
                if (--waiting == 0)
                    Finish();
            }, new(), SerializerType.MSGPACK, "GET");

        void Finish()
        {
            _loadedLanguagesPerSession.Add(_language);
            // The server's list decides: a stored fragment that it no longer names is not
            // delivered.
            DeliverStored([.. versions.Keys]);
        }
    }

    private void DeliverStored(List<string> names)
    {
        var load = _load;
        _cacheHandler!.LoadFragmentsFromCache(names).Done(fragments =>
        {
            if (load == _load)
                Deliver(fragments);
        });
    }

    private void Deliver(IReadOnlyDictionary<string, FragmentData> fragments)
    {
        var asker = _onLoadFragmentsCompleted;
        // Cleared first, so that the callback runs once and a load it starts itself keeps its own
        // callback.
        _onLoadFragmentsCompleted = null;
        asker?.Invoke(fragments);
    }
}
