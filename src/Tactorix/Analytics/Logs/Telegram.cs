using System.Collections;
using System.Text;
using WebProxy = System.Net.WebProxy;

namespace Tactorix.Analytics.Logs;

/// <param name="Host">Scheme and host of the bot service, without a "/" at the end.</param>
/// <param name="Proxy">For text messages; null for none.</param>
public sealed record TelegramSettings(string Host, string Token, long ChatId, Uri? Proxy = null);

/// <summary>Lets a developer post texts, files and pictures from a device to one chat. The game itself never does.</summary>
public static class Telegram
{
    /// <summary>A build ships none: anybody could read a token inside the client. Without them every call throws.</summary>
    public static TelegramSettings? Settings { get; set; }

    private static TelegramSettings Bot => Settings ?? throw new InvalidOperationException("No chat bot has been set");

    private static string API_URL => $"{Bot.Host}/bot{Bot.Token}/";

    /// <summary>Returns at once and logs the outcome, as do the next two.</summary>
    public static void GetMe() => Send("getMe", new FormUrlEncodedContent([]));

    public static void SendFile(byte[] bytes, string filename, string caption = "") =>
        Send("sendDocument?", Form("document", bytes, filename, caption));

    public static void SendPhoto(byte[] bytes, string filename, string caption = "") =>
        Send("sendPhoto?", Form("photo", bytes, filename, caption));

    /// <summary>Blocks until the answer has been read. A failure of the line reaches the caller.</summary>
    public static void SendMessage(string text)
    {
        using var client = new HttpClient(new HttpClientHandler { Proxy = new WebProxy(Bot.Proxy) });
        using var request = new HttpRequestMessage(HttpMethod.Post, API_URL + "sendMessage")
        {
            Content = new StringContent(MyUtil.ObjectToJsonString(new Message(Bot.ChatId, text)), Encoding.UTF8, "application/json"),
        };
        client.Send(request).Dispose();
    }

    private static MultipartFormDataContent Form(string part, byte[] bytes, string filename, string caption)
    {
        var file = new ByteArrayContent(bytes);
        file.Headers.TryAddWithoutValidation("Content-Type", "filename");
        return new()
        {
            { new StringContent($"{Bot.ChatId}"), "chat_id" }, { new StringContent(caption), "caption" }, { file, part, filename },
        };
    }

    private static void Send(string method, HttpContent form)
    {
        using (form)
        {
            var body = new MemoryStream();
            form.CopyTo(body, null, CancellationToken.None);
            var request = new WebRequest("POST", API_URL + method) { Body = body.ToArray() };
            request.SetHeader("Content-Type", $"{form.Headers.ContentType}");
            Initializer.instance.RunRoutine(SendRequest(request));
        }
    }

    private static IEnumerator SendRequest(WebRequest request)
    {
        using (request)
        {
            request.Send();
            yield return request;
            if (request.Status == 0)
                Log.Error("Telegram: " + request.Error);
            else
                Log.Info("Telegram: Success!\n" + request.Text);
        }
    }

    private sealed record Message(long chat_id, string text);
}
