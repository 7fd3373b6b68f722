namespace Tactorix.Net;

/// <summary>
/// The batches of changes that the game server has not confirmed, in their order. They are on disk before they are sent, so that
/// neither an error nor the end of the program loses them; they are sent again with the same number and the same bytes.
/// </summary>
internal sealed class UpdateOutbox
{
    private const string FileName = "updates.json";
    private const string Consequence = "The last changes of the previous game are left out; all that the server had confirmed is safe.";

    private readonly Dictionary<string, List<Batch>> _batches = Read();

    /// <summary>The oldest batch of a profile, or null.</summary>
    public Batch? First(string profileId) => _batches.GetValueOrDefault(profileId)?.FirstOrDefault();

    public Batch Add(string profileId, int revision, string body)
    {
        var batch = new Batch(revision, body);
        if (!_batches.TryGetValue(profileId, out var batches))
            _batches[profileId] = batches = [];
        batches.Add(batch);
        Write();
        return batch;
    }

    /// <summary>The server has the oldest batch.</summary>
    public void RemoveFirst(string profileId)
    {
        var batches = _batches[profileId];
        batches.RemoveAt(0);
        if (batches.Count == 0)
            _batches.Remove(profileId);
        Write();
    }

    /// <summary>Gives up a profile's batches, of which the server has refused the first.</summary>
    public void Drop(string profileId)
    {
        KeptFile.SetAside(FileName, Consequence, "was refused by the server");
        _batches.Remove(profileId);
        Write();
    }

    private static Dictionary<string, List<Batch>> Read()
    {
        if (KeptFile.Read(FileName) is not { } text)
            return [];
        if (TryRead(text) is { } kept && kept.Values.All(batches => batches?.TrueForAll(batch => batch?.Body != null) == true))
            return kept;
        KeptFile.SetAside(FileName, Consequence);
        KeptFile.Write(FileName, "{}");
        return [];
    }

    private static Dictionary<string, List<Batch>>? TryRead(string text)
    {
        try
        {
            return MyUtil.JsonStringToObject<Dictionary<string, List<Batch>>>(text);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    private void Write() => KeptFile.Write(FileName, MyUtil.ObjectToJsonString(_batches));

    public sealed record Batch(int Revision, string Body);
}
