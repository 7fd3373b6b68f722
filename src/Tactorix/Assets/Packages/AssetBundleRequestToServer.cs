using System.Collections;
using System.Diagnostics;
using System.Security.Cryptography;

namespace Tactorix.Assets.Packages;

/// <summary>
/// Downloads one package, with retries. The file replaces the old one only if its size matches the list and its hash matches the
/// address.
/// </summary>
public sealed class AssetBundleRequestToServer(int assetBundleLoadTimeout, int retryAttempts, float retryDelay)
{
    private const int HashLength = 64;

    // Totals of all downloads: the address that fails less often is tried first.
    private static int _mainUrlErrorsCountTotal, _backupUrlErrorsCountTotal;

    private bool _skipNextTimeoutCheck;

    /// <summary>The package has been saved to its path.</summary>
    public bool IsSuccess { get; private set; }

    /// <summary>Number of downloads waiting for their next attempt, for tools that run frames without advancing time.</summary>
    internal static int Pausing { get; private set; }

    public IEnumerator LoadBundleToFile(AssetBundleUrlData urlData, string path)
    {
        for (var attempt = 1; ; attempt++)
        {
            var useMain = urlData.backupURL.Length == 0 || _backupUrlErrorsCountTotal >= _mainUrlErrorsCountTotal;
            yield return LoadBundleToFileInternal(useMain ? urlData.url : urlData.backupURL, urlData, path);
            if (IsSuccess)
                yield break;
            if (useMain)
                _mainUrlErrorsCountTotal++;
            else
                _backupUrlErrorsCountTotal++;
            if (attempt >= retryAttempts)
                yield break;
            Pausing++;
            try
            {
                yield return Wait.RealSeconds(retryDelay);
            }
            finally
            {
                Pausing--;
            }
        }
    }

    /// <summary>The time in the background does not count as a stall.</summary>
    public void OnApplicationFocusAction() => _skipNextTimeoutCheck = true;

    internal static void Reset() => (_mainUrlErrorsCountTotal, _backupUrlErrorsCountTotal) = (0, 0);

    private IEnumerator LoadBundleToFileInternal(string url, AssetBundleUrlData urlData, string path)
    {
        var draft = path + ".new";
        using var request = new WebRequest("GET", url) { DownloadToFile = draft };
        request.Send();
        var (fault, seen) = ("", 0ul);
        var idle = Stopwatch.StartNew(); // real time: tools run the game's clock faster
        while (!request.IsDone)
        {
            yield return null;
            if (request.DownloadedBytes > seen || _skipNextTimeoutCheck)
            {
                idle.Restart();
                seen = request.DownloadedBytes;
                _skipNextTimeoutCheck = false;
            }
            if (fault.Length > 0 || (fault = Fault(seen, idle.Elapsed.TotalSeconds, urlData.size)).Length == 0)
                continue;
            request.Dispose(); // it ends in one of the next frames and may lock the file until then
        }
        if (fault.Length == 0)
            fault = request.Error;
        if (fault.Length == 0)
        {
            var check = Loading.Run(() => Check(draft, url, urlData.size));
            yield return check;
            fault = (string?)check.Result ?? "can't be checked";
        }
        IsSuccess = fault.Length == 0 && TakePlace(draft, path, out fault);
        if (IsSuccess)
            yield break;
        MyUtil.SuppressExceptions(() => File.Delete(draft)); // an exception would end the routine that callers wait for
        Log.Error($"www error {url} {fault} for {path}");
    }

    private string Fault(ulong downloaded, double stalled, int size)
    {
        if (size > 0 && downloaded > (ulong)size)
            return "is larger than announced";
        return stalled > assetBundleLoadTimeout ? $"has sent nothing for {stalled:0} seconds" : "";
    }

    /// <summary>Returns what is wrong with a finished file, or an empty text.</summary>
    internal static string Check(string file, string url, int size)
    {
        try
        {
            using var stream = File.OpenRead(file);
            if (size > 0 && stream.Length != size)
                return $"has {stream.Length} bytes instead of {size}";
            var hash = Array.Find(
                new Uri(url).Segments, s => s.Length == HashLength + 1 && s.AsSpan(0, HashLength).IndexOfAnyExcept("0123456789abcdef") < 0);
            return hash == null || hash[..HashLength] == Convert.ToHexStringLower(SHA256.HashData(stream)) ? "" : "was altered on its way";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    private static bool TakePlace(string draft, string path, out string fault)
    {
        fault = "";
        try
        {
            File.Move(draft, path, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            fault = e.Message;
            return false;
        }
    }
}
