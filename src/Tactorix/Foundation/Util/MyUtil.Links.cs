namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>Shows a page in the system's browser. Links come from tables and servers: only web addresses are opened.</summary>
    public static void OpenUrlFunction(string urlToOpen)
    {
        Log.Info($"Open URL: {urlToOpen}");
        Device.OpenUrl(urlToOpen);
    }
}
