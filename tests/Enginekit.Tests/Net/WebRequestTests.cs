/*
 * Checks WebRequest over real sockets on the local machine, mostly against a TinyServer with a
 * fixed answer. Finish sends a request and runs frames until it is done, and the tests then read
 * status, error and content. Failures do not throw: they arrive as text in Error, with Status 0
 * when no complete answer came.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Enginekit.Tests.Net;

public class WebRequestTests : EngineTest
{
    private static WebRequest Finish(WebRequest request)
    {
        request.Send();
        // Send must not finish a request by itself, not even one that was disposed before.
        Assert.False(request.IsDone);
        // SpinUntil returns false after 20 seconds, so a request that hangs fails the test.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Frames(1);
            return request.IsDone;
        }, TimeSpan.FromSeconds(20)));
        return request;
    }

    [Fact]
    public void Headers_and_body_go_out_as_given_and_the_answer_comes_back()
    {
        // The server sends one byte per character, so these two characters become the UTF-8 form
        // of ä, and "hällo" takes 6 bytes.
        using var server = new TinyServer("HTTP/1.1 200 OK\nContent-Length: 6\nX-ServerTime: now\n\nhällo".Replace("ä", "\u00C3\u00A4"));
        using var request = new WebRequest("POST", server.Url) { Body = Encoding.UTF8.GetBytes("body") };
        request.SetHeader("Content-Type", "application/json ");
        request.SetHeader("MVL-Env", "Android");
        Finish(request);
        Assert.Equal(200, request.Status);
        Assert.Equal("", request.Error);
        Assert.Equal("hällo", request.Text);
        Assert.Equal(6ul, request.DownloadedBytes);
        // Names of headers are found regardless of their case.
        Assert.Equal("now", request.ResponseHeaders["X-SERVERTIME"]);
        // The space at the end of the value has to survive the sending.
        Assert.Contains("Content-Type: application/json \r\n", server.Asked);
        Assert.Contains("MVL-Env: Android\r\n", server.Asked);
        Assert.EndsWith("\r\n\r\nbody", server.Asked);
    }

    [Fact]
    public void Failures_say_what_went_wrong()
    {
        using var server = new TinyServer("HTTP/1.1 502 Bad Gateway\nContent-Length: 4\n\nbusy");
        using var refused = Finish(new("GET", server.Url));
        Assert.Equal(502, refused.Status);
        Assert.Equal("502 Bad Gateway", refused.Error);
        Assert.Equal("busy", refused.Text);

        // The answer promises 100 bytes, but the connection closes after 4. Status is then 0,
        // although a 200 had arrived.
        using var broken = new TinyServer("HTTP/1.1 200 OK\nContent-Length: 100\n\nhalf");
        using var lost = Finish(new("GET", broken.Url));
        Assert.Equal(0, lost.Status);
        Assert.StartsWith("The network connection was lost", lost.Error);

        broken.Dispose();
        // Relies on nothing listening on port 1 of this machine.
        using var nobody = Finish(new("GET", "http://127.0.0.1:1/"));
        Assert.Equal(0, nobody.Status);
        Assert.Equal("Failed to connect to 127.0.0.1 port 1: Couldn't connect to server", nobody.Error);
    }

    [Fact]
    public void A_silent_server_is_given_up()
    {
        // The system takes the connection for a listening socket, but nobody accepts or answers
        // it, so only Patience can end the request.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        using var request = Finish(new("GET", $"http://{silent.LocalEndpoint}/") { Patience = TimeSpan.FromMilliseconds(50) });
        Assert.StartsWith("Operation timed out after", request.Error);
    }

    [Fact]
    public void A_download_goes_to_its_file_and_a_disposed_one_ends()
    {
        Write("here", "");
        var file = Path.Combine(ContentFolder, "package");
        using var server = new TinyServer("HTTP/1.1 200 OK\nContent-Length: 4\n\ndata");
        using var request = Finish(new("GET", server.Url) { DownloadToFile = file });
        Assert.Equal("data", File.ReadAllText(file));
        Assert.Equal(4ul, request.DownloadedBytes);

        // Disposed before it is sent, the request still has to become done, with an error, or
        // whoever waits for it would wait for ever.
        var stopped = new WebRequest("GET", server.Url);
        stopped.Dispose();
        Assert.Equal("Request aborted", Finish(stopped).Error);
    }
}
